namespace Ostrel.CloudSave;

/// <summary>The copy on the device.</summary>
public interface ILocalDataProvider
{
    /// <summary>The copy; an empty one when there is none that can be read.</summary>
    CloudDataDictionary GetData();

    void SaveData(CloudDataDictionary dictionary);

    void ClearData();
}
