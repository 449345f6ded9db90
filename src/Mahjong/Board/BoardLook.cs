using System.Numerics;
using Engine;

namespace Mahjong;
public static class BoardLook
{
    static Sprite S(string n, float w, float h) => new(n, new Blank(new Vector2(w, h)));
    public static Sprite ClosedBar => S("bar", 1032, 154);
    public static Sprite OpenBar => S("bar-extra", 1032, 154);
    public static TileSprites Tile => new(S("s", 160, 160), S("e", 160, 160), S("b", 160, 160), new Color(.6f, .6f, .6f), 0.76f);
    sealed class Blank(Vector2 size) : Picture { public override Vector2 Size => size; public override void Paint(SkiaSharp.SKCanvas canvas) { } }
}
