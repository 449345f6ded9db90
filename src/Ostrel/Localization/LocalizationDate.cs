using System.Globalization;

namespace Ostrel;

/// <summary>Dates whose English names are themselves the keys of their texts.</summary>
public static class LocalizationDate
{
    public static string LocalizedMonth(this DateTime date) =>
        LocalizationController.Get(date.ToString("MMMM", CultureInfo.CurrentCulture));

    public static string LocalizedDay(this DateTime date) => LocalizationController.Get(date.DayOfWeek);

    public static string LocalizedLongDate(this DateTime date) =>
        $"{date.LocalizedDay()}, {date:dd} {date.LocalizedMonth()}, {date:yyyy}";
}
