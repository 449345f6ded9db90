namespace Ostrel.DebugSystem;

/// <summary>A page about a service that may start after the page was opened. It begins with rows that can do without
/// it, such as its status; the others follow as soon as it is ready. All are made anew at each showing.</summary>
public abstract class ServiceDebugMenuPage : DebugMenuPage
{
    private bool isComplete;

    protected sealed override bool IsRebuiltWhenShown => true;

    protected abstract bool IsServiceReady { get; }

    protected abstract void AddServiceRows();

    protected void RebuildPage()
    {
        isComplete = false;
        ClearPage();
        AddRows();
    }

    protected override void OnEnabled()
    {
        isComplete = false;
        base.OnEnabled();
    }

    protected override void OnFrame()
    {
        if (!isComplete && IsServiceReady)
        {
            isComplete = true;
            AddServiceRows();
        }
    }
}
