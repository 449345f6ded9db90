/*
 * Checks which clips the game's AudioManager starts, at what pitch, and that muting silences it.
 * Start builds a game and subscribes to the sound engine, which writes each start and stop into
 * the shared list heard. The tests call the manager's methods and compare that list, clearing it
 * between steps.
 */
using Engine;
using Mahjong;

namespace MahjongTests;

public class SoundTests
{
    private readonly List<string> heard = [];

    [Fact]
    public void Every_sound_ships_and_combos_climb()
    {
        using var game = Start(out var audio);
        // Scores beyond the ends still give a usable pitch: -3 is heard at 0.6625 and 99 at 1,
        // with 5 between them at 0.85.
        audio.PlayerScored(-3);
        audio.PlayerScored(5);
        audio.PlayerScored(99);
        Assert.Equal(["match 0.6625", "match 0.85", "match 1"], heard);
        heard.Clear();

        Action[] all =
        [
            audio.ButtonPressed, audio.MenuNavigation, audio.SmallStar, audio.BigStar, audio.PowerUpEarned,
            audio.UndoSound, audio.ShuffleSound, audio.TileSelected, audio.TileReveal, audio.LevelLost,
        ];
        foreach (var sound in all)
        {
            sound();
        }
        // Ten calls leave eleven entries, because PowerUpEarned stops a sound before it starts the
        // coin at pitch 0.8.
        Assert.Equal(
            [
                "button 1", "button 1", "star-1 1", "star-3 1", "stop", "coin 0.8", "undo 1", "shuffle 1", "tap 1",
                "hint 1", "lose 1",
            ],
            heard);
    }

    [Fact]
    public void Whoever_wants_silence_gets_it_at_once()
    {
        using var game = Start(out var audio);
        game.Manager.SetSounds(false);
        // Muting itself is heard as four stops. They are cleared so that the empty list below
        // speaks for the later calls alone.
        Assert.Equal(["stop", "stop", "stop", "stop"], heard);
        heard.Clear();

        audio.OpenChest();
        audio.TileSelected();
        audio.PlayerScored(1);

        Assert.Empty(heard);
        Assert.Equal(0, Game.Current.Sound.Volume);
        game.Manager.SetSounds(true);
        Assert.Equal(0.5f, Game.Current.Sound.Volume);
    }

    private SmallGame Start(out AudioManager audio)
    {
        var game = new SmallGame();
        audio = AudioManager.Get!;
        // Subscribed once the game exists, so sounds started during its construction are not
        // recorded.
        Game.Current.Sound.Started += (source, clip) =>
        {
            Assert.True(Game.Current.Assets.Exists(clip.Path));
            var name = Path.GetFileNameWithoutExtension(clip.Path);
            // Invariant formatting keeps the decimal point, whatever the culture of the machine
            // that runs the tests.
            heard.Add(FormattableString.Invariant($"{name} {source.Pitch:0.####}"));
        };
        Game.Current.Sound.Stopped += _ => heard.Add("stop");
        return game;
    }
}
