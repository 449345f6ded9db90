/*
 * Compares each settings file as it is shipped with the values in a running game, so that nobody
 * edits a setting that the remote defaults override. Types and files are matched through
 * AssetPathAttribute, and both sides are turned into JSON to compare them field by field.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using Engine;
using Mahjong;

namespace MahjongTests;

public class SettingsTests
{
    [Fact]
    public void The_shipped_settings_hold_until_the_studio_changes_them()
    {
        using var game = new TestGame(() => new GameScene().Build(), ReturningPlayer.Hooks);
        game.RunUntil(() => DataManager.Get!.CurrentOpenedLevel.HasValues());
        // A second store on the same folder reads the files afresh, without the changes made to
        // the objects of the running game.
        var shipped = new AssetStore(game.Game.Assets.Folder);
        var kinds = typeof(SettingsConfiguration).Assembly.GetTypes()
            .Where(type => type.GetCustomAttribute<AssetPathAttribute>()?.Path.StartsWith("settings/") == true)
            .ToArray();
        // A settings file without a type, or a type without a file, shows up as a difference in
        // number.
        Assert.Equal(Directory.GetFiles(shipped.PathOf("settings")).Length, kinds.Length);
        foreach (var kind in kinds)
        {
            var (inFile, inGame) = (Read(shipped, kind), Read(game.Game.Assets, kind));
            var file = kind.GetCustomAttribute<AssetPathAttribute>()!.Path;
            foreach (var (name, _) in TestGame.ReadAsset(file).AsObject())
            {
                Assert.True(
                    JsonNode.DeepEquals(inFile[name], inGame[name]),
                    $"{file}: \"{name}\" does nothing, as RemoteConfigDefaults.json sets it differently; change both");
            }
        }
    }

    /// <summary>
    /// The type is known only at run time, so the generic Get without parameters is called through
    /// reflection.
    /// </summary>
    private static JsonNode Read(AssetStore assets, Type kind) => JsonNode.Parse(JsonForm.Member.Write(
        typeof(AssetStore).GetMethod(nameof(AssetStore.Get), [])!.MakeGenericMethod(kind).Invoke(assets, null)!))!;
}
