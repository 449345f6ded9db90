using Engine;

namespace Kit;

/// <summary>Where a column stands.</summary>
public static class ColumnExtensions
{
    /// <summary>Fills a place with a column, which scrolls when it is longer.</summary>
    public static Column AddColumn(this UiRect place, ColumnLook look)
    {
        const float barDistance = 24;
        var window = UiRect.Create("Window", place.Object).Stretch();
        window.Object.Add<Viewport>();
        var rows = UiRect.Create("Column", window.Object);
        (rows.AnchorMin, rows.AnchorMax, rows.Pivot) = (Anchor.TopLeft, Anchor.TopRight, Anchor.Top);
        rows.SizeDelta = default;
        var scroll = window.Object.Add<ScrollView>(scroll =>
        {
            scroll.Content = rows;
            scroll.VerticalBar = look.HasScrollbar ? place.AddScrollbar(barDistance - look.Padding.Right) : null;
        });
        return rows.FitToRows(look, scroll);
    }

    /// <summary>Makes a card as high as the rows that it gets.</summary>
    public static Column FitToRows(this UiRect card, ColumnLook look) => card.FitToRows(look, scroll: null);

    /// <summary>Adds the layout of a column to something whose height another one decides.</summary>
    internal static Column AddRows(this UiRect place, ColumnLook look, ScrollView? scroll = null)
    {
        place.Object.Add<VerticalLayout>(rows =>
        {
            rows.Padding = look.Padding;
            rows.Spacing = look.Spacing;
            rows.ChildWidths = ChildSize.Fill;
            rows.ChildHeights = ChildSize.Preferred;
        });
        return place.Object.Add(new Column { Look = look, Scroll = scroll });
    }

    private static Column FitToRows(this UiRect place, ColumnLook look, ScrollView? scroll)
    {
        place.Object.Add<ContentFitter>(fitter => fitter.FitsHeight = true);
        return place.AddRows(look, scroll);
    }
}
