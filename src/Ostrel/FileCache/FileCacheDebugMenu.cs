/*
 * Shows the file cache's entries with their remaining lifetime and offers to clear them. The cache
 * is looked up anew at each press and each time the text is made, because the singleton may not
 * exist yet.
 */
using System.Text;
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class FileCacheDebugMenu : DebugMenuPage
{
    public override string PageTitle => "File Cache";

    protected override void AddRows()
    {
        AddButton("Clear", () => FileCache.Instance?.Clear());
        AddButton("Delete Expired Items", () => FileCache.Instance?.DeleteExpiredItems());
        AddLongText("", GetContent);
    }

    private static string GetContent()
    {
        if (FileCache.Instance is not { } cache)
        {
            return "FileCache is NULL".ToYellow();
        }
        if (!cache.Ready)
        {
            return "FileCache is NOT Ready".ToYellow();
        }
        var text = new StringBuilder().AppendValue("Items ", cache.Items.Count).AppendLine();
        foreach (var item in cache.Items)
        {
            // Rounding up keeps the label in step with the cache's own test: 0.2 seconds left
            // shows 1, while -0.5 becomes 0 and reads as expired.
            var seconds = Math.Ceiling(cache.GetExpiresIn(item).TotalSeconds);
            text.AppendValue("File", item.File).AppendDate("Last Modified Date", item.LastModifiedDate)
                .AppendLine($"Expires in {(seconds > 0 ? $"{seconds}".ToWhite() : "EXPIRED".ToRed()).Bold()} seconds")
                .AppendLine();
        }
        return text.ToString();
    }
}
