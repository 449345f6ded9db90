namespace Ostrel;

/// <summary>Files from the web by their addresses. A download finishes only when someone waits for it.</summary>
public interface IWebResources
{
    WebResourceLoader LoadFromCacheOrDownload(string url);

    /// <summary>Finished at once, without content when the file is not in the cache.</summary>
    WebResourceLoader LoadFromCache(string url);

    /// <summary>Keeps nothing.</summary>
    WebResourceDownloader Download(string url);

    WebResourceDownloader DownloadAndCache(string url);

    /// <summary>Null for a file that is not in the cache.</summary>
    string? GetFilePathInCache(string url);
}

/// <summary>Files from the web, pictures mostly, kept in a <see cref="IFileCache"/>.</summary>
public sealed class WebResources : Module<WebResources>, IWebResources
{
    private IFileCache cache = null!;

    public void Initialize(IFileCache fileCache) => cache = fileCache;

    public WebResourceLoader LoadFromCacheOrDownload(string url) =>
        cache.Get(ConvertToFileName(url)) is { Length: > 0 } content
            ? new WebResourceLoader(content)
            : DownloadAndCache(url);

    public WebResourceLoader LoadFromCache(string url) => new(cache.Get(ConvertToFileName(url)));

    public WebResourceDownloader Download(string url) => new(url);

    public WebResourceDownloader DownloadAndCache(string url)
    {
        var download = Download(url);
        download.OnFinish += () =>
        {
            if (download.Success)
            {
                cache.Put(ConvertToFileName(url), download.Content!);
            }
        };
        return download;
    }

    public bool HasInCache(string url) => cache.Exist(ConvertToFileName(url));

    public string? GetFilePathInCache(string url) =>
        HasInCache(url) ? cache.GetFilePath(ConvertToFileName(url)) : null;

    /// <summary>A name that only this address has, with the address's extension.</summary>
    public static string ConvertToFileName(string url)
    {
        var lastPart = url[(url.LastIndexOf('/') + 1)..];
        var point = lastPart.LastIndexOf('.');
        return MD5.Hash(url) + (point >= 0 && point < lastPart.Length - 1 ? lastPart[point..] : "");
    }
}
