namespace Mahjong;

public static class ArrayExtensions
{
    /// <summary>Moves the entries from index <paramref name="shifts"/> on to <paramref name="destinationIndex"/> and
    /// empties as many at the end.</summary>
    public static void ShiftLeft<T>(this T[] array, int shifts, int destinationIndex)
    {
        var moved = array.Length - shifts;
        Array.Copy(array, shifts, array, destinationIndex, moved);
        Array.Clear(array, moved, shifts);
    }

    public static bool HasNullValues<T>(this T[] array) => Array.Exists(array, entry => entry is null);
}
