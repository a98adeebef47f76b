using Dunefall.Engine.Interface;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Upgrades.Skips;

/// <summary>Shows how much time one skip saves, such as "1 min less".</summary>
public sealed class SkipTimeTextDisplay : Component
{
    int shown = -1;

    public required Label text;

    public void Show(ProcessTimer timer)
    {
        if (shown == timer.SecondsToSkip)
            return;
        shown = timer.SecondsToSkip;
        text.text = LocalizationUtilities.GetLocalizationWithDuration("skip_less", "{n} less", shown);
    }
}
