using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;

namespace Dunefall.Drawing.Effects;

/// <summary>Draws the sand that a vacuum sucks in: a turning funnel with clods of sand around it, dust where it touches
/// the ground, and ribbons of wind.</summary>
sealed class SandStreams
{
    /// <summary>Length of the funnel's model.</summary>
    const float FunnelMetres = 1.6f;
    const float StartSeconds = 0.15f;
    const float StopSeconds = 0.2f;
    const float DustSeconds = 0.5f;

    /// <summary>The vacuum's mouth is drawn this much closer to the camera. Otherwise the sand that is being dug would
    /// hide the stream.</summary>
    const float CloserMetres = 1.7f;

    const int Clods = 24;
    const int Puffs = 30;
    const int Ribbons = 4;
    const int RibbonPieces = 14;

    static readonly Colour[] dust = [Colour.Hex("#FFF0CC"), Colour.Hex("#FFE6B4"), Colour.Hex("#FFDC9E")];
    static readonly Colour wind = Colour.Hex("#FFFBEF");

    sealed class Stream
    {
        public float Grown;
        public float Dust;
        public Vector3 Touch;
        public int Frame;
    }

    readonly Dictionary<VacuumStream, Stream> streams = [];
    int frame;

    public void Draw(List<VacuumStream> nozzles, View view, SandMap sand, MovingThings solid, Sprites soft)
    {
        frame++;
        foreach (var nozzle in nozzles)
        {
            if (!streams.TryGetValue(nozzle, out var stream))
                streams[nozzle] = stream = new Stream();
            stream.Frame = frame;
            bool isOn = nozzle.strength > 0;
            float time = GameTime.deltaTime;
            stream.Grown = Math.Clamp(stream.Grown + (isOn ? time / StartSeconds : -time / StopSeconds), 0, 1);
            stream.Dust = Math.Clamp(stream.Dust + (isOn ? time / StartSeconds : -time / DustSeconds), 0, 1);
            if (stream.Dust > 0)
                Draw(nozzle, stream, view, sand, solid, soft);
        }
        foreach (var (nozzle, stream) in streams)
            if (stream.Frame != frame)
                streams.Remove(nozzle);
    }

    static void Draw(VacuumStream nozzle, Stream stream, View view, SandMap sand, MovingThings solid, Sprites soft)
    {
        var mouth = nozzle.transform.Position;
        var ahead = nozzle.transform.Forward;
        ahead = Vector3.Normalize(ahead with { Y = 0 } + new Vector3(0, 0, 1e-5f));
        var touch = mouth + ahead * nozzle.reach;
        touch.Y = sand.HeightAt(touch) - 0.15f;
        if (nozzle.strength > 0)
            stream.Touch = touch;
        mouth += Vector3.Normalize(view.Eye - mouth) * CloserMetres;
        float flow = nozzle.flow;
        float turned = nozzle.turn * MathF.Tau;
        float strength = 0.6f + 0.4f * Math.Clamp(nozzle.strength, 0, 1);
        var funnel = Angles.Look(touch - mouth);
        float length = Vector3.Distance(touch, mouth);

        if (stream.Grown > 0)
        {
            float wide = strength * (0.6f + 0.4f * stream.Grown);
            var place = Matrix4x4.CreateRotationZ(turned)
                * Matrix4x4.CreateScale(wide, wide, length / FunnelMetres * stream.Grown)
                    * Matrix4x4.CreateFromQuaternion(funnel);
            place.Translation = mouth;
            solid.Add(Model.Find("sand_horn", nozzle), place, Looks.Plain);
            for (int i = 0; i < Clods; i++)
            {
                float share = 1 - Fraction(i * 0.618f + flow * (0.9f + 0.3f * Fraction(i * 0.37f)));
                float size = (0.07f + 0.16f * share) * (0.7f + 0.6f * Fraction(i * 0.71f)) * stream.Grown;
                var at = Matrix4x4.CreateScale(size);
                at.Translation = PointOn(share * stream.Grown, Fraction(i * 0.755f) * MathF.Tau + (1 - share) * 7,
                    1.2f + 0.9f * Fraction(i * 0.53f));
                solid.Add(Model.Find("clod", nozzle), at, Looks.Plain);
            }
            for (int i = 0; i < Ribbons; i++)
                for (int k = 0; k < RibbonPieces; k++)
                    AddRibbon(i, k / (float)RibbonPieces, (k + 1f) / RibbonPieces);
        }
        for (int i = 0; i < Puffs; i++)
        {
            float age = Fraction(i * 0.618f + flow * 0.9f);
            float turn = i * 2.4f;
            float away = (0.62f + 0.5f * Fraction(i * 0.37f) + 0.25f * age) * strength;
            float size = (0.16f + 0.2f * Fraction(i * 0.71f)) * (0.8f + 0.5f * age);
            var at = stream.Touch + new Vector3(MathF.Cos(turn) * away, 0, MathF.Sin(turn) * away);
            at.Y = sand.HeightAt(at) + size * 0.7f + age * 0.25f;
            soft.Add(at, size * 1.15f, SoftShape.Puff,
                dust[i % 3].WithAlpha(0.8f * stream.Dust * MathF.Min(1, 4 * age) * MathF.Min(1, 3 * (1 - age))));
        }

        Vector3 PointOn(float share, float turn, float wider)
        {
            float radius = (0.1f + 0.64f * MathF.Pow(share, 1.7f)) * wider * strength;
            return mouth
                + Vector3.Transform(new Vector3(MathF.Cos(turn) * radius, MathF.Sin(turn) * radius, share * length),
                funnel);
        }

        void AddRibbon(int ribbon, float from, float to)
        {
            float turn = ribbon * 1.57f + turned;
            soft.AddBand(
                PointOn(from * stream.Grown, turn - from * 3.4f, 1.35f),
                PointOn(to * stream.Grown, turn - to * 3.4f, 1.35f),
                WidthAt(from),
                WidthAt(to),
                ColourAt(from),
                ColourAt(to));
        }

        static float WidthAt(float share) => 0.03f + 0.13f * MathF.Sin(share * MathF.PI);
        Colour ColourAt(float share) =>
            wind.WithAlpha(0.75f * stream.Grown * MathF.Pow(MathF.Max(MathF.Sin(share * MathF.PI), 0), 0.7f));
    }

    static float Fraction(float value) => value - MathF.Floor(value);
}
