/*
 * Builds a page of manual tests for crash reporting. Keys, user ids, log lines and the custom
 * exception go through FirebaseCrashlytics, whose calls wait for readiness, so a tap may take
 * effect later. Other buttons throw straight out of their handlers or abort, which tests errors
 * that this page does not catch.
 */
using Ostrel.DebugSystem;
using Phone;

namespace Ostrel;

/// <summary>Tells the crash reporter anything, errors and crashes included.</summary>
[DebugPageTabColor(229, 177, 255)]
public sealed class FirebaseCrashlyticsDebugPage : DebugMenuPage
{
    private const string PopupTitle = "Firebase Crashlytics";

    private int _logNumber;

    public override string PageTitle => "Firebase Crashlytics";

    private static IFirebaseCrashlytics Service => FirebaseCrashlytics.Instance;

    protected override void AddRows()
    {
        AddButton("Set custom key", () => SetCustomKey().FireAndForget());
        AddButton("Set custom user id", () => SetUserId().FireAndForget());
        AddText("Add Logs", "");
        AddButton("Log KT Version", AddLog);
        AddText("Handled Internally", "");
        AddButton("Divide by Zero Error", null);
        AddText("Throw Exceptions", "");
        // The exception is created but not thrown, so it has no stack trace when it is handed
        // over.
        AddButton("Custom Exception", () => Service.LogExceptionAsync(new TestException()).FireAndForget());
        AddButton("Array Out Of Bounds", ReadPastEnd);
        AddButton("Throw New Exception", ThrowException);
        AddLongText("Native Crashes", "This will also crash your Editor. Be warned!");
        AddButton("Crash with Abort", CrashReporter.Abort);
    }

    private static async Task SetCustomKey()
    {
        // The prompts follow each other, and nothing is sent until both have been answered.
        var key = await Ask(PopupTitle, "Enter a custom key name", "custom_key", "Next");
        var value = await Ask(PopupTitle, "Enter a custom key value", "custom_value", "Set");
        await Service.SetCustomKeyAsync(key, value);
    }

    private static async Task SetUserId() =>
        await Service.SetUserIdAsync(await Ask(PopupTitle, "Enter the user id to set", "user_id", "Set"));

    /// <summary>
    /// The text is built before LogAsync starts to wait, so numbers follow the order of the taps: 0
    /// for the first, 1 for the second.
    /// </summary>
    private void AddLog() =>
        Service.LogAsync($"Test Log {_logNumber++} for version {Game.App.Version}").FireAndForget();

    /// <summary>
    /// Four elements allow the indexes 0 to 3, so reading index 10 throws an
    /// IndexOutOfRangeException.
    /// </summary>
    private static void ReadPastEnd() => _ = (new int[4])[10];

    private static void ThrowException() => throw new InvalidOperationException("Test Crash");

    private sealed class TestException() : Exception($"Test Exception for version {Game.App.Version}");
}
