using Engine;
using Kit;

namespace Phone;

/// <summary>The list of help pages. Its look is the app's.</summary>
public abstract class ZendeskHelpCenterUI : Component
{
    public ZendeskUI ui = null!;

    /// <summary>Where the pages are listed.</summary>
    public Column list = null!;

    /// <summary>Adds a section to the list, the first one of a category below the category's name.</summary>
    public Action<string?, HelpSection> sectionPrefab = null!;

    /// <summary>Shows an article on the screen that is for it.</summary>
    public Action<HelpArticle> articlePrefab = null!;

    public CanvasGroup articleScreen = null!;

    /// <summary>Shows while the pages are on their way.</summary>
    public SceneObject loading = null!;

    /// <summary>Says that they did not come.</summary>
    public SceneObject failure = null!;

    public void OpenHelpCenter()
    {
        ui.Open(Object.Get<CanvasGroup>()!);
        StopRoutines();
        StartRoutine(Load());
    }

    public void OpenArticle(HelpArticle article)
    {
        articlePrefab(article);
        ui.Open(articleScreen);
    }

    protected abstract void RenderMyHelpCenter(IReadOnlyList<HelpCategory> categories);

    private IEnumerator<Wait?> Load()
    {
        list.Clear();
        loading.SetActive(true);
        failure.SetActive(false);
        SupportService.Instance.Start();
        yield return Wait.Until(() => !SupportService.Instance.IsStarting);
        try
        {
            if (SupportService.Instance.HelpPages is { } pages)
            {
                RenderMyHelpCenter(pages);
            }
            else
            {
                failure.SetActive(true);
            }
        }
        finally
        {
            loading.SetActive(false);
        }
    }
}
