using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Quests.Panel;

/// <summary>Shows the tool and the level that the current step needs, in red until the hero has it.</summary>
public sealed class UIEquipRequirementSlot : Component
{
    const string LevelKey = "lvl";

    /// <summary>A light red, readable on the panel's plum background.</summary>
    static readonly Colour lacking = Colour.Hex("#FF9B85");

    QuestEquipRequirement? currentRequire;

    public required UIQuestInfo questInfo;

    /// <summary>Holds the slot's icon and text. Switched off if the step needs no tool.</summary>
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

    /// <summary>Shows the player where to get the tool. Returns false if he has it already or no source is
    /// known.</summary>
    public bool Find() =>
        currentRequire is { IsComplete: false } needed && DiNodeExternal.Get<Player_FindResources>()
            ?.FindAndFocusResource(needed.Item, missing: () => needed.IsComplete ? 0 : 1) == true;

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
