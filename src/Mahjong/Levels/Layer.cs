using System.Globalization;
using System.Numerics;
using System.Text;

namespace Mahjong;

/// <summary>One layer of a level: a grid of cells with or without a tile.</summary>
public sealed class Layer
{
    public Vector3 position;

    /// <summary>The cells row by row, the top row first: 1 for a tile, 0 for none.</summary>
    public int[] layout = [];

    /// <summary>Columns and rows.</summary>
    public SerializedVector2 layerSize = new();

    public Layer()
    {
    }

    /// <summary>The copy shares the cells.</summary>
    public Layer(Layer source) => this.Copy(source);

    public int TotalTilesInLayer => layout.Count(cell => cell == 1);

    internal int Columns => (int)layerSize.x;
    internal int Rows => (int)layerSize.y;

    public static bool IsDifferent(Layer a, Layer b) => a.GetHashString() != b.GetHashString();

    public string GetHashString()
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"({position.X:0.0}, {position.Y:0.0}, {position.Z:0.0})");
        text.Append(layerSize);
        foreach (var cell in layout)
        {
            text.Append(CultureInfo.InvariantCulture, $"{cell}");
        }
        return text.ToString();
    }
}

public static class LayerExtensions
{
    public static void Copy(this Layer layer, Layer source)
    {
        layer.position = source.position;
        layer.layout = source.layout;
        layer.layerSize = new SerializedVector2(source.layerSize.x, source.layerSize.y);
    }
}
