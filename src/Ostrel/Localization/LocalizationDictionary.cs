using Engine;

namespace Ostrel;

/// <summary>The texts of one language by key.</summary>
public sealed class LocalizationDictionary
{
    private StringStringDictionary? texts;

    public Language language;

    /// <summary>The file with the texts, which is read when the first one is wanted.</summary>
    public string? file;

    public StringStringDictionary data
    {
        get => texts ??= Read();
        set => texts = value;
    }

    public StringStringDictionary GetData() => data;

    public int GetKeyCount() => data.Count;

    public void Clear() => data.Clear();

    public bool TryGetValue(string key, out string? text)
    {
        text = data.TryGetValue(key, out var stored) ? FormatWildCards(stored) : null;
        return text is not null;
    }

    /// <summary>Finds the first key that has exactly this text, before wildcards are filled in.</summary>
    public bool TryGetKey(string text, out string? key)
    {
        key = data.FirstOrDefault(entry => entry.Value == text).Key;
        return key is not null;
    }

    public string FormatWildCards(string text)
    {
        if (string.IsNullOrEmpty(text) || LocalizationController.settings is not { } settings)
        {
            return text;
        }
        foreach (var (placeholder, replacement) in settings.wildcards)
        {
            text = text.Replace(placeholder, replacement, StringComparison.Ordinal);
        }
        return text;
    }

    public void AddJsonData(IReadOnlyDictionary<string, string> pairs, string fileName)
    {
        foreach (var (key, text) in pairs)
        {
            if (data.ContainsKey(key))
            {
                Game.Current.Log.Info(
                    $"Dictionary already contains key:{key}. Value for this key will be overwritten.");
            }
            data[key] = text;
        }
    }

    /// <summary>Without its file a language has no texts: English or the keys stand in, and the game goes on.</summary>
    private StringStringDictionary Read()
    {
        try
        {
            return file is null ? [] : Game.Current.Assets.Get<StringStringDictionary>(file);
        }
        catch (AssetException exception)
        {
            Game.Current.Log.Error($"There are no texts in {language}: {exception.Message}", exception);
            return [];
        }
    }

    /// <summary>Logs which texts of the English dictionary are missing here.</summary>
    public void Validate(LocalizationDictionary english)
    {
        var missing = english.data.Keys.Where(key => !data.ContainsKey(key)).ToArray();
        foreach (var key in missing)
        {
            Game.Current.Log.Info($"Key <b><color=#FFFC00>{key}</color></b> not found in <b>{language}</b> ");
        }
        if (missing.Length == 0)
        {
            Game.Current.Log.Info($"Every key present in English dictionary is present in <b>{language}</b> ");
        }
    }
}
