/*
 * Shows the installation's token and id and lets a developer copy, mail or log them. Both are read
 * anew at each use: null before they are fetched, and the EmptyToken or EmptyId text when fetching
 * failed.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>By what the studio's services know this installation, for a developer to copy or send.</summary>
public sealed class FirebaseInstallationsDebugPage : DebugMenuPage
{
    public override string PageTitle => "Firebase Installations";

    private static string? Token => FirebaseInstallations.Instance.Token;

    private static string? Id => FirebaseInstallations.Instance.Id;

    private static string MailSubject => $"Firebase Token data for {Game.App.ProductName} v{Game.App.Version}";

    private static string MailBody => $"Token:\n{Token}\n\nId:\n{Id}";

    protected override void AddRows()
    {
        // Passed as a function, so the row can show a token that arrives after the rows were
        // built.
        AddLongText("Token", () => Token);
        AddText("Id", () => Id);
        AddButton("Copy Token", () => Copy(Token));
        AddButton("Copy Id", () => Copy(Id));
        AddButton("Send both via mail", MailBothEntries);
        AddButton("Log Tokens", LogTokens);
    }

    /// <summary>
    /// A value not yet known replaces the clipboard's text with an empty one.
    /// </summary>
    private static void Copy(string? text) => Game.Clipboard.Text = text ?? "";

    private static void MailBothEntries() => WriteEmail("", MailSubject, MailBody);

    private static void LogTokens() => Debug.Log($"{MailSubject}\n{MailBody}");
}
