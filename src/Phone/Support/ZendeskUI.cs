using Engine;
using Kit;

namespace Phone;

/// <summary>The screens of the support service. Each opens over the one before and leads back to it.</summary>
public class ZendeskUI : Component
{
    private readonly List<CanvasGroup> open = [];

    public ZendeskHelpCenterUI helpCenter = null!;
    public ZendeskSupportUI support = null!;

    public void Open(CanvasGroup screen)
    {
        open.Remove(screen);
        open.Add(screen);
        screen.Object.MoveToFront();
        screen.Appear();
    }

    /// <summary>Closes the screen on top, and with the last one everything.</summary>
    public void GoBack()
    {
        if (open.Count > 1)
        {
            open[^1].Vanish();
            open.RemoveAt(open.Count - 1);
        }
        else
        {
            CloseButton();
        }
    }

    /// <summary>Closes a screen if the player is still there.</summary>
    public void Leave(CanvasGroup screen)
    {
        if (open.LastOrDefault() == screen)
        {
            GoBack();
        }
    }

    /// <summary>Closes everything.</summary>
    public virtual void CloseButton()
    {
        open.ForEach(screen => screen.Vanish());
        open.Clear();
    }
}
