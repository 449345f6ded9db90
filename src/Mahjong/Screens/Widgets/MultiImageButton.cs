using Engine;

namespace Mahjong;

/// <summary>The graphics that a <see cref="MultiImageButton"/> on the same object tints.</summary>
public sealed class MultiImageTargetGraphics : Component
{
    public Graphic[] targetGraphics = [];

    public Graphic[] GetTargetGraphics => targetGraphics;
}

/// <summary>A button made of several graphics, which all take the colour of its state. Without any it shows no state.
/// </summary>
public class MultiImageButton : Button
{
    private MultiImageTargetGraphics? targetGraphics;

    /// <summary>Looks for the graphics; false when there are none.</summary>
    protected bool GetGraphics()
    {
        targetGraphics ??= Object.Get<MultiImageTargetGraphics>();
        var found = targetGraphics?.GetTargetGraphics;
        if (found is not { Length: > 0 })
        {
            return false;
        }
        if (Graphics != found)
        {
            Graphics = found;
        }
        return true;
    }

    protected override void ShowState(ControlState state, bool atOnce)
    {
        if (Object is not null && GetGraphics())
        {
            base.ShowState(state, atOnce);
        }
    }
}

public sealed class MultiImageButtonWithSound : MultiImageButton
{
    protected override void OnCreated()
    {
        base.OnCreated();
        this.AddListenerWithButtonSound(null);
    }

    protected override void OnDestroyed() => Clicked = null;
}
