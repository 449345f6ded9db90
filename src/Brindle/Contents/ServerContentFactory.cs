/*
 * Makes a UserProperty from one map of parsed JSON, whose "type" member decides which two members
 * are read as name and value. Both must be strings; otherwise the map ends as a log line and null,
 * so a caller can drop it and go on with the next.
 */
namespace Pellar;

/// <summary>Reads what the publisher assigns to users. It may come from anywhere.</summary>
public static class ServerContentFactory
{
    /// <summary>None, with a line in the log, when it cannot be used.</summary>
    public static UserProperty? FromDictionary(OrderedDictionary<string, object?> content, BrindleLogger logger)
    {
        switch (content.GetValueOrDefault("type"))
        {
            case UserProperty.Type:
                if (Read("name", "value") is { } property)
                {
                    return property;
                }
                logger.Error("Invalid user property content: " + Json.Serialize(content));
                return null;
            // Older servers call them so.
            case "cms":
                // A "cms" entry with model "a" and segment "b" gives the same property as a
                // current one with name "a" and value "b".
                if (Read("model", "segment") is { } older)
                {
                    return older;
                }
                logger.Warning("Failed to convert legacy CMS to user_property due to Invalid CMS content: "
                    + Json.Serialize(content));
                return null;
            case string type:
                logger.Warning("Unknown Brindle server content type: " + type);
                return null;
            // Reached when the type is missing, null or no string, such as a number.
            default:
                logger.Error("type field missing on Brindle server content: " + Json.Serialize(content));
                return null;
        }

        UserProperty? Read(string nameMember, string valueMember) =>
            content.GetValueOrDefault(nameMember) is string name
            && content.GetValueOrDefault(valueMember) is string value
                ? new UserProperty(name, value)
                : null;
    }
}
