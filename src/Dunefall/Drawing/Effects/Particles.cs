using System.Runtime.InteropServices;
using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Lighting;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;

namespace Dunefall.Drawing.Effects;

/// <summary>Moves and draws the particles of all effects. They use random numbers of their own, so that drawing never
/// changes what happens in the game.</summary>
sealed class Particles
{
    struct Particle
    {
        public Vector3 Place;
        public Vector3 Speed;
        public Vector3 Axis;
        public float Age;
        public float Life;
        public float Size;
        public int Colour;
    }

    sealed class Cloud
    {
        public readonly List<Particle> Particles = [];
        public int Plays;
        public int Clears;
        public int Frame;
        public int Born;
        public float Due;
    }

    readonly Dictionary<ParticleEffect, Cloud> clouds = [];
    readonly Random random = new(7);
    int frame;

    public void Draw(List<ParticleEffect> effects, SandMap sand, MovingThings solid, Sprites soft)
    {
        frame++;
        foreach (var effect in effects)
        {
            if (!clouds.TryGetValue(effect, out var cloud))
                clouds[effect] = cloud = new Cloud();
            cloud.Frame = frame;
            Emit(effect, cloud);
            Move(effect.kind, cloud, sand);
            if (effect.IsVisible)
                Show(effect, cloud, solid, soft);
        }
        foreach (var (effect, cloud) in clouds)
            if (cloud.Frame != frame)
                clouds.Remove(effect);
    }

    void Emit(ParticleEffect effect, Cloud cloud)
    {
        var kind = effect.kind;
        if (cloud.Clears != effect.Clears)
        {
            cloud.Clears = effect.Clears;
            cloud.Particles.Clear();
        }
        int count = 0;
        if (cloud.Plays != effect.Plays)
        {
            cloud.Plays = effect.Plays;
            cloud.Due = 0;
            count = kind.Burst;
        }
        if (effect.IsEmitting)
        {
            cloud.Due += kind.PerSecond * GameTime.deltaTime;
            count += (int)cloud.Due;
            cloud.Due -= (int)cloud.Due;
        }
        float scale = effect.transform.Scale.X;
        for (int i = 0; i < count; i++)
        {
            float turn = (cloud.Born++ + Between(-0.4f, 0.4f)) * 2.399963f;
            var away = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn));
            cloud.Particles.Add(new Particle
            {
                Place = effect.transform.Position
                    + (away * kind.Radius * Between(0.6f, 1) + new Vector3(0, Between(0, kind.Radius / 2), 0)) * scale,
                Speed = (away * kind.Outwards * Between(0.4f, 1) + new Vector3(0, kind.Upwards * Between(0.5f, 1), 0)
                    + effect.transform.Forward * kind.Forwards * Between(0.7f, 1)) * scale,
                Axis = Vector3.Normalize(
                    new Vector3(Between(-1, 1), Between(-1, 1), Between(-1, 1)) + new Vector3(0.01f)),
                Life = kind.Life * Between(0.75f, 1),
                Size = kind.Size * Between(0.7f, 1.1f) * scale,
                Colour = random.Next(kind.Colours.Count),
            });
        }
    }

    static void Move(ParticleKind kind, Cloud cloud, SandMap sand)
    {
        float time = GameTime.deltaTime;
        bool isSoft = kind.Model is null;
        cloud.Particles.RemoveAll(static p => p.Age >= p.Life);
        foreach (ref var particle in CollectionsMarshal.AsSpan(cloud.Particles))
        {
            particle.Age += time;
            particle.Speed.Y -= kind.Gravity * time;
            if (isSoft)
                particle.Speed *= MathF.Exp(-3 * time);
            particle.Place += particle.Speed * time;
            float ground = sand.HeightAt(particle.Place);
            if (isSoft || particle.Place.Y > ground || particle.Speed.Y > 0)
                continue;
            particle.Place.Y = ground;
            particle.Speed = new Vector3(particle.Speed.X * 0.4f, particle.Speed.Y * -0.3f, particle.Speed.Z * 0.4f);
        }
    }

    static void Show(ParticleEffect effect, Cloud cloud, MovingThings solid, Sprites soft)
    {
        var kind = effect.kind;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(cloud.Particles))
        {
            float share = MathF.Min(particle.Age / particle.Life, 1);
            float size = particle.Size * (1 + (kind.Growth - 1) * share);
            var colour = kind.Colours[particle.Colour] * effect.tint;
            if (kind.Model is null)
            {
                float alpha = 0.9f * (1 - share) * MathF.Min(1, particle.Age * 20);
                soft.Add(particle.Place, size / 2, kind.Shape, colour.WithAlpha(colour.A * alpha));
                continue;
            }
            size *= MathF.Min(1, 5 * (1 - share));
            var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromAxisAngle(particle.Axis, particle.Age * 9);
            place.Translation = particle.Place;
            solid.Add(Model.Find(kind.Model, effect), place, new Looks(Light.Linear(colour), default, 0));
        }
    }

    float Between(float from, float to) => from + (to - from) * random.NextSingle();
}
