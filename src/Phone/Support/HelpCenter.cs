using Engine;

namespace Phone;

/// <summary>What the studio has written for players who look for help. All texts are keys.</summary>
[AssetPath("Zendesk.json")]
public sealed class HelpCenter
{
    /// <summary>What players can write about.</summary>
    public string[] topics = [];

    public HelpCategory[] categories = [];
}

/// <summary>Articles for one kind of reader. An app shows the categories that it knows by their ids.</summary>
public sealed class HelpCategory
{
    public long id;
    public string name = "";
    public HelpSection[] sections = [];
}

public sealed class HelpSection
{
    public string name = "";
    public HelpArticle[] articles = [];
}

public sealed class HelpArticle
{
    public string title = "";

    /// <summary>An empty line lies between two paragraphs.</summary>
    public string body = "";

    /// <summary>How many more players have found it useful than not.</summary>
    public int vote_sum;
}
