/*
 * Lets developers try sharing by hand, through ShareManager or directly on its platform.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class SharingDebugMenu : DebugMenuPage
{
    private const string Text = "Test text to share";

    public override string PageTitle => "Sharing";

    private static ShareManager Manager => ShareManager.Instance;

    protected override void AddRows()
    {
        // Until ShareManager is initialized its Platform is null, and the other buttons open
        // nothing.
        AddButton("Init", () => Manager.Initialize(RemoteConfig.Instance));
        AddButton("Share", () => Manager.Share());
        // Without a callback, a share that fails is not followed by another app.
        AddButton("Share WhatsApp", () => Manager.Platform?.Share(SharingApp.whatsapp, Text, null, null));
        AddButton("Share Facebook", () => Manager.Platform?.Share(SharingApp.facebook, Text, null, null));
        AddButton("Share chooser", () => Manager.Platform?.ShowChooser("Test title", Text, "", null, []));
    }
}
