using System.Runtime.InteropServices;
using Desktop;
using Engine;
using Microsoft.Xna.Framework;

namespace DesktopTests;

public class SpeakerTests
{
    /// <summary>More than the sound library can play at once.</summary>
    private const int Sounds = 400;

    [Fact]
    public void Sounds_that_pile_up_neither_fail_nor_disturb_the_game()
    {
        // Plays to nobody, so that the test needs no sound card.
        SetEnvironment("ALSOFT_DRIVERS", "null", overwrite: 1);
        AudioSource source = null!;
        using var game = new TestGame(() => source = new SceneObject("source").Add<AudioSource>());
        _ = new Speaker(game.Game);

        for (var i = 0; i < Sounds; i++)
        {
            source.PlayOneShot(new AudioClip("sounds/chest.wav"));
            FrameworkDispatcher.Update();
        }

        Assert.DoesNotContain(game.Messages, message => message.Level != LogLevel.Info);
    }

    /// <summary>The runtime keeps its own variables from native libraries.</summary>
    [DllImport("libc", EntryPoint = "setenv")]
    private static extern int SetEnvironment(string name, string value, int overwrite);
}
