/*
 * Takes the iOS provider through one long story against the simulated keychain: converting the old
 * JSON, saving fifty times in a row and meeting a damaged copy. The platform has to be set before
 * the factory is asked, as it decides which provider is made. The steps share one keychain, so
 * their order counts.
 */
using Ostrel.CloudSave;
using Phone;

namespace OstrelTests.CloudSave;

public class IosRemoteDataProviderTests
{
    [Fact]
    public void The_copy_in_the_keychain_is_converted_saved_in_order_and_left_alone_when_damaged()
    {
        using var game = new TestGame();
        StoredClasses.Allow(new SmallConverter().GetAllVersionTypes());
        Device.Current.Settings.Platform = Platform.Ios;
        var reports = new List<string>();
        var provider = RemoteDataProviderFactory.Create(new SmallSerializer());
        provider.OnExceptionRaised += (_, text) => reports.Add(text);
        provider.Initialize(null);
        Assert.True(provider.IsInitialized);

        Keychain.SaveStringToICloud("keychain_data", """{"Progress1":{"$type":"Small.Progress1","level":"7"}}""");
        Assert.Equal("7", ((Progress1)Read()["Progress1"]!).level);
        Assert.Equal(
            (true, false), (Keychain.HasInICloud("keychain_byte_data"), Keychain.HasInICloud("keychain_data")));

        var dictionary = new CloudDataDictionary();
        for (var i = 0; i < 50; i++)
        {
            dictionary["number"] = i;
            provider.SaveData(dictionary);
        }
        dictionary.Clear();
        // Missing or earlier values do not match 49, so the wait goes on until the last saving has
        // landed. Otherwise a late one could replace the damaged text written next.
        game.RunUntil(() => Read().GetValueOrDefault("number") is 49);

        Keychain.SaveStringToICloud("keychain_byte_data", "damaged");
        // IsUnreadable tells damage from an empty cloud, and the event hands over the raw text.
        Assert.True(Read().IsUnreadable);
        Assert.Equal(["damaged"], reports);
        Assert.Single(game.Errors);

        CloudDataDictionary Read()
        {
            CloudDataDictionary? read = null;
            provider.GetData(found => read = found);
            game.RunUntil(() => read is not null);
            return read!;
        }
    }
}
