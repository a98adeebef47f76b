using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Zones;

/// <summary>Marks a place where the hero keeps the vacuum gun in hand and sees its displays. It lowers itself: place it
/// 1.5 units higher than wanted.</summary>
public sealed class VaccumGunArea : Component
{
    const float Lowering = 1.5f;

    protected override void OnCreate() => transform.Position -= new Vector3(0, Lowering, 0);
}
