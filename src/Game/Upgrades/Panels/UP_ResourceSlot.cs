using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>A line on a price board: an item, such as "12/20", or a condition.</summary>
public sealed class UP_ResourceSlot : Component
{
    Vector3? fullScale;

    public required Image icon;
    public required Label label;
    public Label? tooltipText;
    public Label? labelText;
    public SceneObject? countPanel;

    /// <summary>Leads the player to a missing item or an unmet condition. Hidden if there is nothing to lead
    /// to.</summary>
    public SceneObject? searchButton;
    public bool disableCountPanel;
    public Colour enableColor = Colour.White;
    public Colour disableColor = Colour.White;

    public SMHType CustomSMH { get; private set; }

    /// <summary>What the search button shows the player: an item or a panel. Null if there is neither.</summary>
    public object? LinkObject { get; private set; }
    public bool IsDone { get; private set; }

    /// <summary>Number of pieces on the price, or the level that a condition asks for.</summary>
    public int Needed { get; private set; }

    /// <summary>Answers a press on a locked button: presses the first visible search button among the lines, or shakes
    /// the locked button if there is none.</summary>
    public static void Search(List<UP_ResourceSlot> slots, Button pressed)
    {
        if (slots.Find(static slot => slot.searchButton is { IsActive: true }) is { } missing)
            missing.searchButton!.GetInChildren<Button>()!.Click();
        else
            pressed.Get<Refusal>()?.Show();
    }

    /// <summary>Fills the line. Without <paramref name="hasCount"/> the need isn't met. If
    /// <paramref name="recipeCount"/> is −1, no number is shown.</summary>
    public void UpdateSlot(Sprite? icon, string nameValue, int recipeCount, object? linkObject,
        bool showHasItems = false, int? hasCount = null,
        string addString = "", SMHType customSMH = SMHType.None,
        string tooltipText = "", IUP_Condition? condition = null)
    {
        fullScale ??= transform.LocalScale;
        if (disableCountPanel)
            DisableCountPanel();
        CustomSMH = customSMH;
        LinkObject = linkObject;
        Needed = Math.Max(1, recipeCount);
        this.icon.sprite = icon;
        this.icon.sceneObject.SetActive(icon is not null);
        if (condition is CustomCondition { key: not "" } told)
            addString = LocalizationConfig.GetLocalizationFromKey(told.key, addString, label);
        string need = addString + (recipeCount == -1 ? "" : recipeCount.ToString(CultureInfo.InvariantCulture));
        label.text = showHasItems ? $"{hasCount ?? 0}/{need}" : need;
        if (condition is { localizationKey: not "" })
            label.text = LocalizationConfig.GetLocalizationFromKey(condition.localizationKey, label.text, label);
        if (label.text == "")
            DisableCountPanel();
        else
            EnableCountPanel();
        if (labelText is not null && nameValue != "")
            labelText.text = nameValue;
        IsDone = hasCount >= recipeCount;
        label.colour = IsDone ? enableColor : disableColor;
        searchButton?.SetActive(!IsDone && CanBeShown);
        if (this.tooltipText is not { } tooltip)
            return;
        tooltip.text = tooltipText;
        tooltip.sceneObject.SetActive(tooltipText != "");
    }

    bool CanBeShown => LinkObject switch
    {
        null => CustomSMH != SMHType.None && Player_FindResources.GetCustomSMH(CustomSMH, null) is not null,
        InventoryElement item => Player_FindResources.IsKnown(item),
        _ => true,
    };

    public void DisableCountPanel() => SetCountPanel(false);
    public void EnableCountPanel() => SetCountPanel(true);

    /// <summary>Lets the line bounce, such as when a piece of the payment has arrived.</summary>
    public void BounceAnimation()
    {
        var full = fullScale ?? Vector3.One;
        Tweening.KillOf(transform);
        transform.LocalScale = Vector3.One;
        transform.TweenScale(full * 1.1f, 0.2f).SetEase(Ease.OutBack);
        transform.TweenScale(full, 0.1f).SetEase(Ease.Linear).SetDelay(0.2f);
        Tweening.KillOf(icon);
        icon.colour = icon.colour.WithAlpha(1);
        icon.TweenAlpha(0.5f, 0.2f).SetEase(Ease.OutBack);
        icon.TweenAlpha(1, 0.1f).SetEase(Ease.OutBack).SetDelay(0.2f);
    }

    void SetCountPanel(bool isSeen)
    {
        if (countPanel is null)
            return;
        countPanel.SetActive(isSeen);
        disableCountPanel = !isSeen;
    }
}
