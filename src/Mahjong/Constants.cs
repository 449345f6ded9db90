namespace Mahjong;

public static class Constants
{
    /// <summary>Half the height of the board camera's view in world units.</summary>
    public const float DEFAULT_ORTHOGRAPHIC_SIZE = 6.1f;

    public const string SORTING_DEFAULT = "Default";
    public const string SORTING_BOTTOM_BAR = "BottomBar";
    public const string SORTING_HIGHLIGHT = "Highlight";

    /// <summary>How far a layer stands to the side of the one below, when both have the same size.</summary>
    public const float LAYER_OFFSET_X = -0.06f;

    /// <summary>How much higher each layer stands than the one below.</summary>
    public const float LAYER_OFFSET_Y = 0.075f;

    public const int JOKER_SHARED_ID = 666;
    public const int QUESTION_MARK_SHARED_ID = 999;

    public const string UNDO_KEY = "undo";
    public const string HINT_KEY = "hint";
    public const string SHUFFLE_KEY = "shuffle";
    public const string EXTRASPACE_KEY = "extra_space";
    public const string REVIVE_KEY = "revive";
}
