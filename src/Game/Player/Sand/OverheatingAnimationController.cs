using System.Linq;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.Sand;

/// <summary>Lets the gun in the hero's hand show that it has had enough. It sits beside his
/// <see cref="Player_DiggingSand"/>.</summary>
public sealed class OverheatingAnimationController : Component
{
    Player_DiggingSand diggingSand = null!;
    bool isPlayed;

    protected override void OnCreate() => diggingSand = Get<Player_DiggingSand>()!;

    protected override void Update()
    {
        if (diggingSand.IsOverheated == isPlayed)
            return;
        isPlayed = diggingSand.IsOverheated;
        if (!diggingSand.HasRequiredToolInHand() || diggingSand.HandView is not { } gun)
            return;
        if (isPlayed)
        {
            gun.PlayRedFlash();
            gun.PlayShake();
        }
        else
        {
            gun.StopShake();
            gun.StopRedFlash();
        }
    }

    /// <summary>Whether he digs sand that is too heavy for his gun.</summary>
    public bool HasOverheatingSandPlane()
    {
        if (diggingSand.VgSlot is not { } gun)
            return false;
        float limit = gun.GetMagnitude(VariableMagnitude.Weapon_VG_Overheating_ForcePlayCoef);
        float power = gun.GetMagnitude(VariableMagnitude.Weapon_VG_Power);
        return diggingSand.ActiveSandPlanes.Any(sand => limit > power / sand.Weight);
    }
}
