namespace Phone;

/// <summary>Opens the links that the app hands out.</summary>
public static class LinkOpener
{
    private const string MailStart = "mailto:";

    /// <summary>Shows what a browser or a mail program would open. Only http, https and mailto links are taken; false
    /// means that nothing was shown.</summary>
    public static bool Open(string? url)
    {
        var phone = Device.Current;
        phone.Calls.Add("LinkOpener", "Open", url);
        PhoneCard card;
        if (url is not null && url.StartsWith(MailStart, StringComparison.OrdinalIgnoreCase))
        {
            card = new PhoneCard(PhoneCardKind.Email, ReadMail(url[MailStart.Length..]));
        }
        else if (Uri.TryCreate(url, UriKind.Absolute, out var link) && link.Scheme is "http" or "https")
        {
            card = new PhoneCard(PhoneCardKind.WebPage, url!);
        }
        else
        {
            return false;
        }
        phone.Screen.Show(card);
        return true;
    }

    /// <summary>The recipient, the subject and the body of a mail link, as a person reads them.</summary>
    private static string ReadMail(string mail)
    {
        var parts = mail.Split('?', 2);
        var fields = parts.Skip(1).SelectMany(query => query.Split('&')).Select(field => field.Split('=', 2)[^1]);
        return string.Join("\n\n", fields.Prepend(parts[0]).Select(Uri.UnescapeDataString));
    }
}
