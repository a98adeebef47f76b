using Dunefall.Content.Playground;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Configuration;

/// <summary>Templates that the rules find by name.</summary>
static class NamedThings
{
    public static readonly ObjectDictionaryAsset Objects = new()
    {
        name = "Objects",
        dictionary =
        {
            ["tutorial_arrow_3D"] = new(
                "tutorial_arrow_3D",
                static () => new SceneObject
                {
                    new MeshView { model = "hint_arrow", isStatic = false },
                    new Turning { axis = Vector3.UnitY, degreesPerSecond = 90 },
                }),

            // The rim around a dent in soft sand.
            ["deformFiller"] = new("deformFiller", Sandpit.Rim),

            // Moves with the camera, so that a room opens as if the hero were inside.
            ["Dummy_RoomImpact"] = new("Dummy_RoomImpact", static () => new SceneObject
            {
                new Rigidbody { isKinematic = true },
                new SphereCollider { radius = 0.5f, isTrigger = true },
            }),
        },
    };

    public static readonly ParticleDictionaryAsset Effects = new()
    {
        name = "Effects",
        dictionary =
        {
            ["Character_show"] = new("Character_show",
                static () => new SceneObject { new ParticleEffect { kind = ParticleKind.DustPuffs } })
        },
    };
}
