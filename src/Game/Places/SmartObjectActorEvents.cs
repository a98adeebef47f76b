using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Places;

/// Whoever uses the spot has a burner in his hands; events of the spot's animation light it and put it out.
public sealed class SmartObjectActorEvents : Component
{
    SmartActionObject so = null!;
    SceneObject? actor;

    public required EquipmentItem burner;

    protected override void OnCreate()
    {
        so = Get<SmartActionObject>()!;
        so.OnStartAction += () => actor = so.Actor;
    }

    public void RunBurnerParticles() => FindFlame()?.Play();
    public void StopBurnerParticles() => FindFlame()?.Stop();

    ParticleEffect? FindFlame() => actor?.GetInChildren<CharacterEquipmentView>()?.viewSlots
        .FirstOrDefault(socket => socket.Instance?.Data == burner)?.Instance!.View?.GetInChildren<ParticleEffect>(includeInactive: true);
}
