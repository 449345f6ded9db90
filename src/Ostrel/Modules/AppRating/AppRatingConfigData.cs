using System.ComponentModel.DataAnnotations;

namespace Ostrel;

/// <summary>How often the studio has players asked.</summary>
public sealed class AppRatingConfigData
{
    /// <summary>Days until a player who has seen the question may see it again.</summary>
    [Range(0, int.MaxValue)]
    public int AppRatingDaysInterval = 7;
}
