using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>How far the player has come in the tutorial.</summary>
public sealed class TutorialData : IDataPersistable
{
    private const string Key = "tutorial-data";

    public bool isComplete;

    /// <summary>Numbers of the completed steps, in the order in which the player completed them.</summary>
    public List<int> stepsCompleted = [];

    private readonly AdVisibilityBan _ban = new("tutorial");

    public bool IsTutorialCompleted() => isComplete;

    public bool IsStepCompleted(int stepNumber) => stepsCompleted.Contains(stepNumber);

    public void OnCompleteStep(int stepNumber)
    {
        if (IsStepCompleted(stepNumber))
        {
            return;
        }
        stepsCompleted.Add(stepNumber);
        isComplete |= stepNumber == TutorialSteps.Last;
        Save();
    }

    public void RemoveBans()
    {
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, _ban);
        AdVisibilityBanManager.RemoveBan(HVAdType.MediumRect, _ban);
    }

    public void Save() => RecordStore.Save(Key, this);

    public void Load()
    {
        if (RecordStore.Read<TutorialData>(Key, JsonForm.Member) is { } stored)
        {
            stepsCompleted = stored.stepsCompleted ?? [];
            isComplete = stored.isComplete;
        }
        if (!IsStepCompleted(TutorialSteps.Shuffle))
        {
            AdVisibilityBanManager.AddBan(HVAdType.Banner, _ban);
            AdVisibilityBanManager.AddBan(HVAdType.MediumRect, _ban);
        }
    }
}
