using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Lets the Enter key press things in the world while no screen is open. Of those within the hero's reach it
/// chooses the most urgent one, or the nearest of several that are equally urgent.</summary>
public sealed class EnterKey : Component
{
    PressedByKeys? chosen;
    bool isFree;

    protected override void Update()
    {
        // The press of Enter that closed a screen must not also press something in the world.
        bool wasFree = isFree;
        isFree = KeyFocus.Owner is null && Keys.writer is null && User.GetInput().IsPlaceSeen;
        Choose();
        if (isFree && wasFree && Keys.WentDown(MenuKey.Confirm))
            chosen?.Press();
    }

    void Choose()
    {
        if (chosen != null)
            chosen!.IsChosen = false;
        chosen = null;
        if (!DiNodeExternal.TryGet("player-go", out SceneObject? hero))
            return;
        var most = PressedByKeys.Urgency.None;
        var least = float.MaxValue;
        foreach (var one in PressedByKeys.All)
        {
            var offset = one.Place.Position - hero.transform.Position;
            var urgency = one.Now;
            var away = new Vector2(offset.X, offset.Z).Length();
            if (urgency != PressedByKeys.Urgency.None && away <= one.reach
                && (urgency > most || urgency == most && away < least))
            {
                chosen = one;
                most = urgency;
                least = away;
            }
        }
        if (chosen != null)
            chosen.IsChosen = true;
    }
}
