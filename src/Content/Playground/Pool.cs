using System.Numerics;
using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Player.Movement;

namespace Dunefall.Content.Playground;

/// Water to swim in.
static class Pool
{
    const float Radius = 3.5f;

    public static SceneObject Compose(float x, float z)
    {
        var splash = new ParticleEffect { kind = EffectList.Water with { PerSecond = 0, Burst = 26, Radius = 0.5f, Outwards = 2.4f, Upwards = 3.4f }, playOnEnable = false };
        var source = new AudioSource();
        var sounds = AudioClips.FindAll("watering");
        var pool = new SwimmingPool();
        pool.onEnter += Splash;
        pool.onExit += Splash;
        return new SceneObject("Pool", at: new Vector3(x, 0, z), layer: Layers.Trigger)
        {
            pool, source,
            new MeshView { model = "pool" },
            new CapsuleCollider { radius = Radius, height = 3 * Radius, isTrigger = true },
            new SceneObject("Splash") { splash },
        };

        void Splash(SceneObject swimmer)
        {
            splash.transform.Position = swimmer.transform.Position;
            splash.Play();
            source.PlayOneShot(sounds[GameRandom.Range(0, sounds.Length)]);
        }
    }
}
