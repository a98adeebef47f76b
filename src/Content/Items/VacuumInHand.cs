using Dunefall.Engine.Drawing;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Content.Items;

/// <summary>The vacuum in the hero's hand. It blows up a little dust while it sucks.</summary>
static class VacuumInHand
{
    static readonly ParticleKind dust =
        ParticleKind.DustPuffs with { Burst = 0, PerSecond = 9, Size = 0.16f, Life = 0.4f, Outwards = 0.5f };

    public static Template View(string model, float width = 1) => new(model, () =>
    {
        var grains = new ParticleEffect { kind = dust, loop = true, playOnEnable = false };
        var sucking = new VisualEffect { Instance = grains };
        return new SceneObject
        {
            new EquipView(),
            new VG_EquipView { SuckingFx = sucking },
            new WideNozzle { factor = width },
            new MeshView { model = model, isStatic = false },
            new SceneObject("Mouth", at: new Vector3(0, 0, 0.8f)) { sucking },
            new SceneObject("Dust") { grains },
        };
    });
}
