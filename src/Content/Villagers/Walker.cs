/*
 * Assembles a passer-by in a single call: the figure carries the body sounds, an audio source and
 * whatever the caller adds, while the person around it carries navigation, movement animation and
 * a greeting.
 */
using Dunefall.Content.People;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Villagers;

/// <summary>A person who walks about in the village without living there.</summary>
static class Walker
{
    public static SceneObject Create(string name, Manner manner, Vector3 at, float speed,
        params ReadOnlySpan<EngineObject> onFigure)
    {
        var parts = new DiNode();
        var figure =
            Figure.Of(manner, [VillagerSounds.Body(manner), new AudioSource { spatialBlend = 1 }, .. onFigure]);
        // The 4 is the same number that the gait in VillagerAnimations gets for "move_z", and it
        // doesn't follow the speed argument. A manner without "hello" clips greets with Mira's.
        var person = new SceneObject(name, at, layer: Layers.Villager)
        {
            parts, new NavigationAgent { speed = speed, areas = GroundKinds.OnFoot },
            new CharacterMovementAnimation
            {
                movementDriver = CharacterMovementAnimation.MovementDriver.NavmeshAgent, maxSpeedZ = 4,
                isPushedKey = VillagerAnimations.IsPushed
            },
            figure,
            new Greeting { words = VillagerSounds.Voice(manner, "hello") },
        };
        // This must come after the person is put together, because the search finds only what is
        // already in the tree, including the caller's parts on the figure and inactive ones.
        foreach (var part in person.GetAllInChildren<Component>(includeInactive: true))
            parts.references.Add(part);
        return person;
    }
}
