/*
 * Checks FileCache, which keeps files in tmp/OstrelCache beside an index.json of names and dates,
 * and WebResources, which fills that cache from downloads; the digest helpers are checked at the
 * end. A TestGame has to run first, as its data folder holds the cache. Start then creates a cache
 * with a fixed clock, and StartWeb puts WebResources on top of it with HttpStub as the network.
 * Many tests read or plant files in the folder directly, to compare the disk with what the cache
 * says.
 */
using System.Net;
using System.Text.Json;
using Engine;
using Ostrel;
using Phone;
using SkiaSharp;

namespace OstrelTests;

public class FileCacheTests
{
    private static readonly byte[] Content = [1, 2, 3];

    /// <summary>
    /// The clock stands still at the given time, so age is set by starting another cache with a
    /// later time. Each call creates a new instance, which reads the index again.
    /// </summary>
    private static FileCache Start(DateTime? now = null)
    {
        var cache = FileCache.CreateInstance();
        cache.Initialize(new TimeProviderMock { NowLocal = now ?? new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc) });
        return cache;
    }

    private static string FolderOf(TestGame game) => Path.Combine(game.DataFolder, "tmp", "OstrelCache");

    [Fact]
    public void Entries_are_served_until_the_start_after_their_seventh_day()
    {
        using var game = new TestGame();
        var written = new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        var cache = Start(written);
        Assert.True(cache.IsExpired("a/b.png"));
        Assert.True(cache.Put("a/b.png", [9]));
        // Writing the same name again replaces the content and leaves one entry in the index.
        Assert.True(cache.Put("a/b.png", Content));
        Assert.False(cache.IsExpired("a/b.png"));
        Assert.Equal(Content, cache.Get("a/b.png"));
        Assert.Equal($$"""{"Items":[{"File":"a/b.png","LastModifiedDate":{{written.ToBinary()}}}]}""",
            File.ReadAllText(Path.Combine(FolderOf(game), "index.json")));

        game.Restart();
        // Seven days are 604800 seconds: one second less is still served, while exactly that age
        // is expired, and the start removes the file too.
        Assert.Equal(Content, Start(written.AddSeconds(604799)).Get("a/b.png"));

        game.Restart();
        Assert.Null(Start(written.AddSeconds(604800)).Get("a/b.png"));
        Assert.False(File.Exists(Path.Combine(FolderOf(game), "a", "b.png")));
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("a/../../outside")]
    [InlineData("/outside")]
    [InlineData("index.json")]
    [InlineData("a\0")]
    [InlineData("")]
    public void No_name_leads_out_of_the_folder_whether_it_is_given_or_read(string name)
    {
        using var game = new TestGame();
        // Tries the name both ways: as an entry already in the index, which must be dropped on
        // reading, and as an argument to Put and Get.
        var index = new FileCache.IndexData { Items = { new FileCache.Item { File = name } } };
        var victim = Path.Combine(FolderOf(game), name);
        // This case gets a real file outside the cache folder, directly beside it, to prove below
        // that neither reading the index nor Clear touches it.
        if (name is "../outside")
        {
            SafeFile.Write(victim, Content);
        }
        SafeFile.Write(Path.Combine(FolderOf(game), "index.json"),
            System.Text.Encoding.UTF8.GetBytes(JsonForm.Field.Write(index)));
        var cache = Start();
        Assert.Empty(cache.Items);
        Assert.False(cache.Put(name, [0]));
        Assert.Single(game.Errors);
        Assert.Null(cache.Get(name));
        cache.Clear();
        Assert.True(name is not "../outside" || File.ReadAllBytes(victim).Length == Content.Length);
    }

    /// <summary>
    /// The first text is cut off and fails as JSON. The second is valid JSON, but its date holds
    /// more ticks than a DateTime can, which gives the ArgumentException.
    /// </summary>
    [Theory]
    [InlineData("{\"Items\":[")]
    [InlineData("{\"Items\":[{\"File\":\"a\",\"LastModifiedDate\":4611686018427387903}]}")]
    public void An_unreadable_index_fails_one_start_and_no_other(string text)
    {
        using var game = new TestGame();
        var path = Path.Combine(FolderOf(game), "index.json");
        SafeFile.Write(path, System.Text.Encoding.UTF8.GetBytes(text));
        Assert.True(Record.Exception(() => Start()) is JsonException or ArgumentException);
        // The bad index is set aside unchanged under another name, so the next Start finds none
        // and begins with an empty cache.
        Assert.Equal(text, File.ReadAllText(path + ".damaged"));
        Assert.True(Start().Put("a", Content));
    }

    [Fact]
    public void An_index_that_is_a_link_to_nowhere_fails_no_start()
    {
        using var game = new TestGame();
        var path = Path.Combine(FolderOf(game), "index.json");
        Directory.CreateDirectory(FolderOf(game));
        // The link points to itself, so it can never be resolved to a file; the start must log one
        // error and carry on.
        File.CreateSymbolicLink(path, path);
        Assert.True(Start().Put("a", Content));
        Assert.Single(game.Errors);
    }

    /// <summary>
    /// Replaces the connection before WebResources is initialised, so that its requests are
    /// answered by the given function.
    /// </summary>
    private static WebResources StartWeb(Func<string, (HttpStatusCode, byte[])> answer)
    {
        Device.Current.Network.OpenConnection = () => new HttpStub(answer);
        var web = WebResources.CreateInstance();
        web.Initialize(Start());
        return web;
    }

    /// <summary>
    /// A routine whose one step is to wait for the loader; the tests start it to play the part of
    /// somebody waiting.
    /// </summary>
    private static IEnumerator<Wait?> WaitFor(WebResourceLoader loader)
    {
        yield return loader.UntilFinished;
    }

    [Fact]
    public void A_download_is_kept_once_somebody_has_waited_for_it()
    {
        using var game = new TestGame();
        // A real encoded picture of 4 by 2 pixels, since CreateSprite has to decode it and report
        // that size.
        var picture = SKImage.Create(new SKImageInfo(4, 2)).Encode().ToArray();
        var requests = 0;
        var web = StartWeb(_ =>
        {
            requests++;
            return (HttpStatusCode.OK, picture);
        });
        const string url = "http://localhost/a/b.png";
        var download = web.LoadFromCacheOrDownload(url);
        // A second passes with nobody waiting, and nothing is stored; the routine started next is
        // what brings the download to its end.
        game.Run(1);
        Assert.False(web.HasInCache(url));
        Assert.Null(web.GetFilePathInCache(url));

        game.Game.Routines.Start(null, WaitFor(download));
        game.RunUntil(() => download.Finished);
        Assert.Equal(picture, File.ReadAllBytes(web.GetFilePathInCache(url)!));
        // Served from disk: the loader is finished at once, and the count of requests stays at 1.
        var cached = web.LoadFromCacheOrDownload(url);
        Assert.True(cached is { Finished: true, Success: true });
        Assert.Equal((4, 2), cached.CreateSprite() is { } sprite ? (sprite.Size.X, sprite.Size.Y) : default);
        Assert.Equal(1, requests);

        // The file vanishes behind the cache's back, so the next load must notice and ask the
        // network again.
        File.Delete(web.GetFilePathInCache(url)!);
        web.LoadFromCacheOrDownload(url);
        Assert.Equal(2, requests);
    }

    [Fact]
    public void An_error_page_is_never_kept()
    {
        using var game = new TestGame();
        var web = StartWeb(_ => (HttpStatusCode.NotFound, "gone"u8.ToArray()));
        var download = web.DownloadAndCache("http://localhost/b");
        game.Game.Routines.Start(null, WaitFor(download));
        game.RunUntil(() => download.Finished);
        Assert.True(download.Fail);
        Assert.Null(download.CreateTexture2D());
        Assert.False(web.HasInCache("http://localhost/b"));
        // The body of the failed answer goes into the error text, but not into the cache.
        Assert.Equal("WebResourceDownloader: 404 Not Found\nText: gone", Assert.Single(game.Errors).Text);
    }

    /// <summary>
    /// The name is 32 hex digits followed by whatever starts at the last dot of the last path
    /// segment. A dot in a folder does not count, a dot at the very end gives nothing, and a query
    /// stays attached.
    /// </summary>
    [Theory]
    [InlineData("http://localhost/a/b.png", ".png")]
    [InlineData("http://localhost/a.b/c", "")]
    [InlineData("http://localhost/a.", "")]
    [InlineData("http://localhost/a.png?v=2", ".png?v=2")]
    public void A_files_name_comes_from_its_whole_address(string url, string extension)
    {
        var name = WebResources.ConvertToFileName(url);
        Assert.Matches("^[0-9a-f]{32}$", name[..32]);
        Assert.Equal(extension, name[32..]);
    }

    [Fact]
    public void Digests_are_the_common_ones()
    {
        // Compares with the commonly known check values of MD5 and CRC-32, so that a home-made
        // variant would fail.
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", MD5.Hash("abc"));
        Assert.Equal(
            ("352441c2", "cbf43926"), (Crc32Helper.ComputeHexHash("abc"), Crc32Helper.ComputeHexHash("123456789")));
        // Blanks around the hex digits are accepted.
        Assert.Equal(0x352441c2u, Crc32Helper.ParseUint(" 352441c2 "));
    }
}
