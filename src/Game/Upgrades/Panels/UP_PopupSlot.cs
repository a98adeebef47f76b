using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>One line of the popup that celebrates a new level, such as "Power 2 → 3". Its parts pop in one after
/// another.</summary>
public sealed class UP_PopupSlot : Component
{
    const float StepSeconds = 0.15f;

    bool nameAnimationEnable = true;

    /// <summary>Whether the next line waits until this one is complete.</summary>
    public bool IsStepDelay;
    public required Label nameText;

    /// <summary>Takes the place of the name for values that have a picture. It pops in together with the name, because
    /// it is part of that object.</summary>
    public required Image picture;
    public required Label newValue;
    public required Label oldValue;
    public required Image arrow;
    public AudioClip? stepSound;
    public AudioSource? audioSource;

    /// <summary>Number of parts that pop in.</summary>
    public int TweenCount { get; private set; }

    public void UpdateSlot(IUpgradePanelHolder.PopupSlot info)
    {
        picture.sprite = info.icon;
        picture.sceneObject.SetActive(info.icon is not null);
        nameText.text = info.icon is not null
            ? ""
            : LocalizationConfig.GetLocalizationFromKey(info.nameLocalizationKey, info.name, nameText);
        newValue.text = info.newValue.ToString(Numbers.Format);
        oldValue.text = info.oldValue.ToString(Numbers.Format);
        arrow.sceneObject.SetActive(info.oldValue > 0);
        oldValue.sceneObject.SetActive(info.oldValue > 0);
        Override(nameText, info.nameOverridePos, info.nameOverrideSize);
        Override(newValue, info.newValueOverridePos, info.newValueOverrideSize);
        Override(oldValue, info.oldValueOverridePos, info.oldValueOverrideSize);
        nameAnimationEnable = info.nameAnimationEnable;
    }

    public void Hide()
    {
        if (nameAnimationEnable)
            nameText.transform.LocalScale = Vector3.Zero;
        newValue.transform.LocalScale = oldValue.transform.LocalScale = Vector3.Zero;
    }

    public List<Tween> GetTweensShow(float delay)
    {
        bool hasArrow = arrow.sceneObject.ActiveSelf;
        var tweens = new List<Tween>();
        if (nameAnimationEnable)
            tweens.Add(PopIn(nameText, delay));
        tweens.Add(PopIn(oldValue, nameAnimationEnable && hasArrow ? delay + StepSeconds : delay));
        if (hasArrow)
            tweens.Add(PopIn(arrow, delay + (nameAnimationEnable ? 2 : 1) * StepSeconds));
        tweens.Add(PopIn(newValue, delay + (nameAnimationEnable && hasArrow ? 3 : 2) * StepSeconds));
        TweenCount = tweens.Count;
        return tweens;
    }

    Tween PopIn(Graphic part, float delay)
    {
        part.transform.LocalScale = Vector3.Zero;
        return part.transform.TweenScale(1, StepSeconds).SetEase(Ease.OutBack).SetDelay(delay).OnStart(() =>
        {
            if (part.sceneObject.ActiveSelf)
                audioSource?.PlayOneShot(stepSound);
        });
    }

    static void Override(Label text, Vector3? position, float? size)
    {
        text.transform.LocalPosition = position ?? text.transform.LocalPosition;
        text.size = size ?? text.size;
    }
}
