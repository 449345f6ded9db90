namespace Ostrel;

/// <summary>Shares straight into another app: not built yet.</summary>
public interface INativeSharing;

public static class NativeSharingFactory
{
    public static INativeSharing CreateImplementation() => throw new DisableModuleException();
}
