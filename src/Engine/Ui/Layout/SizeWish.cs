using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How wide or high something would like to be.</summary>
/// <param name="Flexible">Its share of room that is left over.</param>
internal readonly record struct SizeWish(float Least, float Preferred, float Flexible)
{
    /// <summary>What a rectangle asks for along one axis (0 is its width).</summary>
    /// <param name="keepsSize">Whether a rectangle without any wish asks for the size that it has, and not for
    /// none.</param>
    public static SizeWish Of(UiRect rect, int axis, bool keepsSize = true)
    {
        SizeWish? wish = null;
        var (least, preferred, flexible) = default((float?, float?, float?));
        foreach (var component in CollectionsMarshal.AsSpan(rect.Object.ComponentList))
        {
            switch (component)
            {
                case LayoutGroup { Enabled: true } group:
                    wish = group.GetWish(axis);
                    break;
                case Label { Enabled: true } label:
                    wish = new SizeWish(
                        0, axis == 0 ? label.PreferredSize.X : label.GetPreferredHeight(rect.Width), 0);
                    break;
                case LayoutItem { Enabled: true } item:
                    (least, preferred, flexible) = axis == 0
                        ? (item.MinWidth, item.PreferredWidth, item.FlexibleWidth)
                        : (item.MinHeight, item.PreferredHeight, item.FlexibleHeight);
                    break;
            }
        }
        if (wish is null && keepsSize && (least ?? preferred ?? flexible) is null)
        {
            return new SizeWish(rect.Size[axis], rect.Size[axis], 0);
        }
        var content = wish ?? default;
        return new SizeWish(
            least ?? content.Least,
            MathF.Max(least ?? 0, preferred ?? content.Preferred),
            flexible ?? content.Flexible);
    }
}
