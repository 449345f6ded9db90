/*
 * Replaces phone sharing inside the editor, where SharePlatformFactory picks it, and opens no app.
 */
using Engine;

namespace Ostrel;

/// <summary>Only tells what it would share.</summary>
public sealed class EditorSharePlatform : ISharePlatform
{
    public string FacebookMessengerId => "";
    public string WhatsAppId => "";

    /// <summary>
    /// True is answered before the method returns, so a caller's fallback for a failed share does
    /// not run.
    /// </summary>
    public void Share(
        SharingApp sharingApp, string textToShare, Picture? imageToShare, Action<bool>? onShareCallback) =>
        onShareCallback?.Invoke(true);

    public void ShowChooser(string title, string message, string subject, Picture? image, string[] priorityArray)
    {
        Debug.Log($"Sharing:\n{title}\n{subject}\n{message}");
        Debug.Log("Show app chooser");
    }
}
