using System.Diagnostics.CodeAnalysis;

namespace Ostrel.CloudSave;

/// <summary>Dictionaries to bytes and back, in the published record format that earlier versions of the game
/// wrote.</summary>
public static class ObjectSerializationExtension
{
    [return: NotNullIfNotNull(nameof(value))]
    public static byte[]? SerializeToByteArray(this CloudDataDictionary? value) =>
        value is null ? null : new RecordWriter().Write(value);

    /// <summary>Null when there are no bytes.</summary>
    /// <exception cref="FormatException">They cannot be read, or name a class that may not be stored.</exception>
    /// <exception cref="InvalidCastException">They hold something else.</exception>
    public static T? Deserialize<T>(this byte[]? bytes) where T : class =>
        bytes is null or [] ? null : (T)Read(bytes);

    private static object Read(byte[] bytes)
    {
        try
        {
            return new RecordReader(bytes).Read();
        }
        catch (Exception exception)
        {
            // Damage shows in many ways, wherever the reader stumbles first.
            throw new FormatException($"The stored progress cannot be read: {exception.Message}", exception);
        }
    }
}
