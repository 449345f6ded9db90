namespace Ostrel.OldHVCustomEvents;

/// <summary>A rule of the old files.</summary>
public sealed class HVComposedRule
{
    public string name = "";
    public List<ListOfHVRule> conditions = [];
    public HVRule limit = new();
}

public sealed class ListOfHVRule
{
    public List<HVRule> values = [];
}

public sealed class HVRule
{
    public HVMetric metric;
    public float minValue = -1;
    public float maxValue = -1;
}
