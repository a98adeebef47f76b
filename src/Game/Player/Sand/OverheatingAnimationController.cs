using System.Linq;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.Sand;

/// <summary>Makes the vacuum in the hero's hand glow red and shake while it is overheated. This component has to be on
/// the same object as <see cref="Player_DiggingSand"/>.</summary>
public sealed class OverheatingAnimationController : Component
{
    Player_DiggingSand DiggingSand => field ??= Get<Player_DiggingSand>()!;
    bool isPlayed;

    protected override void Update()
    {
        if (DiggingSand.IsOverheated == isPlayed)
            return;
        isPlayed = DiggingSand.IsOverheated;
        if (!DiggingSand.HasRequiredToolInHand() || DiggingSand.HandView is not { } gun)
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

    /// <summary>Returns whether the hero digs sand that is too heavy for his vacuum.</summary>
    public bool HasOverheatingSandPlane()
    {
        if (DiggingSand.VgSlot is not { } gun)
            return false;
        float limit = gun.GetMagnitude(VariableMagnitude.Weapon_VG_Overheating_ForcePlayCoef);
        float power = gun.GetMagnitude(VariableMagnitude.Weapon_VG_Power);
        return DiggingSand.ActiveSandPlanes.Any(sand => limit > power / sand.Weight);
    }
}
