namespace Ostrel;

public static class MathUtilities
{
    /// <summary>The number's bits as eight hexadecimal digits.</summary>
    public static string DecimalToHex32(int value) => value.ToString("X8");
}
