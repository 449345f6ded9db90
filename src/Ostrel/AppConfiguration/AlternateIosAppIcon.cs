/*
 * Describes one selectable icon and checks that it has a name and a picture of the needed size.
 */
using Engine;

namespace Ostrel;

/// <summary>An icon that players of the iOS app may choose.</summary>
public sealed class AlternateIosAppIcon
{
    private const int NeededSize = 1024;

    public int Dimension;
    public string Name = "";
    public Picture? Image;

    /// <summary>
    /// Stops at the first failure, so a missing picture is never measured. The error is empty
    /// exactly when the result is true.
    /// </summary>
    public bool IsValid(out string error)
    {
        error = "";
        if (string.IsNullOrEmpty(Name))
        {
            error = "Name is null or empty";
        }
        else if (Image is null)
        {
            error = "Image is null";
        }
        else if (Image.Size is not { X: NeededSize, Y: NeededSize })
        {
            error = $"Wrong image size, current: {Image.Size.Y}x{Image.Size.X},expected: {NeededSize}x{NeededSize}";
        }
        return error == "";
    }
}
