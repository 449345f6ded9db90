/*
 * Draws a sheet with the made-up scores of other players and the real best of the phone's player,
 * ranked together. Two rows of choices set the time span and the circle of players; a click
 * changes that state and fills the same column again, so the places always follow from the current
 * choices. The player's own score comes from the leaderboard service.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>The platform's table of scores, for a time and a circle of players that the player can change. All others in it
/// are made up.</summary>
public sealed class LeaderboardTable : PhoneSheet
{
    /// <summary>
    /// The collection number that opens the table among friends; any other number opens it for
    /// everyone.
    /// </summary>
    private const int FriendsOnly = 3;

    /// <summary>
    /// The position in this list is the time number that the app passes. Share scales the others'
    /// weekly scores to the span: 48210 points in a week become 144630 for all time.
    /// </summary>
    private static readonly (string Key, int Days, double Share)[] Times =
    [
        ("ma_phone_leaderboard_today", 1, 0.2), ("ma_phone_leaderboard_week", 7, 1),
        ("ma_phone_leaderboard_all_time", 36500, 3),
    ];

    /// <summary>Their scores of a week.</summary>
    private static readonly Place[] Others =
    [
        new("Marigold", "cats/calico", 48210), new("Old Tom", "birds/owl", 45960, IsFriend: true),
        new("Pia", "flowers/hibiscus", 41380, IsFriend: true), new("Teacup", "china/teapot", 38740),
        new("Juniper", "farm/duck", 33900), new("Mr Bell", "sea/crab", 30420, IsFriend: true),
        new("Ines", "food/strawberry", 27610),
    ];

    private readonly string leaderboardId;
    /// <summary>
    /// An index into Times, kept in range by the constructor and by the choices, which offer one
    /// entry for each time.
    /// </summary>
    private int time;
    private bool isAmongFriends;

    /// <summary>
    /// Clamping keeps a number from the app inside the list: -1 opens today, 7 opens all time.
    /// </summary>
    internal LeaderboardTable(string leaderboardId, int time, int collection) =>
        (this.leaderboardId, this.time, isAmongFriends) =
            (leaderboardId, Math.Clamp(time, 0, Times.Length - 1), collection == FriendsOnly);

    private readonly record struct Place(
        string Name, string Picture, long Points, bool IsFriend = false, bool IsPlayer = false);

    /// <summary>
    /// The list gets the safe area's height less a fixed amount for the other parts of the sheet.
    /// Only its column is filled again later; title and close button stay.
    /// </summary>
    internal override void Draw(UiRect display, UiRect safeArea)
    {
        const float titleHeight = 112;
        const float heightOfRest = 540;
        var panel = PhonePanel.AddSheet(display, safeArea);
        AddTitle(panel.Rows.AddRoom(titleHeight));
        var table = panel.Rows.AddWindow(new ColumnLook(), safeArea.Height - heightOfRest);
        panel.Rows.AddButton(Wording.Of("hv_button_close"), Close);
        Fill(table);
    }

    private static void AddTitle(UiRect row)
    {
        const float textStart = 148;
        const float textWidth = 700;
        var plate = row.AddPart("icon-plate", Anchor.Left, 56, 0, 112, 112);
        plate.Color = Look.Color("indigo");
        plate.Rect.AddIcon("ranking", Anchor.Center, 0, 0, 68, Look.Color("ivory"));
        var style = Style.Number with { Size = 62, Alignment = TextAlignment.Left };
        // Positions name the middle of a part, so a text from 148 with a width of 700 has its
        // middle at 498.
        const float x = textStart + textWidth / 2;
        row.AddText("ma_phone_leaderboard_title", style, Anchor.Left, x, 24, textWidth, 70);
        row.AddLabel(
            Words.Get("app_name"), Style.Body with
            {
                Size = 40,
                Color = Look.Color("ink2"),
                Alignment = TextAlignment.Left,
            },
            Anchor.Left, x, -36, textWidth, 50);
    }

    private void Fill(Column table)
    {
        const float gap = 24;
        const float placeHeight = 124;
        // Must come first, since each choice runs this method again on the same column.
        table.Clear();
        AddChoices(table, [.. Times.Select(choice => choice.Key)], time, chosen => time = chosen);
        table.AddRoom(gap);
        AddChoices(
            table, ["ma_phone_leaderboard_everyone", "ma_phone_leaderboard_friends"], isAmongFriends ? 1 : 0,
            chosen => isAmongFriends = chosen == 1);
        table.AddRoom(gap);
        // Fixes the ranking once, so that each row can be compared with the one before it.
        var places = FindPlaces().ToArray();
        for (var i = 0; i < places.Length; i++)
        {
            var row = table.AddRoom(placeHeight);
            // No line is drawn above the first place, nor directly above or below the player's,
            // which has a coloured plate of its own.
            if (i > 0 && !places[i].IsPlayer && !places[i - 1].IsPlayer)
            {
                row.AddPart("separator", Anchor.Top, 0, 0, row.Width);
            }
            AddPlace(row, i + 1, places[i]);
        }
    }

    private IEnumerable<Place> FindPlaces()
    {
        var (_, days, share) = Times[time];
        var places = Others.Select(other => other with { Points = (long)(other.Points * share) });
        // Without a score in this span the player is missing from the table.
        if (LeaderboardService.Instance.FindBest(leaderboardId, days) is { } best)
        {
            // Marked as a friend so that he stays in the table when only friends are shown.
            places = places.Append(new Place(
                Device.Current.Settings.Leaderboards.PlayerName, "sweets/cupcake", best, IsFriend: true, IsPlayer: true));
        }
        // The sort keeps the order of equals, so on a tie the player, added last, stands below the
        // others.
        return places.Where(place => place.IsFriend || !isAmongFriends).OrderByDescending(place => place.Points);
    }

    /// <summary>
    /// Draws one row of choices with equal widths. The click handler gets the index of its key and
    /// stores it through the given action.
    /// </summary>
    private void AddChoices(Column table, IReadOnlyList<string> keys, int chosen, Action<int> choose)
    {
        const float height = 104;
        const float border = 8;
        var well = table.AddRoom(height).AddPart("well", Anchor.Center, 0, 0).Rect.Stretch();
        foreach (var (index, key) in keys.Index())
        {
            var part = UiRect.Create(key, well.Object).Stretch(border, border + 2, border, border);
            // Splits the width by fractions: with three keys, the second reaches from 1/3 to 2/3.
            part.AnchorMin = new Vector2((float)index / keys.Count, 0);
            part.AnchorMax = new Vector2((index + 1f) / keys.Count, 1);
            var plate = part.AddPart("icon-plate", Anchor.Center, 0, 0);
            plate.Rect.Stretch();
            plate.CatchesHits = true;
            // A choice that is not taken still has its plate, only clear, because the plate
            // catches the clicks.
            plate.Color = index == chosen ? Look.Color("indigo") : Color.Clear;
            var style = Style.Strong with { Size = 40, Color = Look.Color(index == chosen ? "ivory" : "ink2") };
            part.AddText(key, style, Anchor.Center, 0, 0, 0, 0).Rect.Stretch();
            plate.Object.Add<Button>(button => button.Graphics = []).Clicked = () =>
            {
                // The new choice must be stored before the refill, which reads it.
                choose(index);
                Fill(table);
            };
        }
    }

    private static void AddPlace(UiRect row, int number, Place place)
    {
        var color = Look.Color(place.IsPlayer ? "ivory" : "ink");
        if (place.IsPlayer)
        {
            var plate = row.AddPart("icon-plate", Anchor.Center, 0, 0);
            plate.Rect.Stretch(0, 5, 0, 5);
            plate.Color = Look.Color("indigo");
        }
        var count = Style.Number with { Size = 48, Color = color };
        row.AddLabel(
            $"{number}", count with { Color = place.IsPlayer ? color : Look.Color("ink2") }, Anchor.Left, 40, 0, 70, 60);
        row.AddPicture($"faces/{place.Picture}.svg", Anchor.Left, 130, 0, 80);
        // The player's name comes from the settings and may hold any text, so it is shown without
        // rich formatting.
        row.AddLabel(
            place.Name, Style.Strong with { Color = color, Alignment = TextAlignment.Left, Wraps = false }, Anchor.Left,
            398, 0, 400, 60, "Name").IsRich = false;
        // Grouped the same way in any language, as in 48,210.
        row.AddLabel(
            place.Points.ToString("N0", CultureInfo.InvariantCulture), count with { Alignment = TextAlignment.Right },
            Anchor.Right, -136, 0, 240, 60);
    }
}
