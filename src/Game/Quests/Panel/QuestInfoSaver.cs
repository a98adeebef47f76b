using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Panel;

/// <summary>Saves the current step as the panel shows it, so that it can continue in another scene. Belongs on the
/// quest line's object.</summary>
public sealed class QuestInfoSaver : Component
{
    public sealed class QuestSaveData
    {
        public string ConditionInfoSerialized = "";
        public string QuestInfoSerialized = "";
    }

    internal const string SaveKey = "quest_info_save";

    UIQuestInfo? questInfo;

    /// <summary>Steps that don't continue in other scenes.</summary>
    public ConditionValidator[] exludeQuests = [];

    ValidatorsSequence Sequence => field ??= Get<ValidatorsSequence>()!;

    protected override void OnCreate()
    {
        questInfo = UIManager.GetModule<UIQuestInfo>();
        questInfo?.OnQuestInfoUpdate += OnQuestInfoUpdate;
    }

    protected override void OnDisable() => OnQuestInfoUpdate();

    public void OnQuestInfoUpdate()
    {
        if (questInfo is null || Sequence.validators.Count == 0)
            return;
        var step = Sequence.lastActivatedQuest;
        SaveServicePrefs.SetString(SaveKey,
            Array.IndexOf(exludeQuests, step) >= 0 ? "" : RecordJson.Write(new QuestSaveData
            {
                ConditionInfoSerialized = step.ExportConditions(out string? conditions) ? conditions! : "",
                QuestInfoSerialized = RecordJson.Write(questInfo.GetQuestSerializedInfo()),
            }));
    }
}
