using Engine;

namespace Desktop;

/// <summary>What any program on this computer has copied.</summary>
internal sealed class SystemClipboard : Clipboard
{
    public override string Text
    {
        get => SdlEvents.CopiedText;
        set => SdlEvents.CopiedText = value;
    }
}
