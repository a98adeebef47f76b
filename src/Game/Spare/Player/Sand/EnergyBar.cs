using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Spare.Player.Sand;

/// <summary>Shows above the hero how much energy his vacuum has left, in games in which digging costs energy.</summary>
public sealed class EnergyBar : Component
{
    const float SecondsToFade = 0.3f;

    Player_DiggingSand DiggingSand => field ??= GetInParents<IDiNode>()!.Get<Player_DiggingSand>()!;

    /// <summary>Colours of the bar, from an empty battery to a full one.</summary>
    public required Gradient amountGradient;

    /// <summary>Colour of the bar while the vacuum is overheated.</summary>
    public Colour overheatedColor = new(1, 0, 0);
    public required Image amountImage;
    public RadialProgressBar_FillAmountConverter fillAmountConverter = new();

    public bool overheatingFlashingEnabled;
    public required CanvasGroup overheatingFlashingLayer;

    /// <summary>Seconds that one flash takes.</summary>
    public float overheatingFlashingFrequency = 0.3f;
    public Colour energyIconFlashColor = new(1, 0, 0);
    public required Image energyIcon;
    public required UIPanel uiElement;

    protected override void OnCreate()
    {
        if (!DiggingSand.useEnergy)
            sceneObject.SetActive(false);
    }

    protected override void OnEnable() => DiggingSand.onOverheated += OnOverheated;
    protected override void OnDisable() => DiggingSand.onOverheated -= OnOverheated;

    protected override void LateUpdate()
    {
        bool isWanted = DiggingSand.vgAreaTrigger.HasAreas || DiggingSand.IsDigging;
        if (isWanted && !uiElement.IsShowed)
            uiElement.Show();
        else if (!isWanted && uiElement.IsShowed)
            uiElement.Hide();
        if (!isWanted || DiggingSand.VgSlot is null)
            return;
        amountImage.fillAmount = fillAmountConverter.Apply(DiggingSand.EnergyNormalized);
        amountImage.colour = DiggingSand.IsOverheated
            ? overheatedColor
            : amountGradient.Evaluate(DiggingSand.EnergyNormalized);
    }

    void OnOverheated(bool isOverheated)
    {
        var icon = energyIcon;
        if (overheatingFlashingEnabled)
            Flash(isOverheated);
        Tweening.KillOf(icon);
        Tweening.KillOf(icon.transform);
        if (isOverheated)
        {
            icon.colour = Colour.White;
            Tint(energyIconFlashColor).SetLoops(-1, LoopMode.Yoyo);
            icon.transform.TweenScale(1.15f, SecondsToFade).SetEase(Ease.InSine).SetLoops(-1, LoopMode.Yoyo);
        }
        else
        {
            Tint(Colour.White);
            icon.transform.TweenScale(1, 0.2f).SetEase(Ease.OutSine);
        }

        Tween Tint(Colour colour) => icon.TweenColour(colour, SecondsToFade).SetEase(Ease.InSine);
    }

    void Flash(bool isOverheated)
    {
        var layer = overheatingFlashingLayer;
        Tweening.KillOf(layer);
        if (isOverheated)
            layer.alpha = 0;
        var fade = layer.TweenAlpha(1, isOverheated ? overheatingFlashingFrequency : SecondsToFade);
        if (isOverheated)
            fade.SetEase(Ease.InSine).SetLoops(-1, LoopMode.Yoyo);
    }
}
