namespace Engine;

/// <summary>
/// The phone's own layer, in front of all screens: it survives scene loads, and while it shows something it takes all
/// input, the back key included.
/// </summary>
public sealed class PhoneLayer
{
    private Canvas? canvas;

    /// <summary>Holds what the phone shows: one object below it for each dialog, switched off or destroyed when it is
    /// closed.</summary>
    public Canvas Canvas => canvas ??= Create();

    /// <summary>What the phone hears of the keyboard.</summary>
    public Keyboard Keyboard { get; } = new();

    public bool IsShowing
    {
        get
        {
            if (canvas is null)
            {
                return false;
            }
            foreach (var child in canvas.Object.ChildList)
            {
                if (child.IsActive)
                {
                    return true;
                }
            }
            return false;
        }
    }

    private static Canvas Create()
    {
        var phone = new SceneObject("Phone");
        phone.KeepAcrossScenes();
        return phone.Add<Canvas>(canvas => canvas.SortingLayer = SortingLayer.Phone);
    }
}
