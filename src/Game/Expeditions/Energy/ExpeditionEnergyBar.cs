using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Expeditions.Energy;

/// <summary>Shows the energy for journeys and when the next point is restored.</summary>
public sealed class ExpeditionEnergyBar : UIElement
{
    const float SecondsToCount = 0.35f;

    int lastEnergy;
    int shownSeconds = -1;

    public required ExpeditionEnergy energy;
    public required SceneObject timerPanel;
    public required Label energyText;
    public required Label restoreTimeText;

    /// <summary>The segments of the bar, from first to last.</summary>
    public required Transform[] points;

    protected override void OnEnable()
    {
        energy.Load();
        energy.OnChangeEnergy += UpdateEnergyTween;
        UpdateEnergy();
    }

    protected override void Update()
    {
        timerPanel.SetActive(!energy.IsFull());
        if (energy.IsFull() || energy.CalculateSecondsLeft() is var seconds && seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        restoreTimeText.text = energy.CalculateTimeLeft();
    }

    protected override void OnDisable()
    {
        energy.Save();
        energy.OnChangeEnergy -= UpdateEnergyTween;
    }

    public void UpdateEnergy() => Write(lastEnergy = energy.Energy);

    public void UpdateEnergyTween()
    {
        Tweening.KillOf(this);
        Tweening.Virtual(lastEnergy, energy.Energy, SecondsToCount, Write, this).SetUnscaled();
        lastEnergy = energy.Energy;
    }

    void Write(float amount)
    {
        energyText.text = string.Create(CultureInfo.InvariantCulture, $"{amount:F0}/{energy.MaxEnergy}");
        for (int i = 0; i < points.Length; i++)
            points[i].LocalScale = new(Math.Clamp(amount * points.Length / energy.MaxEnergy - i, 0, 1));
    }
}
