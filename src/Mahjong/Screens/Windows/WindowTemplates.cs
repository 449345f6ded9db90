/*
 * Builds the object tree of a window and wires the fields that its component needs. Build lays out
 * the common frame and leaves the inside to the fill callback; BuildPrompt uses it for the
 * confirmation prompt, whose buttons come later, through BuildButton, when a question first needs
 * them. BuildController puts up the canvas and the controller through which other code asks for
 * prompts.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How windows are built. All of them move on while the game stands still.</summary>
public static class WindowTemplates
{
    /// <summary>
    /// Two buttons and the spacing of 40 take 756 of the row's 780; a third would not fit at this
    /// width.
    /// </summary>
    private const float ButtonWidth = 358;

    /// <summary>Builds a window that fills its parent.</summary>
    /// <param name="hasBlocker">Whether it dims what it covers.</param>
    /// <param name="fill">Sets the window up and fills its inner contents.</param>
    public static T Build<T>(SceneObject parent, string name, bool hasBlocker, Action<T, UiRect> fill)
        where T : AbstractShowable, new()
    {
        var root = UiRect.Create(name, parent).Stretch().Object;
        var contents = AddGroup(root, "Contents");
        CanvasGroup? blocker = null;
        if (hasBlocker)
        {
            blocker = AddGroup(contents.Object, "Blocker");
            blocker.Object.Add<Image>(image => image.Color = ScreenLayer.Windows.Shade());
        }
        // Added after the blocker, so that it follows it among the children of the contents. Both
        // lie in the same group and so move or fade with it.
        var inner = AddGroup(contents.Object, "Inner");
        return root.Add<T>(window =>
        {
            window.ignoreTimeScale = true;
            window.contentsParent = contents;
            window.contentsInnerParent = inner;
            window.blocker = blocker;
            window.ShareCommonBlocker = hasBlocker;
            // Runs last, when the window already has its groups; what it builds belongs under the
            // inner one.
            fill(window, inner.Object.Rect!);
        });
    }

    /// <summary>Lets any code ask the player something.</summary>
    public static void BuildController()
    {
        var canvas = ScreenLayer.Windows.AddCanvas("Prompts").Object;
        canvas.Add(new ModalsController
        {
            modalsParent = canvas.Rect!,
            confirmationPromptPrefab = parent =>
            {
                var prompt = BuildPrompt(parent);
                // The controller builds a new prompt for each request, so each must go when it
                // closes, or they would pile up under the canvas. BuildPrompt leaves this to its
                // caller, as a prompt can also be kept and asked again.
                prompt.destroyOnClose = true;
                return prompt;
            },
        });
    }

    public static HvConfirmationPrompt BuildPrompt(SceneObject parent) =>
        Build<HvConfirmationPrompt>(parent, "Prompt", hasBlocker: true, (prompt, inner) =>
        {
            // CreateChildren places the panel anew, at 0.8 of the width and 0.35 of the height of
            // the window's parent. These numbers match a parent of 1080 by 1920: 864 by 672.
            prompt.panel = inner.AddPanel(null, Anchor.Center, 0, 0, 864, 672);
            prompt.img = prompt.panel.Add("Picture", Anchor.Top, 0, 0, 190, 190).Object.Add<Image>(picture =>
            {
                picture.PreservesAspect = true;
                picture.CatchesHits = false;
            });
            prompt.txtTitle = prompt.panel.AddLabel(
                "", Style.Number with { Size = 62 }, Anchor.Center, 0, 198, 740, 80, "Title");
            prompt.txtBody = prompt.panel.AddLabel(
                "", Style.Body with { Size = 44, Color = Look.Color("ink2") }, Anchor.Center, 0, 44, 700, 200, "Body");
            prompt.buttonsParent = prompt.panel.Add("Buttons", Anchor.Center, 0, -180, 780, 128).Object
                .Add<HorizontalLayout>(row =>
                {
                    row.Spacing = 40;
                    row.Align = Anchor.Center;
                });
            // Called by the prompt once for each kind of answer; after that the button is hidden
            // and shown again.
            prompt.buttonPrefab = BuildButton;
        });

    private static ConfirmationButton BuildButton(SceneObject row, ConfirmationOption option)
    {
        var isPositive = option is ConfirmationOption.Accept or ConfirmationOption.OK or ConfirmationOption.Yes
            or ConfirmationOption.Continue;
        // The same key that UpdateText builds from the ID when the question brings no text of its
        // own.
        var button = row.Rect!.AddButton(
            isPositive ? "primary" : "secondary", "hv_button_" + option.ToString().ToLowerInvariant(), null,
            Anchor.Center, 0, 0, ButtonWidth);
        return button.Object.Add(new ConfirmationButton
        {
            button = button,
            txt = button.Object.GetAll<LocalizedText>().First(),
        });
    }

    private static CanvasGroup AddGroup(SceneObject parent, string name) =>
        UiRect.Create(name, parent).Stretch().Object.Add<CanvasGroup>();
}
