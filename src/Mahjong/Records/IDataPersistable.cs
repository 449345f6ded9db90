namespace Mahjong;

/// <summary>Something that keeps itself in the preferences.</summary>
public interface IDataPersistable
{
    void Save();

    void Load();
}
