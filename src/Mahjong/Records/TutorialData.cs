using System.Text.Json.Serialization;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>How far the player has come in the tutorial.</summary>
public sealed class TutorialData : IDataPersistable
{
    public const string Key = "tutorial-data";

    public bool isComplete;

    /// <summary>Numbers of the completed steps, in the order in which the player completed them.</summary>
    [JsonRequired]
    public List<int> stepsCompleted = [];

    private readonly AdVisibilityBan _ban = new("tutorial");

    public bool IsTutorialCompleted() => isComplete;

    public bool IsStepCompleted(int stepNumber) => stepsCompleted.Contains(stepNumber);

    public bool HasLearnt(LessonTopic topic) => IsStepCompleted(Lessons.Get[topic].LastStep);

    /// <summary>Whether the player has come far enough for advertisements and offers of power-ups.</summary>
    public bool KnowsBasics() => IsStepCompleted(Lessons.Get.EndOfBasics.LastStep);

    public void OnCompleteStep(int stepNumber)
    {
        if (IsStepCompleted(stepNumber))
        {
            return;
        }
        stepsCompleted.Add(stepNumber);
        isComplete |= stepNumber == Lessons.Get.LastStep;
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
            stepsCompleted = stored.stepsCompleted;
            isComplete = stored.isComplete;
        }
        if (!KnowsBasics())
        {
            AdVisibilityBanManager.AddBan(HVAdType.Banner, _ban);
            AdVisibilityBanManager.AddBan(HVAdType.MediumRect, _ban);
        }
    }
}
