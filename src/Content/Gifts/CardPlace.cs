using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.Gifts;

/// <summary>Holds the card of a gift where it never covers the hero: above the gift, or beside it while he is behind. Upright screens
/// have more room before it.</summary>
sealed class CardPlace : Component
{
    /// <summary>Metres from the gift to the middle of a card beside or before it, and to where the hero is out of its way.</summary>
    const float Beside = 2.7f, Before = 2.8f, OutOfTheWay = 1.8f;

    /// <summary>Nearer before the gift a card above it would cover his head.</summary>
    const float Clear = 1.4f;

    const float SecondsToMove = 0.2f;

    int side;

    public required ShowComponent near;
    public required Transform tail;
    public required UIPanel panel;
    public required float height;
    public required Vector2 size;

    protected override void Update()
    {
        var hero = DiNodeExternal.Get<PlayerRoot>()!.transform.Position - near.transform.Position;
        int next = hero.Z <= -Clear || MathF.Abs(hero.X) >= OutOfTheWay ? 0 : side != 0 ? side : hero.X > 0 ? -1 : 1;
        if (next == side)
            return;
        side = next;
        var (place, edge) = side == 0 ? (new Vector3(0, height, 0), new Vector2(0, -1))
            : Canvas.IsPortrait ? (new Vector3(0, 0, -Before), new Vector2(0, 1))
            : (new Vector3(side * Beside, 1, 0), new Vector2(-side, 0));
        Tweening.KillOf(transform);
        transform.TweenLocalMove(place, panel.IsShowed ? SecondsToMove : 0);
        tail.LocalPosition = new Vector3(0.5f * size * edge, 0);
    }
}
