using Engine;

namespace Ostrel;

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
