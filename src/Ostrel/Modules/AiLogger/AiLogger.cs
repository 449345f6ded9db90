namespace Ostrel;

/// <summary>Records card games for developers: not built yet.</summary>
public sealed class AiLogger : Module<AiLogger>
{
    public void Initialize() => throw new DisableModuleException();
}
