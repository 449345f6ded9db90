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
