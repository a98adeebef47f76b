using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Spare.Player.Sand;

/// <summary>Darkens the vacuum's icon on the screen while the vacuum is overheated, and counts down the
/// seconds.</summary>
public sealed class VG_DisplayEquipSlot : Component
{
    const float SecondsToFade = 0.3f;

    Player_DiggingSand DiggingSand =>
        field ??= DiNodeExternal.Get<PlayerRoot>()!.GetInChildren<Player_DiggingSand>(includeInactive: true)!;
    bool isOverheated;

    public required Image energyBar;
    public required CanvasGroup blackoutGroup;
    public required Label overheatedTimerLabel;

    protected override void OnCreate()
    {
        blackoutGroup.alpha = 0;
        if (!DiggingSand.useEnergy)
            Enabled = false;
    }

    protected override void OnEnable() => DiggingSand.onOverheated += OnOverheated;

    protected override void LateUpdate()
    {
        if (isOverheated)
            energyBar.fillAmount = DiggingSand.EnergyNormalized;
    }

    protected override void OnDisable()
    {
        DiggingSand.onOverheated -= OnOverheated;
        Tweening.KillOf(blackoutGroup);
    }

    void OnOverheated(bool value)
    {
        var group = blackoutGroup;
        Tweening.KillOf(group);
        group.TweenAlpha(value ? 1 : 0, SecondsToFade);
        if (value)
            StartRoutine(CountDown(DiggingSand.OverheatedReminedTime));
        energyBar.fillAmount = 0;
        isOverheated = value;
    }

    IEnumerator<Wait> CountDown(float remaining)
    {
        int shown = -1;
        while (remaining > 0)
        {
            remaining -= GameTime.deltaTime;
            int seconds = (int)MathF.Ceiling(remaining);
            if (seconds != shown)
                overheatedTimerLabel.text = TimeStaticService.FormatClock(seconds);
            shown = seconds;
            yield return Wait.Frame;
        }
    }
}
