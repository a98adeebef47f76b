using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Places;

/// <summary>Lights and puts out the burner in the hands of the character who uses the spot beside this
/// component.</summary>
public sealed class SmartObjectActorEvents : Component
{
    SmartActionObject Spot => field ??= Get<SmartActionObject>()!;

    public required EquipmentItem burner;

    public void RunBurnerParticles() => FindFlame()?.Play();
    public void StopBurnerParticles() => FindFlame()?.Stop();

    ParticleEffect? FindFlame() => Spot.Actor?.GetInChildren<CharacterEquipmentView>()?.viewSlots
        .FirstOrDefault(socket => socket.Instance?.Data == burner)
            ?.Instance!.View?.GetInChildren<ParticleEffect>(includeInactive: true);
}
