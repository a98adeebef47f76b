using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Expeditions.Screens;

/// <summary>The content of the panel: the journey's goal and price, and what can be found or has been found.</summary>
public sealed partial class UIExpeditionPopup
{
    const string DoneColour = "#3F9E2E";

    public required Label label;
    public required Label expeditionLevel;
    public required Label targetText;
    public required Label resourceText;
    public required Label requiredEnergyText;
    public required Image icon;

    /// <summary>Bar that shows how many steps of the journey are done.</summary>
    public required SceneObject progressBar;
    public required Image slider;
    public required Label questsCompleteText;

    /// <summary>Grid of the items that can be found or have been found.</summary>
    public required UIResourceSlots resourceSlots;

    /// <summary>Shown while nothing has been found.</summary>
    public required SceneObject noFinds;
    public Vector2 enterGridSettings;
    public Vector2 exitGridSettings;

    /// <summary>All items that can be found anywhere, from the most common to the rarest.</summary>
    public required CommonItem[] finds;

    /// <summary>The coin, listed before everything else that has been found.</summary>
    public required CommonItem coin;

    /// <summary>Number of items that fit on the panel before a journey.</summary>
    public int mostToFind = int.MaxValue;

    /// <summary>Number of items that fit on the panel during a journey.</summary>
    public int mostFound = int.MaxValue;

    void UpdateText()
    {
        var goal = data.CurrentGoal;
        icon.sprite = goal.Icon;
        label.text = Translate(data.expeditionLocalizationKey, data.expeditionName).ToUpperInvariant();
        expeditionLevel.text = Translate("expedition_popup_expedition_level", $"Journey {data.DisplayLevel}");
        requiredEnergyText.text = data.energyRequired.ToString(CultureInfo.InvariantCulture);
        resourceText.text = form == TypeScreen.Enter
            ? Translate("expedition_popup_can_find", "You can find:")
            : Translate("expedition_popup_found", "You found:");
        string done = Translate("expedition_popup_target_complete", "done");
        targetText.text = form == TypeScreen.Complete
            ? $"{Translate("expedition_popup_target", "Goal:")} <color={DoneColour}>{done}</color>"
            : Translate(goal.GoalNameLocalizationKey, goal.GoalName);
    }

    void UpdateQuests()
    {
        var goal = Visit.GoalData;
        progressBar.SetActive(data.EventName != "" && data.showsSteps);
        slider.fillAmount = goal switch
        {
            // A reached goal fills the bar even if some steps are still open.
            { IsComplete: true } => 1,
            { questsCount: 0 } => 0,
            _ => (float)goal.questsCompleteCount / goal.questsCount,
        };
        questsCompleteText.text = Numbers.Share(slider.fillAmount);
    }

    void UpdateSlots()
    {
        bool isEntering = form == TypeScreen.Enter;
        List<UIResourceSlot.UIResourceSlotInfo> found = [];
        List<UIResourceSlot.UIResourceSlotInfo> coins = [];
        // Loot on the ground comes home with the hero, too, unless the place stays as he leaves it.
        InventoryCollection loot = isEntering || data.IsSearch ? [] : Player_PickUpTrigger.FindLoot();
        if (!isEntering)
            List(coin, coins);
        foreach (var item in isEntering ? Visit.ResourcesData.AvailableResources : [.. finds])
            List(item, found);
        if (!isEntering)
            found.AddRange(Array.ConvertAll(data.Finds, static one => new UIResourceSlot.UIResourceSlotInfo
            {
                key = one.GoalNameLocalizationKey, icon = one.Icon, disableCountLabel = true,
            }));
        noFinds.SetActive(coins.Count + found.Count == 0);
        if (noFinds.ActiveSelf)
            resourceText.text = Translate("expedition_popup_nothing", "Nothing found yet");
        // If there isn't enough room, the first items go, because the last ones are the rarest.
        if (coins.Count + found.Count - (isEntering ? mostToFind : mostFound) is > 0 and var tooMany)
            found.RemoveRange(0, tooMany);
        resourceSlots.UpdateSlots([.. coins, .. found], isEntering ? enterGridSettings : exitGridSettings,
            needClear: true);

        void List(CommonItem item, List<UIResourceSlot.UIResourceSlotInfo> list)
        {
            int count =
                Visit.ResourcesData.CollectedResourcesData.GetElementsCount(item) + loot.GetElementsCount(item);
            if (isEntering || count > 0)
                list.Add(new()
                {
                    key = item.name, icon = item.icon, count = count, disableCountLabel = isEntering, item = item
                });
        }
    }

    static string Translate(string key, string english) =>
        key == "" ? english : LocalizationConfig.GetLocalizationFromKey(key, english);
}
