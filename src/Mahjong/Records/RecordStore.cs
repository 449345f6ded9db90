using System.Text.Json;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The game's records in the preferences, each as plain JSON. A damaged one is set aside and counts as
/// missing.</summary>
public static class RecordStore
{
    private static readonly DataCacheStoragePrefs _storage = new();
    private static readonly AppValue<bool> _isTakingOver = new();

    /// <summary>Whether what is stored has still to be taken over. Until then nothing may take its place: whoever writes a
    /// record fails.</summary>
    public static bool IsTakingOver
    {
        get => _isTakingOver.Value;
        set => _isTakingOver.Value = value;
    }

    /// <summary>The record of this name; none when it is missing or damaged.</summary>
    public static T? Read<T>(string key, JsonForm form) where T : class => _storage.ReadOrSetAside(
        key, text => form.Read<T>(text) ?? throw new JsonException("null is no record"));

    /// <summary>Takes over what is stored of a record and leaves the rest of it as it is.</summary>
    public static void Fill(string key, object record) => _storage.ReadOrSetAside(key, text =>
    {
        JsonForm.Member.Fill(record, text);
        return record;
    });

    /// <summary>Whether this record was damaged, and none has taken its place yet.</summary>
    public static bool IsSetAside(string key) => _storage.IsSetAside(key);

    public static void Write(string key, object record, JsonForm form)
    {
        RefuseWhileTakingOver();
        _storage.SetString(key, form.Write(record));
    }

    /// <summary>Writes a record that is so long that no frame should wait for its text. It must never change
    /// again.</summary>
    public static void WriteLater(string key, object record, JsonForm form)
    {
        RefuseWhileTakingOver();
        Game.Current.Preferences.SetText(key, () => form.Write(record));
    }

    /// <summary>Writes a record, and has it on the disk soon.</summary>
    public static void Save(string key, object record)
    {
        Write(key, record, JsonForm.Member);
        Game.Current.Preferences.FlushSoon();
    }

    private static void RefuseWhileTakingOver()
    {
        if (IsTakingOver)
        {
            throw new InvalidOperationException("The stored records have not been taken over yet");
        }
    }
}
