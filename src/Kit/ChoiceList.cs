/*
 * Builds the open list of a drop-down as a child of the field and returns its root object. Build
 * lays a clear, oversized button under a card, sizes the card by the room around the field, and
 * fills it with one row per option through AddChoice. The rows and the button both act on the
 * field, calling its Close, and a row then also sets its Value.
 */
using System.Numerics;
using Engine;

namespace Kit;

/// <summary>What a drop-down opens: its choices over everything else, below the field or else above it. A tap beside them
/// closes the list.</summary>
internal static class ChoiceList
{
    private const float RowHeight = 88;
    private const float Padding = 12;

    /// <summary>Stays free between a long list and the edge of the display.</summary>
    private const float Margin = 24;

    public static SceneObject Build(DropDown field)
    {
        const float beyondDisplay = 10_000;
        var box = field.Object.Rect!;
        var list = UiRect.Create("List", field.Object).Stretch();
        list.Object.Add<Canvas>(canvas =>
        {
            canvas.OverridesSorting = true;
            canvas.Order = box.Canvas!.Root.Order;
        });
        list.Add("Beside", Anchor.Center, 0, 0, beyondDisplay, beyondDisplay).Object
            .Add<Image>(image => image.Color = Color.Clear).Object.Add<Button>().Clicked = field.Close;

        var wanted = field.Options.Count * RowHeight + 2 * Padding;
        // Y grows upwards here: the display's corners are converted into the field's own
        // coordinates, so both rooms compare directly with its edges.
        var below = box.Rect.YMin - box.FromDisplay(Vector2.Zero).Y - Margin;
        var above = box.FromDisplay(Game.Current.Display.Size).Y - box.Rect.YMax - Margin;
        // Below wins when the whole list fits there or when above has no more room. A wanted
        // height of 464 with 300 below and 200 above gives below, cut to 300, and the rows scroll.
        var side = below >= MathF.Min(wanted, above) ? -1 : 1;
        var height = MathF.Min(wanted, side < 0 ? below : above);
        var card = list.AddPart(
            "panel-plain", Anchor.Center, 0, side * (box.Height + height) / 2, box.Width, height, cornerScale: 0.56f);
        // Keeps a tap between the rows from reaching the button underneath, which would close the
        // list.
        card.CatchesHits = true;
        var column = UiRect.Create("Choices", card.Object).Stretch(Padding, Padding, Padding, Padding)
            .AddColumn(new ColumnLook { HasScrollbar = true });
        for (var i = 0; i < field.Options.Count; i++)
        {
            AddChoice(column, field, i);
        }
        // The scroll position depends on the height of the rows, so they are laid out first.
        Game.Current.Layout.Run(column.Rect);
        // 1 is the top and 0 the bottom: choice 1 of 5 gives 0.75. The lower bound of 1 avoids
        // dividing by zero for a single option.
        column.Scroll!.NormalizedPosition = new Vector2(0, 1 - field.Value / MathF.Max(1, field.Options.Count - 1));
        return list.Object;
    }

    private static void AddChoice(Column column, DropDown field, int index)
    {
        const float sideRoom = 20;
        const float tickPlace = 40;
        const float tickSize = 30;
        var row = column.AddRoom(RowHeight);
        var plate = row.AddPart("well", Anchor.Center, 0, 0, cornerScale: 0.7f, name: field.Options[index]);
        plate.Rect.Stretch();
        plate.CatchesHits = true;
        plate.Color = Color.Clear;
        if (index == field.Value)
        {
            plate.Color = Look.Part("well").tint["chosen"];
            row.AddIcon("check", Anchor.Right, -tickPlace, 0, tickSize, Look.Color("jadeDark"));
        }
        var label = row.AddLabel(field.Options[index], field.Caption.Style, Anchor.Center, 0, 0, 0, 0);
        label.Rect.Stretch(sideRoom, 0, 2 * tickPlace, 0);
        // Captures the index parameter, so each row keeps its own number.
        plate.Object.Add<Button>(button => button.Graphics = [label]).Clicked = () =>
        {
            field.Close();
            field.Value = index;
        };
    }
}
