namespace Mahjong;

/// <summary>What the player has reached in one level.</summary>
public sealed class LevelProgressData
{
    /// <summary>Seconds of a mean calendar month: any play is better.</summary>
    private const int NoTimeYet = 2629746;

    /// <summary>Position among all levels of the main journey; 0 in the monthly journey.</summary>
    public int globalLevelIndex;
    public string journeyId = "";
    public int levelIndexInJourney;
    public bool isUnlocked;

    /// <summary>Won at least once.</summary>
    public bool isComplete;
    public int userHighScore;
    public int stars;

    /// <summary>Seconds.</summary>
    public int bestTime = NoTimeYet;

    /// <summary>Whether the first start of this level has been reported.</summary>
    public bool firstStart;

    /// <summary>Whether the first win of this level has been counted and reported.</summary>
    public bool firstComplete;

    public LevelProgressData()
    {
    }

    public LevelProgressData(string journeyId, int levelIndexInJourney)
    {
        this.journeyId = journeyId;
        this.levelIndexInJourney = levelIndexInJourney;
    }

    public LevelInformation LevelInformation => new(journeyId, levelIndexInJourney);

    /// <summary>Keeps the best of what was and what has just been reached.</summary>
    public void UpdateData(int lastScore, int lastStarsCount, int lastCompletedTime)
    {
        userHighScore = Math.Max(userHighScore, lastScore);
        stars = Math.Max(stars, lastStarsCount);
        bestTime = Math.Min(bestTime, lastCompletedTime);
    }

    /// <summary>Takes what was reached before; which level this is stays as it is.</summary>
    public void TakeOver(LevelProgressData saved)
    {
        isUnlocked = saved.isUnlocked;
        isComplete = saved.isComplete;
        userHighScore = saved.userHighScore;
        stars = saved.stars;
        bestTime = saved.bestTime;
        firstStart = saved.firstStart;
        firstComplete = saved.firstComplete;
    }

    public void UnlockLevel() => isUnlocked = true;

    public LevelProgressData Clone() => (LevelProgressData)MemberwiseClone();
}
