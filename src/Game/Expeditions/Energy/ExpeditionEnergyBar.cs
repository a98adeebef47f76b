using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Expeditions.Energy;

/// How many journeys there still are, and when the next one comes.
public sealed class ExpeditionEnergyBar : UIElement
{
    const float SecondsToCount = 0.35f;

    int lastEnergy, shownSeconds = -1;

    public required ExpeditionEnergy energy;
    public required SceneObject timerPanel;
    public required Image slider;
    public required Label energyText, restoreTimeText;

    protected override void OnEnable()
    {
        energy.Load();
        energy.OnChangeEnergy += UpdateEnergyTween;
        UpdateEnergy();
    }

    protected override void Update()
    {
        timerPanel.SetActive(!energy.IsFull());
        if (energy.IsFull() || energy.SecondsToNextPoint is var seconds && seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        restoreTimeText.text = LocalizationUtilities.GetLocalizationTime(energy.CalculateTimeLeft(), LocalizationUtilities.TimeType.Reduced, removeColon: true);
    }

    protected override void OnDisable()
    {
        energy.Save();
        energy.OnChangeEnergy -= UpdateEnergyTween;
    }

    public void UpdateEnergy()
    {
        Write(lastEnergy = energy.Energy);
        slider.fillAmount = energy.NormalizedEnergy;
    }

    public void UpdateEnergyTween()
    {
        Tweening.KillOf(this);
        Tweening.KillOf(slider);
        Tweening.Virtual(lastEnergy, energy.Energy, SecondsToCount, Write, this).SetUnscaled();
        slider.TweenFill(energy.NormalizedEnergy, SecondsToCount).SetUnscaled();
        lastEnergy = energy.Energy;
    }

    void Write(float points) => energyText.text = string.Create(CultureInfo.InvariantCulture, $"{points:F0}/{energy.MaxEnergy}");
}
