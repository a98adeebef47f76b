using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Locks a button that can't be used now, and shows it. Scenes compose it in its unlocked look.</summary>
public sealed class ButtonAccessController : Component
{
    /// <summary>Without a picture the image isn't seen in that state.</summary>
    public sealed record ImageToSet(Image image, Sprite? normalSprite, Sprite? disabledSprite);

    public sealed record TextToSet(Label text, Colour normalTextColor, Colour disableTextColor);

    /// <summary>Locked while there is no network.</summary>
    public bool disableIfNoInternet;
    public ImageToSet[] imagesToSet = [];
    public TextToSet[] textToSet = [];
    public required Button button;

    /// <summary>Draws the eye to the button while it is unlocked.</summary>
    public PerfectButtonAnimation? buttonAnimation;

    bool isUnlocked = true;

    public bool GetCurrentState() => isUnlocked;

    /// <summary>With <see cref="disableIfNoInternet"/> each appearance asks the network anew, whatever was set
    /// before.</summary>
    protected override void OnEnable()
    {
        if (disableIfNoInternet)
            SetButtonState(Application.IsOnline);
    }

    public void SetButtonState(bool active)
    {
        if (!Enabled || active == isUnlocked)
            return;
        isUnlocked = active && !(disableIfNoInternet && !Application.IsOnline);
        foreach (var (image, normal, disabled) in imagesToSet)
            image.sprite = isUnlocked ? normal : disabled;
        foreach (var (text, normal, disabled) in textToSet)
            text.colour = isUnlocked ? normal : disabled;
        button.interactable = isUnlocked;
        if (buttonAnimation is null)
            return;
        buttonAnimation.Enabled = isUnlocked;
        if (isUnlocked)
            buttonAnimation.PlayAnimation();
    }
}
