namespace Ostrel;

/// <summary>The review prompt of iOS, which this build cannot reach.</summary>
public static class NativeRating
{
    public static void ShowRatingPopup() { }
}
