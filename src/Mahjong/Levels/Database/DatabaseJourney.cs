namespace Mahjong;

/// <summary>A journey as the editor stores it.</summary>
public sealed class DatabaseJourney
{
    public string journeyId = "";
    public string journeyName = "";
    public DateTime created;
    public DateTime modified;
    public string createdBy = "";
    public string lastModifiedBy = "";
    public List<DatabaseLevelMap> levelsInJourney = [];
}
