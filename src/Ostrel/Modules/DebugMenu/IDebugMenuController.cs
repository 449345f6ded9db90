namespace Ostrel;

/// <summary>Decides whether this device may see what is meant for developers.</summary>
public interface IDebugMenuController
{
    bool IsEnabled { get; }

    event Action<bool> OnStatusChanged;
}
