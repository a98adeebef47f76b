using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Enter in the world, while no screen has the keys: it presses what is most urgent, and of equally urgent
/// things the nearest.</summary>
public sealed class EnterKey : Component
{
    PressedByKeys? meant;
    bool isFree;

    protected override void Update()
    {
        // Whoever has just left a screen by that key presses nothing else with it.
        bool wasFree = isFree;
        isFree = KeyFocus.Owner is null && Keys.writer is null;
        Choose();
        if (isFree && wasFree && Keys.WentDown(MenuKey.Confirm))
            meant?.Press();
    }

    void Choose()
    {
        if (meant != null)
            meant!.IsMeant = false;
        meant = null;
        if (!DiNodeExternal.TryGet("player-go", out SceneObject? hero))
            return;
        var most = PressedByKeys.Urgency.None;
        var least = float.MaxValue;
        foreach (var one in PressedByKeys.All)
        {
            var way = one.Place.Position - hero.transform.Position;
            var urgency = one.Now;
            var away = new Vector2(way.X, way.Z).Length();
            if (urgency != PressedByKeys.Urgency.None && away <= one.reach
                && (urgency > most || urgency == most && away < least))
            {
                meant = one;
                most = urgency;
                least = away;
            }
        }
        if (meant != null)
            meant.IsMeant = true;
    }
}
