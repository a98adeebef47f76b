using Dunefall.Content.Interface;
using Dunefall.Content.People;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Gifts;

/// <summary>Shows "3, 2, 1" above the hero's head before he loses a tool or vehicle that he only had for a
/// while. Scenes stay free of it.</summary>
static class Countdown
{
    /// <summary>Metres from the hero's feet to the digits. The sign over a full bag needs room below them.</summary>
    static readonly Vector3 overHead = new(0, 4.1f, 0);

    /// <summary>Middle of that sign and of the gains that pass above it, in metres from the hero's feet.</summary>
    static readonly Vector3 gains = HeroDisplay.OverHead + new Vector3(0, 0.55f, 0);

    /// <summary>Half the width and height of the sign with the gains, in metres.</summary>
    static readonly Vector2 halfGains = new(0.7f, 0.75f);

    public static SceneObject Compose()
    {
        var digit = new Label { size = 110, outline = Palette.Shadow, colour = Palette.Gold };
        var tick = new AudioSource { group = AudioGroup.Ui };
        var end = new AudioSource { clip = AudioClips.Find("super_end"), group = AudioGroup.Ui };
        var group = new CanvasGroup();
        var sign = Ui.InWorld("Last Seconds", overHead, new Vector2(100, 120), 0,
            new LookAtCameraAnimation(), group, new ClearView(group), tick, end,
            new LastSeconds { digit = digit, tick = tick, end = end, ticks = AudioClips.FindAll("craft_tick") },
            // While the hero clears sand, the camera is so close that the digits' own place is out of the picture.
            Ui.Object("Digit", Anchor.Fill, default, default, digit, new OverHero(),
                new StaysInSight
                {
                    thing = gains - overHead, halfThing = halfGains, farthest = float.PositiveInfinity,
                }));
        sign.Get<Canvas>()!.order = SignOrder.Hero;
        return sign;
    }
}
