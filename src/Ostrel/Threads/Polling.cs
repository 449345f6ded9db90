using Engine;

namespace Ostrel;

public static class Polling
{
    /// <summary>Waits until the condition holds, and looks every so many milliseconds.</summary>
    public static async Task Until(Func<bool> condition, int milliseconds)
    {
        while (!condition())
        {
            await Game.Current.Delay(milliseconds / 1000.0);
        }
    }
}
