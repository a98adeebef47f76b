using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Crafting;

/// <summary>Shows what has happened at the craft table while its screen was closed: a product is finished, or there is
/// a new recipe. Its object is only active while it shows something.</summary>
public sealed class UIPopupUnlockRecipe : Component
{
    const float SecondsToRead = 4;
    const float SecondsToAppear = 0.25f;
    const float SecondsToGo = 0.1f;

    /// <summary>Seconds after a scene has begun in which the player is certainly watching the game.</summary>
    const float SecondsOfAttention = 20;

    /// <summary>Seconds for which a message that the player has had time to read stays after his touch. He may only
    /// just have come back to the game.</summary>
    const float SecondsAfterTouch = 1;

    const string PlaygroundScene = "Feature Test";

    int visits;

    /// <summary>Seconds until the player has certainly noticed the message, or infinity until he touches the
    /// screen.</summary>
    float secondsToNotice;

    public required Image icon;
    public required Label label;

    /// <summary>Background for a finished product.</summary>
    public required SceneObject whenReady;

    /// <summary>Background for a new recipe.</summary>
    public required SceneObject whenNew;

    protected override void Update()
    {
        if (PlayerPause.IsTouching)
            secondsToNotice = MathF.Min(secondsToNotice, SecondsAfterTouch);
        secondsToNotice -= GameTime.unscaledDeltaTime;
    }

    /// <summary>Shows a message when its turn comes. If the player opens the craft table before that, the message is
    /// left out, because he has seen it there. The message that a product is finished stays until the player touches
    /// the screen, in case he has put the game aside. It isn't shown on journeys, nor to a hero who has stopped at
    /// the table and sees its tick. <paramref name="onSeen"/> is called once the player knows.</summary>
    public void Show(InventoryElement thing, bool isReady, Action? onSeen = null)
    {
        if (isReady && SceneManager.Active.Name is not (SceneNames.Home or PlaygroundScene))
            return;
        int visit = visits;
        Spotlight.Await(new Act(Rank.News)
        {
            begin = () => Appear(thing, isReady), isOn = () => sceneObject.ActiveSelf, end = Hide,
            secondsToRead = SecondsToRead, isNoticed = () => secondsToNotice <= 0, onSeen = onSeen,
            content = (thing, isReady),
            isKnown = () => visit != visits || UIManager.GetModule<UICraftTable>() is { } table
                && (table.IsShow || isReady && table.CraftTables.Exists(static one => one.IsReadySeen)),
        });
    }

    /// <summary>Hides the current message and cancels those that wait, because the player has opened the craft table
    /// and can see everything there.</summary>
    public void Forget()
    {
        visits++;
        Hide();
    }

    void Appear(InventoryElement thing, bool isReady)
    {
        secondsToNotice = isReady && GameTime.timeSinceSceneLoad > SecondsOfAttention ? float.PositiveInfinity : 0;
        icon.sprite = thing.DefaultIcon;
        whenReady.SetActive(isReady);
        whenNew.SetActive(!isReady);
        string news = isReady
            ? LocalizationConfig.GetLocalizationFromKey("craft_table_unlock_popup_craft", "COMPLETED!", label)
            : LocalizationConfig.GetLocalizationFromKey("craft_table_unlock_popup_blueprint", "NEW BLUEPRINT!", label);
        label.text = $"{thing.GetLocalizedName()}\n<color=#FFE9A8>{news}</color>";
        UISounds.Instance?.PlayDynPopupAppearSound();
        sceneObject.SetActive(true);
        transform.LocalScale = default;
        Grow(1, SecondsToAppear).SetEase(Ease.OutBack);
    }

    public void Hide() => Grow(0, SecondsToGo).SetEase(Ease.Linear).OnComplete(() => sceneObject.SetActive(false));

    Tween Grow(float size, float seconds)
    {
        Tweening.KillOf(transform);
        return transform.TweenScale(size, seconds);
    }
}
