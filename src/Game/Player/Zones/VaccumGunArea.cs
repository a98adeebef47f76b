namespace Dunefall.Game.Player.Zones;

/// <summary>Marks a place where the hero keeps the vacuum in his hand and sees its displays. The object moves itself
/// down by 1.5 metres when it is created, so place it that much higher.</summary>
public sealed class VaccumGunArea : Component
{
    const float LoweringMetres = 1.5f;

    protected override void OnCreate() => transform.Position -= new Vector3(0, LoweringMetres, 0);
}
