namespace Mahjong;

/// <summary>The kinds of power-ups. Whatever exists once for each of them is kept by this, and what is given away is
/// given by <see cref="PlayerData.Grant"/>.</summary>
public enum RewardType
{
    Undo,
    Hint,
    Shuffle,
}

public static class RewardTypes
{
    /// <summary>In the order in which players see them.</summary>
    public static readonly IReadOnlyList<RewardType> All = Enum.GetValues<RewardType>();

    /// <summary>What the kit's pictures, the store and the reports call it.</summary>
    public static string Key(this RewardType kind) => kind switch
    {
        RewardType.Undo => Constants.UNDO_KEY,
        RewardType.Hint => Constants.HINT_KEY,
        RewardType.Shuffle => Constants.SHUFFLE_KEY,
    };
}
