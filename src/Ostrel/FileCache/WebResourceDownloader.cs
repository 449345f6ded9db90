/*
 * Starts an HTTP request on construction and hands over its outcome later, when a waiting routine
 * polls CheckFinished through UntilFinished. Request turns failures into an error text instead of
 * throwing, so the outcome travels as a pair of body and error.
 */
using System.Text;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>A running download. It finishes in the routine that waits for it, never by itself.</summary>
public sealed class WebResourceDownloader : WebResourceLoader
{
    private readonly HttpClient client = Device.Current.Network.CreateClient();
    private readonly Task<(byte[] Body, string? Error)> request;

    public WebResourceDownloader(string url) => request = Request(url);

    public event Action? OnFinish;

    public override void Dispose()
    {
        // Disposing the client cancels a request still under way; Request then reports that as an
        // error.
        client.Dispose();
        base.Dispose();
    }

    protected override bool CheckFinished()
    {
        if (!Finished && request.IsCompleted)
        {
            // Result neither blocks nor throws here: the task is complete, and Request catches its
            // exceptions.
            var (body, error) = request.Result;
            Finish(error is null ? body : null);
            if (error is not null)
            {
                Debug.LogError("WebResourceDownloader: " + error
                    + (body.Length > 0 ? "\nText: " + Encoding.UTF8.GetString(body) : ""));
            }
            // Raised after Finish, because listeners such as the one in
            // WebResources.DownloadAndCache read Success and Content.
            Game.Current.Log.Guard(OnFinish);
        }
        return Finished;
    }

    private async Task<(byte[] Body, string? Error)> Request(string url)
    {
        try
        {
            using var response = await client.GetAsync(url);
            var body = await response.Content.ReadAsByteArrayAsync();
            return (body, response.IsSuccessStatusCode ? null : $"{(int)response.StatusCode} {response.ReasonPhrase}");
        }
        catch (Exception exception)
        {
            return ([], exception.Message);
        }
        finally
        {
            client.Dispose();
        }
    }
}
