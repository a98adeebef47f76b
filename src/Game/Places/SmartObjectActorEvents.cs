using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Places;

/// <summary>Lights the burner in the hands of whoever uses the spot beside it, and puts it out.</summary>
public sealed class SmartObjectActorEvents : Component
{
    SmartActionObject so = null!;

    public required EquipmentItem burner;

    protected override void OnCreate() => so = Get<SmartActionObject>()!;

    public void RunBurnerParticles() => FindFlame()?.Play();
    public void StopBurnerParticles() => FindFlame()?.Stop();

    ParticleEffect? FindFlame() => so.Actor?.GetInChildren<CharacterEquipmentView>()?.viewSlots
        .FirstOrDefault(socket => socket.Instance?.Data == burner)
            ?.Instance!.View?.GetInChildren<ParticleEffect>(includeInactive: true);
}
