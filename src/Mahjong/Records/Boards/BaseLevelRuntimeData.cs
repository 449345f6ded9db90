using Engine;

namespace Mahjong;

/// <summary>The board of a level in play, as it is saved: its layers and what the bar holds.</summary>
public abstract class BaseLevelRuntimeData : IJsonHooks
{
    /// <summary>Stored form of the keys of <see cref="LayerData"/>.</summary>
    public List<int> layerIds = [];

    /// <summary>Stored form of the values of <see cref="LayerData"/>.</summary>
    public List<LayerData> layerDatas = [];

    /// <summary>One entry for every slot of the bar, from left to right.</summary>
    public BottomBarTileData[] bottomTilesData = [];

    private Level? level;

    protected BaseLevelRuntimeData()
    {
    }

    protected BaseLevelRuntimeData(int noOfBottomBarTiles) =>
        bottomTilesData = Enumerable.Range(0, noOfBottomBarTiles).Select(_ => new BottomBarTileData()).ToArray();

    /// <summary>The layers by their id, the bottom one first.</summary>
    public OrderedDictionary<int, LayerData> LayerData { get; private set; } = [];

    public virtual void OnBeforeSerialize()
    {
        layerIds = [.. LayerData.Keys];
        layerDatas = [.. LayerData.Values];
    }

    public virtual void OnAfterDeserialize() => LayerData = new(layerIds.Zip(layerDatas, KeyValuePair.Create));

    /// <summary>Replaces the tiles and slots by copies of them.</summary>
    protected void CopyBoard()
    {
        var layers = LayerData;
        LayerData = [];
        foreach (var (id, layer) in layers)
        {
            LayerData.Add(id, layer.CloneWithTiles());
        }
        bottomTilesData = [.. bottomTilesData.Select(slot => slot.Clone())];
    }

    /// <summary>The level that is played on this board. The caller that opens or loads the board hands it
    /// over.</summary>
    public Level Level
    {
        get => level ?? throw new InvalidOperationException("This board has no level");
        set => level = value;
    }
}
