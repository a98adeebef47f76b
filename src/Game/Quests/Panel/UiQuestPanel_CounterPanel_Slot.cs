using System.Globalization;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Quests.Panel;

/// <summary>One resource of the row: its picture and how much is missing.</summary>
public sealed class UiQuestPanel_CounterPanel_Slot : Component
{
    const float Size = 1.2f;
    const float SecondsToBounce = 0.15f;
    const float SecondsToColour = 0.35f;
    const float SecondsToMark = 0.3f;

    static readonly Colour green = new(0, 1, 0);
    static readonly Colour red = new(1, 0, 0);

    CommonItem? shown;
    int? cacheRemainedCount;
    bool isComplete;
    Sequence? tween;
    Colour? labelBaseColor;

    public required Label label;
    public required Image resourceIcon;

    /// <summary>Takes the place of the colours.</summary>
    public Image? counterCompleteMarker;
    public bool bounceOnComplete;

    /// <summary>The whole price, whatever is missing.</summary>
    public bool showOnlyRequiredCount;

    /// <summary>Leads the player to where it is to be had; false when he has enough, or nobody knows.</summary>
    public bool Find() =>
        !isComplete && DiNodeExternal.Get<Player_FindResources>()?.FindAndFocusResource(shown) == true;

    /// <summary>Nothing was shown yet.</summary>
    public void ResetSlot()
    {
        tween?.Kill();
        Tweening.KillOf(label);
        Tweening.KillOf(transform);
        tween = null;
        cacheRemainedCount = null;
        isComplete = false;
        label.colour = labelBaseColor ??= label.colour;
        transform.LocalScale = new Vector3(Size);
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
            tween = transform.Bounce(1.1f * Size, Size, SecondsToBounce, Ease.OutBounce, Ease.InBounce);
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
        if (bounceOnComplete)
        {
            Tweening.KillOf(transform);
            tween = null;
            transform.TweenScale(1.3f, SecondsToBounce).SetEase(Ease.OutBack);
            transform.TweenScale(Size, 0.1f).SetEase(Ease.Linear).SetDelay(SecondsToBounce);
        }
        if (counterCompleteMarker is { } marker)
        {
            Tweening.KillOf(marker.transform);
            marker.sceneObject.SetActive(true);
            marker.transform.LocalScale = Vector3.Zero;
            marker.transform.TweenScale(Size, SecondsToMark).SetEase(Ease.OutBack);
            return;
        }
        Paint(green);
        label.transform.Bounce(1.15f, 1, 0.2f, Ease.OutBounce, Ease.InBounce);
    }

    void Reopen()
    {
        isComplete = false;
        if (counterCompleteMarker is not { } marker)
        {
            Paint(red);
            return;
        }
        Tweening.KillOf(marker.transform);
        marker.transform.LocalScale = Vector3.Zero;
        Tweening.CallAnyway(SecondsToMark, () => marker.sceneObject.SetActive(false), isUnscaled: false,
            marker.transform);
    }

    void Paint(Colour colour)
    {
        Tweening.KillOf(label);
        label.TweenColour(colour, SecondsToColour);
    }
}
