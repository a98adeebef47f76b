using Dunefall.Content.Effects;
using Dunefall.Content.Interface;
using Dunefall.Content.Panels;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Fishing;

namespace Dunefall.Content.Scenery;

/// <summary>A fishing spot. While the hero stands there, a ring on the screen asks the player to tap at the right
/// moment to catch a fish.</summary>
static class Fishing
{
    const float SecondsInTheAir = 0.9f;

    /// <summary>Returns a fishing spot. A fish that is caught jumps from <paramref name="water"/> to
    /// <paramref name="landing"/>. Both points are relative to the spot and must be in view from there.</summary>
    public static SceneObject Place(float x, float z, Vector3 water, Vector3 landing, string caughtSound,
        out FishingSpot spot)
    {
        var ring = FishingRing.Compose(out var circle, out var button);
        var at = new SceneObject("Spot", layer: Layers.Trigger)
        {
            new CapsuleCollider { radius = 0.9f, height = 3, center = new Vector3(0, 1, 0), isTrigger = true },
        };
        var fish =
            new SceneObject("Fish", scale: 0.8f, active: false)
            {
                new MeshView { model = "i_fish", isStatic = false }, new BlobShadow { radius = 0.34f }
            };
        var splash = new ParticleEffect
        {
            kind = EffectList.Water with { PerSecond = 0, Burst = 24, Outwards = 1.6f, Upwards = 4 },
            playOnEnable = false
        };
        AudioSource hit = Sound("ui_step");
        AudioSource miss = Sound("refuse");
        AudioSource caught = Sound(caughtSound);
        spot = new FishingSpot { circle = circle, screen = ring, button = button };
        spot.onHit += hit.Play;
        spot.onMiss += miss.Play;
        spot.onCaught += caught.Play;
        spot.onCaught += splash.Play;
        spot.onCaught += Jump;
        at.Add(spot);
        return new SceneObject("Fishing", at: new Vector3(x, 0, z))
        {
            at, fish, hit, miss, caught,
            GroundMarker.Round(new Vector2(0.6f), default, () => at.ActiveSelf),
            new SceneObject("Water", at: water) { splash },
            new SceneObject("Fishing Screen") { ring },
        };

        void Jump()
        {
            fish.SetActive(true);
            fish.transform.LocalPosition = water;
            fish.transform.TweenSpin(new Vector3(0, 0, 720), SecondsInTheAir);
            fish.transform.TweenJump(fish.Parent!.transform.Point(landing), 2.2f, 1, SecondsInTheAir)
                .OnComplete(() => fish.SetActive(false));
        }
    }

    static AudioSource Sound(string name) => new() { variations = AudioClips.FindAll(name) };
}
