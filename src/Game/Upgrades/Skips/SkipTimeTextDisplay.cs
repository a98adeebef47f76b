using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Upgrades.Skips;

/// Says what one skip does: "1 min less", or "Ready now" once it covers all that is left.
public sealed class SkipTimeTextDisplay : Component
{
    (bool, int)? shown;

    public required Label text;

    public void Show(ProcessTimer timer)
    {
        var (isWhole, seconds) = (timer.IsEnoughToSkipFullTime(), timer.SecondsToSkip);
        if (shown == (isWhole, seconds))
            return;
        shown = (isWhole, seconds);
        text.text = isWhole ? LocalizationConfig.GetLocalizationFromKey("skip_ready", "Ready now")
            : LocalizationConfig.GetLocalizationFromKey("skip_less", $"{Math.Max(1, seconds / 60)} min less");
    }
}
