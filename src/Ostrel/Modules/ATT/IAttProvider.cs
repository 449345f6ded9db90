using Engine;

namespace Ostrel;

/// <summary>How a platform asks whether the app may track the player.</summary>
public interface IAttProvider
{
    /// <summary>Tells whether the player said yes.</summary>
    event Action<bool>? OnAttPopupClosed;

    bool IsAttAnswered { get; }

    /// <summary>Whether this platform asks at all.</summary>
    bool DoesHandleAtt { get; }

    bool IsAttAccepted { get; }

    string Version { get; }

    void Initialize();

    /// <summary>Returns whether the question is on the screen now.</summary>
    bool ShowAttPopup();
}

public static class AttProviderFactory
{
    public static IAttProvider CreateIAttProvider() => new AndroidAttProvider();
}

/// <summary>Android leaves this question to the consent form.</summary>
public sealed class AndroidAttProvider : IAttProvider
{
    public event Action<bool>? OnAttPopupClosed
    {
        add { }
        remove { }
    }

    public bool IsAttAnswered => true;

    public bool DoesHandleAtt => false;

    public bool IsAttAccepted => true;

    public string Version => nameof(AndroidAttProvider);

    public void Initialize() { }

    public bool ShowAttPopup() => false;
}

/// <summary>Plays the question as iOS asks it, for developers of a build for that platform.</summary>
public sealed class EditorAttProvider : IAttProvider
{
    private const string PrefsKey = "EditorAttProvider";

    private Data _data = new();
    private EditorAttPopupView? _editorAttPopupView;

    public event Action<bool>? OnAttPopupClosed;

    public bool IsAttAnswered => !DoesHandleAtt || _data.WasAttShown;

    public bool DoesHandleAtt => Native.IsIos;

    /// <summary>True after any answer: a later launch does not know a refusal from a yes.</summary>
    public bool IsAttAccepted => DataCacheLite.HasData(PrefsKey);

    public string Version => nameof(EditorAttProvider);

    public void Initialize() => _data = DataCacheLite.LoadData<Data>(PrefsKey) ?? new Data();

    public bool ShowAttPopup()
    {
        if (IsAttAccepted)
        {
            return false;
        }
        _editorAttPopupView = EditorAttPopupView.Build();
        _editorAttPopupView.OnAllowTracking += () => Close(true);
        _editorAttPopupView.OnDenyTracking += () => Close(false);
        return true;
    }

    private void Close(bool isAccepted)
    {
        Game.Current.Log.Guard(OnAttPopupClosed, isAccepted);
        _data.WasAttShown = true;
        DataCacheLite.SaveData(PrefsKey, _data);
        _editorAttPopupView?.Object.Destroy();
    }

    private sealed class Data
    {
        public bool WasAttShown = false;
    }
}
