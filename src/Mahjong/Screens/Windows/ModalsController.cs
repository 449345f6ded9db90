using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Opens a prompt for any caller.</summary>
public sealed class ModalsController : SingletonComponent<ModalsController>
{
    public Func<SceneObject, HvConfirmationPrompt> confirmationPromptPrefab = null!;
    public UiRect modalsParent = null!;

    /// <summary>Opens a prompt of its own. While there is no controller, the player is not asked.</summary>
    /// <param name="titleKey">A key, or the text itself; so is the other one.</param>
    public static void RequestConfirmationPromptHandler(
        string titleKey, string textKey, Sprite? img, IEnumerable<ConfirmationOption> confOptions,
        Action<ConfirmationOption>? responseCallback)
    {
        if (Instance is { IsRunning: true } controller)
        {
            Game.Scenes.Build(() => controller.confirmationPromptPrefab(controller.modalsParent.Object)).Prompt(
                LocalizationController.Get(titleKey), LocalizationController.Get(textKey), img, confOptions,
                responseCallback);
        }
    }
}
