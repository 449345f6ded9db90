/*
 * Writes the network kind, the focus and the quit state into crash reports as custom keys. A
 * routine waits for the core given by SetDependency and then writes the first network and quit
 * values, while OnFrame compares the network kind with the last one noted and the focus and quit
 * hooks write their own keys.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Keeps crash reports informed about the network, the focus and the end of the app.</summary>
public sealed class FirebaseCoreComponent : Component
{
    public const string NetworkKey = "kt-network";
    public const string FocusKey = "kt-focus";
    public const string QuitKey = "kt-quit";

    private IFirebaseCore? _firebaseCore;
    private NetworkKind _oldNetworkReachability = NetworkKind.None;

    public void SetDependency(IFirebaseCore core) => _firebaseCore = core;

    protected override void OnStarted() => StartRoutine(WriteFirstKeys());

    protected override void OnFrame()
    {
        if (Native.NetworkKind != _oldNetworkReachability)
        {
            WriteNetwork();
        }
    }

    protected override void OnFocus(bool hasFocus) => SetCustomKeyIfReady(FocusKey, hasFocus.ToString());

    protected override void OnQuit() => SetCustomKeyIfReady(QuitKey, bool.TrueString);

    private IEnumerator<Wait?> WriteFirstKeys()
    {
        while (_firebaseCore is not { IsReady: true })
        {
            yield return null;
        }
        // Written without comparing: OnFrame may have noted this kind already, at a time when the
        // value itself was dropped.
        WriteNetwork();
        // OnQuit turns this to true, so a report that still carries the false value was made
        // before OnQuit ran.
        SetCustomKeyIfReady(QuitKey, bool.FalseString);
    }

    private void WriteNetwork()
    {
        _oldNetworkReachability = Native.NetworkKind;
        SetCustomKeyIfReady(NetworkKey, _oldNetworkReachability.ToString().ToLowerInvariant());
    }

    /// <summary>A value that comes too early is dropped: a later change writes it again.</summary>
    private static void SetCustomKeyIfReady(string key, string value)
    {
        if (FirebaseCrashlytics.Instance is { IsReady: true } crashes)
        {
            crashes.SetCustomKeyAsync(key, value).FireAndForget();
        }
    }
}
