/*
 * Holds a list of properties for each user id, one entry per name, in memory and in a JSON file.
 * The constructor loads the file before it subscribes to server responses, so that the first
 * response is merged with what was stored. A response changes the list of the user it names, but
 * is announced only if that is the current user; another user's list waits until OnUserIdChanged
 * names him. Nothing here locks, and the hub calls subscribers on the publishing thread, so
 * responses have to be published on the main thread.
 */
using System.Text;
using System.Text.Json;
using Engine;

namespace Pellar;

/// <summary>Keeps what the publisher has assigned to each user, and announces it on the hub: what is new, what the
/// publisher withdraws, and everything when its user comes back. For the main thread.</summary>
internal sealed class ServerContentPersistence
{
    /// <summary>The answer to it names all that holds from then on.</summary>
    private const string EventThatClearsPersistence = "client_init";

    private readonly string path;
    private readonly BrindleLogger logger;
    private readonly OrderedDictionary<string, List<UserProperty>> contents = [];
    private string userId = "";

    public ServerContentPersistence(string persistentDataFolder, BrindleLogger logger)
    {
        path = Path.Combine(persistentDataFolder, "SCP.data");
        this.logger = logger;
        Load();
        EventDispatcher.GlobalInstance.AddSubscriber(
            ServerResponse.EventDispatcherEventName, (_, news) => OnServerResponse((ServerResponse)news[0]!), this);
    }

    public void OnUserIdChanged(string newUserId)
    {
        userId = newUserId;
        foreach (var property in contents.GetValueOrDefault(userId, []))
        {
            Announce(property);
        }
    }

    private void OnServerResponse(ServerResponse response)
    {
        if (response.UserId == "")
        {
            logger.Error("UserId cannot be null or empty on Server Response!");
            return;
        }
        var earlier = contents.GetValueOrDefault(response.UserId, []);
        // A copy, since the earlier list is still needed to compare with and may be under way in
        // the loop of OnUserIdChanged. Take a stored a=1, b=2 and a response with a=3: normally
        // this becomes a=3, b=2. After "client_init" it starts empty and becomes a=3, so b is
        // withdrawn.
        var current = response.OriginClientEvents.Contains(EventThatClearsPersistence) ? [] : earlier.ToList();
        response.Contents.ToList().ForEach(property => Put(current, property));
        // Compares names only, as a new value is no withdrawal. The query runs when it is
        // announced below, so neither list may change before that.
        var withdrawn = earlier.Where(property => current.All(other => other.Name != property.Name));

        contents[response.UserId] = current;
        if (current.Count == 0)
        {
            contents.Remove(response.UserId);
        }
        // Records compare by name and value. The order counts too, so the same properties in
        // another order are saved again.
        if (!current.SequenceEqual(earlier))
        {
            Save();
        }
        if (response.UserId == userId)
        {
            // Announces everything in the response, even what has not changed. ToList fixes the
            // news before the first subscriber runs.
            response.Contents.Concat(withdrawn.Select(property => property with { Value = null })).ToList()
                .ForEach(Announce);
        }
    }

    /// <summary>
    /// Keeps names unique: a later property takes the place of an earlier one of the same name, at
    /// the same position.
    /// </summary>
    private static void Put(List<UserProperty> properties, UserProperty property)
    {
        var index = properties.FindIndex(other => other.Name == property.Name);
        if (index < 0)
        {
            properties.Add(property);
        }
        else
        {
            properties[index] = property;
        }
    }

    private void Announce(UserProperty property)
    {
        EventDispatcher.GlobalInstance.Publish(UserProperty.Type, property);
        logger.Info("Sent Brindle server content update of type " + UserProperty.Type);
    }

    private void Load()
    {
        if (!Path.Exists(path))
        {
            logger.Info(path + " not found! ignore this message if it's the first time running Brindle");
            return;
        }
        try
        {
            // An empty file gives null and a list is no map, so both are handled like broken JSON.
            var users = Json.Deserialize(SafeFile.ReadAllText(path)) as OrderedDictionary<string, object?>
                ?? throw new JsonException("There are no users");
            foreach (var (user, properties) in users)
            {
                // Unusable entries are dropped one by one and the rest is kept; a user whose value
                // is no list gets an empty one.
                var read = (properties as List<object?> ?? []).OfType<OrderedDictionary<string, object?>>()
                    .Select(property => ServerContentFactory.FromDictionary(property, logger)).OfType<UserProperty>();
                contents[user] = [];
                foreach (var property in read)
                {
                    Put(contents[user], property);
                }
            }
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            logger.Error($"Error deserializing Brindle server contents: {exception.Message}. They are set aside as "
                + SafeFile.SetAside(path));
        }
    }

    private void Save()
    {
        // Has to match what ServerContentFactory reads. An entry loaded as "cms" is written in the
        // current form here.
        var users = new OrderedDictionary<string, object?>(contents.Select(user => KeyValuePair.Create(
            user.Key, (object?)user.Value.ConvertAll(property => new OrderedDictionary<string, object?>
            {
                ["type"] = UserProperty.Type,
                ["name"] = property.Name,
                ["value"] = property.Value,
            }))));
        try
        {
            SafeFile.Write(path, Encoding.UTF8.GetBytes(Json.Serialize(users)));
            logger.Info("Server contents saved to persistent storage");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The lists in memory stay as they are, and the next save writes all of them again.
            logger.Error("Server content list serialization failed: " + exception.Message);
        }
    }
}
