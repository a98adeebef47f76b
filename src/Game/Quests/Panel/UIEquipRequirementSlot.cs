using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Quests.Panel;

/// <summary>The tool that the step on the quest panel needs, and its level: red until the hero has it.</summary>
public sealed class UIEquipRequirementSlot : Component
{
    const string LevelKey = "lvl";

    /// <summary>Red that can be read on plum.</summary>
    static readonly Colour lacking = Colour.Hex("#FF9B85");

    QuestEquipRequirement? currentRequire;

    public required UIQuestInfo questInfo;

    /// <summary>Holds the slot; off without such a need.</summary>
    public required CanvasGroup canvasGroup;
    public required Image icon;
    public required Label lvlRequiredText;

    protected override void OnCreate()
    {
        questInfo.OnShow += Open;
        questInfo.onScreenClose += Close;
    }

    protected override void OnDestroy()
    {
        Forget();
        questInfo.OnShow -= Open;
        questInfo.onScreenClose -= Close;
    }

    /// <summary>Leads the player to where the tool is to be had; false when he has it, or nobody knows.</summary>
    public bool Find() =>
        currentRequire is { IsComplete: false, Item: var tool } && DiNodeExternal.Get<Player_FindResources>()
            ?.FindAndFocusResource(tool) == true;

    void Open()
    {
        if (questInfo.Requirements.Find(static one => one is QuestEquipRequirement) is not QuestEquipRequirement needed)
            return;
        currentRequire = needed;
        string text = "lvl " + needed.NeededLevel.ToString(CultureInfo.InvariantCulture);
        lvlRequiredText.text = LocalizationConfig.GetLocalizationFromKey(LevelKey, text, lvlRequiredText);
        lvlRequiredText.colour = lacking;
        icon.sprite = needed.Item!.GetIcon(needed.NeededLevel - 1);
        canvasGroup.sceneObject.SetActive(true);
        if (needed.IsComplete)
            ShowPassed();
        else
            needed.OnRequirementPassed += ShowPassed;
    }

    void ShowPassed()
    {
        lvlRequiredText.transform.Bounce(1.1f, 1, 0.35f, Ease.OutSine, Ease.InSine);
        lvlRequiredText.TweenColour(Colour.White, 0.25f);
    }

    void Close()
    {
        Forget();
        canvasGroup.sceneObject.SetActive(false);
    }

    void Forget()
    {
        currentRequire?.OnRequirementPassed -= ShowPassed;
        currentRequire = null;
    }
}
