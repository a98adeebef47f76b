using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Locks and unlocks a button and changes its pictures and texts to match. Scenes compose the button in its
/// unlocked look.</summary>
public sealed class ButtonAccessController : Component
{
    /// <summary>A picture on the button, with its look in both states. Null hides the picture in that state.</summary>
    public sealed record ImageToSet(Image image, Sprite? normalSprite, Sprite? disabledSprite);

    public sealed record TextToSet(Label text, Colour normalTextColor, Colour disableTextColor);

    /// <summary>Keeps the button locked while there is no network.</summary>
    public bool disableIfNoInternet;
    public ImageToSet[] imagesToSet = [];
    public TextToSet[] textToSet = [];
    public required Button button;

    /// <summary>Animation that draws attention to the button whenever it appears, as long as it is
    /// unlocked.</summary>
    public PerfectButtonAnimation? buttonAnimation;

    bool isUnlocked = true;

    public bool GetCurrentState() => isUnlocked;

    /// <summary>If <see cref="disableIfNoInternet"/> is set, checks the network each time the button appears. The
    /// result replaces the earlier state.</summary>
    protected override void OnEnable()
    {
        if (disableIfNoInternet)
            SetButtonState(Application.IsOnline);
        if (isUnlocked)
            buttonAnimation?.PlayAnimation();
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
