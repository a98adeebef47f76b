/*
 * Draws the row of one upgrade and tells whether the player can pay for it; the level and the
 * money are changed elsewhere. SetCurrentUpgrade must come first, since the price, the level and
 * the texts are read from that upgrade. UIUpgrades then calls UpdateAvailability while there is a
 * next level and SetSlotMax when there is none. Whether the pay button is open is kept in
 * adButtonAccessController, from which UnlockPayButton and ShowCurrency read it back.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Spare.Interface.Upgrades;

/// <summary>Shows one upgrade of a list: its level, what the next level brings, and two buttons to get it.</summary>
public sealed class UIUpgradeSlot : Component
{
    static readonly Colour tooExpensive = new(0.43f, 0.43f, 0.77f, 1);

    Upgrade shown = null!;
    bool isLocked;
    /// <summary>
    /// Tells which icons are in place. It starts as false, so the scene must begin with the icons
    /// of a currency other than HardCurrency, or the first switch is left out.
    /// </summary>
    bool showSecondaryCurrency;

    public required CanvasGroup canvasGroup;

    /// <summary>The button that pays for the upgrade.</summary>
    public required PerfectButtonAnimation normalButton;
    /// <summary>The button that gives the upgrade for watching a video.</summary>
    public required PerfectButtonAnimation adButton;

    /// <summary>Locks the pay button. Its second picture is the icon of the currency.</summary>
    public required ButtonAccessController adButtonAccessController;
    public required RectTransform normalGroup;
    public required RectTransform adGroup;
    public required RectTransform maxPanel;
    public required RectTransform levelPanel;
    public required RectTransform lockedPanel;
    public required RectTransform unlockedPanel;
    public required Label upgradePrice;
    public required Label levelText;
    public required Label lockedText;
    public required Image moneyIcon;
    public Label? description;
    public ParticleEffect? levelUpFX;

    /// <summary>Changes the currency's icon together with the price. Needed if some levels cost another
    /// currency.</summary>
    public bool setCurrencyIcons;

    public void SetCurrentUpgrade(Upgrade upgrade) => shown = upgrade;
    public void SetInteractive(bool active) => canvasGroup.SetLocked(!active);

    /// <summary>
    /// The last level is ruled out before the price is asked for. A balance equal to the price is
    /// enough.
    /// </summary>
    public bool IsUpgradeAvailable(ICurrencyVallet currency) => !isLocked && !shown.IsMaxLevelReached()
        && shown.GetCurrentUpgradePrice() <= currency.GetMoneys(moneyType: shown.GetCurrentGradeCurrency());

    public void SetSlotMax()
    {
        // No method of this class turns these groups back, so a slot that was set to its maximum
        // keeps that look.
        maxPanel.sceneObject.SetActive(true);
        normalGroup.sceneObject.SetActive(false);
        description?.sceneObject.SetActive(false);
        adGroup.sceneObject.SetActive(false);
        WriteLevel();
    }

    public void UpdateAvailability(float currentMoneys)
    {
        // There must be a next level, since its price and value are read here. The balance passed
        // in has to be in the currency that this level costs.
        int price = shown.GetCurrentUpgradePrice();
        if (setCurrencyIcons)
            ShowCurrency(shown.GetCurrentGradeCurrency());
        // At level 0 there is no current value to name, so only the first one is shown. At level 2
        // the text goes from the value of level 2 to that of level 3.
        if (description is not null)
            description.text = shown.currentLevel == 0
                ? "Increase to " + Value(1)
                : "Increase from " + Value(shown.currentLevel) + " to " + Value(shown.currentLevel + 1);
        upgradePrice.text = StringUtilities.GetFormatedMoneysText(price, 1, 10000, Numbers.Format);
        adButtonAccessController.SetButtonState(currentMoneys >= price);
        upgradePrice.colour = currentMoneys >= price ? Colour.White : tooExpensive;
        WriteLevel();
    }

    public void SetLocked(bool locked, string lockText = "")
    {
        // The text changes only when the slot is locked with a new one, so unlocking or an empty
        // text keeps the last.
        if (locked && lockText != "")
            lockedText.text = lockText;
        lockedPanel.sceneObject.SetActive(locked);
        unlockedPanel.sceneObject.SetActive(!locked);
        // IsUpgradeAvailable reads this, so a locked slot doesn't count towards the badge of the
        // list, however much money there is.
        isLocked = locked;
    }

    public void PlayLevelUpEffect()
    {
        // A second level-up during the effect would otherwise start from a swollen panel, so the
        // running tween is stopped and the scale set back to 1 first.
        Tweening.KillOf(levelPanel);
        levelPanel.LocalScale = Vector3.One;
        levelPanel.TweenPunchScale(new Vector3(0.2f), 0.5f, vibrato: 3);
        levelUpFX?.Play();
    }

    /// <summary>Unlocks the pay button after a video if the player has enough money.</summary>
    internal void UnlockPayButton() =>
        normalButton.GetButton().interactable = adButtonAccessController.GetCurrentState();

    void WriteLevel() => levelText.text = $"{shown.currentLevel}/{shown.GetLevelsCount()}";

    string Value(int level)
    {
        // A filled list of grades takes precedence over the upgrade's own calculation. It is
        // indexed by the level itself, so showing level 3 needs at least four entries.
        float value = shown.GetCurrentGrades() is { Count: > 0 } grades
            ? grades[level].value
            : shown.GetUpgradeValue(level);
        // Percentages show the gain over 1: a value of 1.25 is written as an increase of 25
        // percent, with one decimal.
        return shown.showValueInPercent
            ? "+" + (value - 1).ToString("P1", Numbers.Format)
            : value.ToString(Numbers.Format);
    }

    void ShowCurrency(MoneyType type)
    {
        bool isHard = type == MoneyType.HardCurrency;
        // Only a change between HardCurrency and the rest swaps the icons. If the database has no
        // entry for the type, the flag stays as it was and the next call tries again.
        if (isHard == showSecondaryCurrency || RootDatabase.GetAll<CurrencyData>()
            .Find(one => one.type == type) is not { } currency)
            return;
        showSecondaryCurrency = isHard;
        var images = adButtonAccessController.imagesToSet;
        // The entry is copied with new sprites and written back, which keeps its other settings.
        // The controller needs at least two pictures for this.
        images[1] = images[1] with { normalSprite = currency.icon, disabledSprite = currency.disabledIcon };
        // The visible icon is set here as well, to match the state that the button has at this
        // moment.
        moneyIcon.sprite = adButtonAccessController.GetCurrentState() ? currency.icon : currency.disabledIcon;
    }
}
