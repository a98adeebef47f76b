using System;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Panel;

/// <summary>Notes the present step, as the panel shows it, so that it can go on in another scene. It sits beside the
/// quest line.</summary>
public sealed class QuestInfoSaver : Component
{
    public sealed class QuestSaveData
    {
        public string ConditionInfoSerialized = "";
        public string QuestInfoSerialized = "";
    }

    internal const string SaveKey = "quest_info_save";

    ValidatorsSequence sequence = null!;
    UIQuestInfo? questInfo;

    /// <summary>Steps that stay where they are.</summary>
    public ConditionValidator[] exludeQuests = [];

    protected override void OnCreate()
    {
        (sequence, questInfo) = (Get<ValidatorsSequence>()!, UIManager.GetModule<UIQuestInfo>());
        questInfo?.OnQuestInfoUpdate += OnQuestInfoUpdate;
    }

    protected override void OnDisable() => OnQuestInfoUpdate();

    public void OnQuestInfoUpdate()
    {
        if (questInfo is null || sequence.validators.Count == 0)
            return;
        var step = sequence.lastActivatedQuest;
        SaveServicePrefs.SetString(SaveKey,
            Array.IndexOf(exludeQuests, step) >= 0 ? "" : RecordJson.Write(new QuestSaveData
            {
                ConditionInfoSerialized = step.ExportConditions(out string? conditions) ? conditions! : "",
                QuestInfoSerialized = RecordJson.Write(questInfo.GetQuestSerializedInfo()),
            }));
    }
}
