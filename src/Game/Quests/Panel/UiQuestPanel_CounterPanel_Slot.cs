using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Quests.Panel;

/// <summary>A resource that the current step needs: its picture and how many are missing.</summary>
public sealed class UiQuestPanel_CounterPanel_Slot : Component
{
    const float SlotScale = 1.2f;
    const float SecondsToBounce = 0.15f;
    const float SecondsToColour = 0.35f;
    const float SecondsToMark = 0.3f;

    static readonly Colour green = new(0, 1, 0);
    static readonly Colour red = new(1, 0, 0);

    CommonItem? shown;
    QuestResourcesRequirment? requirement;
    int? cacheRemainedCount;
    bool isComplete;
    Sequence? tween;
    Colour? labelBaseColor;

    public required Label label;
    public required Image resourceIcon;

    /// <summary>A mark which shows that a press leads to the resource. Hidden once the hero has enough.</summary>
    public SceneObject? searchIcon;

    /// <summary>A check mark, used instead of a green or red number.</summary>
    public Image? counterCompleteMarker;
    public bool bounceOnComplete;

    /// <summary>Shows the whole price instead of what is missing.</summary>
    public bool showOnlyRequiredCount;

    /// <summary>Shows the player where to get the resource. Returns false if he has enough or no source is
    /// known.</summary>
    public bool Find()
    {
        // The next step fills the slot anew, but the player goes on looking for this resource.
        var (item, needs) = (shown!, requirement!);
        return !isComplete && DiNodeExternal.Get<Player_FindResources>()
            ?.FindAndFocusResource(item, missing: () => needs.remainedResources.GetElementsCount(item)) == true;
    }

    /// <summary>Empties the slot for a new step.</summary>
    public void ResetSlot(QuestResourcesRequirment needs)
    {
        requirement = needs;
        tween?.Kill();
        Tweening.KillOf(label);
        Tweening.KillOf(transform);
        tween = null;
        cacheRemainedCount = null;
        isComplete = false;
        label.colour = labelBaseColor ??= label.colour;
        searchIcon?.SetActive(true);
        transform.LocalScale = new Vector3(SlotScale);
        counterCompleteMarker?.sceneObject.SetActive(false);
        sceneObject.SetActive(false);
    }

    public void UpdateContent(int remainedCount, int requiredCount, CommonItem item)
    {
        sceneObject.SetActive(true);
        shown = item;
        resourceIcon.sprite = item.DefaultIcon;
        if (remainedCount == cacheRemainedCount)
            return;
        label.text = (showOnlyRequiredCount ? requiredCount : remainedCount).ToString(CultureInfo.InvariantCulture);
        if (cacheRemainedCount is not null && tween is null && !showOnlyRequiredCount)
        {
            tween = transform.Bounce(1.1f * SlotScale, SlotScale, SecondsToBounce, Ease.OutBounce, Ease.InBounce);
            tween.OnComplete(() => tween = null);
        }
        cacheRemainedCount = remainedCount;
        if (remainedCount == 0 && !isComplete)
            Complete();
        else if (remainedCount > 0 && isComplete)
            Reopen();
    }

    void Complete()
    {
        isComplete = true;
        searchIcon?.SetActive(false);
        if (bounceOnComplete)
        {
            Tweening.KillOf(transform);
            tween = null;
            transform.TweenScale(1.3f, SecondsToBounce).SetEase(Ease.OutBack);
            transform.TweenScale(SlotScale, 0.1f).SetEase(Ease.Linear).SetDelay(SecondsToBounce);
        }
        if (counterCompleteMarker is { } marker)
        {
            Tweening.KillOf(marker.transform);
            marker.sceneObject.SetActive(true);
            marker.transform.LocalScale = Vector3.Zero;
            marker.transform.TweenScale(SlotScale, SecondsToMark).SetEase(Ease.OutBack);
            return;
        }
        Paint(green);
        label.transform.Bounce(1.15f, 1, 0.2f, Ease.OutBounce, Ease.InBounce);
    }

    void Reopen()
    {
        isComplete = false;
        searchIcon?.SetActive(true);
        if (counterCompleteMarker is not { } marker)
        {
            Paint(red);
            return;
        }
        Tweening.KillOf(marker.transform);
        marker.transform.LocalScale = Vector3.Zero;
        Tweening.CallAfter(SecondsToMark, () => marker.sceneObject.SetActive(false), isUnscaled: false,
            marker.transform);
    }

    void Paint(Colour colour)
    {
        Tweening.KillOf(label);
        label.TweenColour(colour, SecondsToColour);
    }
}
