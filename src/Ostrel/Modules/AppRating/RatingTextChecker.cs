using System.Text.RegularExpressions;

namespace Ostrel;

/// <summary>Finds out whether a review is about advertisements.</summary>
public static class RatingTextChecker
{
    /// <summary>Players misspell them, and may leave out the last letter.</summary>
    private static readonly string[] adPaternsToCheck =
    [
        "ads", "adz", "advertisements", "advertisement", "advert", "adverts", "add", "adds", "ad", "adv", "adverstising",
        "advertising", "advertize", "advertise", "advrts", "advertisment", "adverticement", "διαφήμιση", "διαφημίσεις",
        "διαφημιστικός", "διαφημίζω", "διαφημηση", "διαφημισεις", "διαφημιστικος", "διαφημιζω", "annonce", "Anzeige",
        "annuncio", "anuncios", "anúncio", "ilan", "iklan", "annonces", "Anzeigen", "annunci", "publicité", "Werbung",
        "pubblicità", "publicidad", "publicidade", "reklam", "periklanan", "publiciser", "werben", "públicitar",
        "anunciar", "reklamlar", "mengiklankan", "anonce", "Anziege", "aviso", "reklamcılık", "iklan2", "anonces",
        "Anziegen", "anuncii", "reklam yapmak", "publicite", "Werbunng", "pubblicita", "reklamcilik", "publicizer",
        "pubblicizare",
    ];

    /// <summary>All in capitals: they are the same on a Turkish device, and Greek has two small letters for one.</summary>
    private static readonly Regex AdWords = new(
        $@"\b(?:{string.Join('|', adPaternsToCheck.Select(word => word.ToUpperInvariant() + "?"))})\b");

    public static bool CheckText(string text) => AdWords.IsMatch(text.ToUpperInvariant());
}
