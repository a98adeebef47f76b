using Dunefall.Engine.Interface;

namespace Dunefall.Content.Interface.Theatre;

/// <summary>A play of the village's puppet theatre: its figures, and where each of them is at which time.</summary>
sealed record Play(string Key, string English, params Play.Figure[] Figures)
{
    /// <summary>Place and size of a figure when this share of the play is over. The place is measured in canvas units
    /// from the middle of the stage's floor.</summary>
    public readonly record struct Moment(float At, float X, float Y = 0, float Size = 1);

    /// <summary>A picture of this height that moves from one moment to the next. If it has a stick, it hops along as if
    /// it walked.</summary>
    public sealed record Figure(Sprite Picture, float Height, bool HasStick, params Moment[] Moments)
    {
        public Moment Find(float time)
        {
            int next = Array.FindIndex(Moments, moment => moment.At > time);
            if (next <= 0)
                return next < 0 ? Moments[^1] : Moments[0];
            var from = Moments[next - 1];
            var to = Moments[next];
            float share = Easing.Apply(Ease.InOutSine, (time - from.At) / (to.At - from.At));
            return new Moment(time, float.Lerp(from.X, to.X, share), float.Lerp(from.Y, to.Y, share),
                float.Lerp(from.Size, to.Size, share));
        }
    }

    /// <summary>Distance from the middle of the stage at which a figure is out of sight.</summary>
    const float OutOfSight = 560;

    static readonly Sprite drop = Sprite.Icon("i_water");

    /// <summary>Three plays, each as long as a film.</summary>
    public static readonly Play[] All =
    [
        new("film_play_tomato", "The Thirsty Tomato",
            new(Sprite.Icon("sprouts"), 130, false, new(0, 40), new(0.42f, 40), new(0.5f, 40, Size: 0)),
            new(Sprite.Icon("tomato_3"), 190, false, new(0.42f, 40, Size: 0), new(0.52f, 40), new(0.6f, 40), new(0.66f, 40, Size: 0)),
            new(Sprite.Icon("i_tomato"), 220, false, new(0.6f, 40, Size: 0), new(0.7f, 40), new(0.8f, 40, 50), new(0.9f, 40), new(1, 40, 40)),
            new(drop, 60, false, new(0.28f, -60, 190, 0), new(0.32f, -50, 200), new(0.42f, 30, 40), new(0.44f, 40, 20, 0)),
            new(drop, 60, false, new(0.38f, -60, 190, 0), new(0.42f, -50, 200), new(0.52f, 30, 60), new(0.54f, 40, 40, 0)),
            Actor("mira", new(0, -OutOfSight), new(0.26f, -170), new(0.7f, -170), new(0.8f, -170, 70), new(0.9f, -170), new(1, -170, 60)),
            Actor("bram", new(0.56f, OutOfSight), new(0.74f, 250), new(0.84f, 250, 60), new(0.94f, 250), new(1, 250, 40))),
        new("film_play_crown", "The Queen of the Hens",
            Actor("gus",
                new(0, -OutOfSight), new(0.22f, -210), new(0.3f, -210), new(0.52f, OutOfSight),
                new(0.62f, OutOfSight), new(0.8f, 150), new(0.88f, 150, 60), new(0.96f, 150)),
            new(Sprite.Icon("hen"), 150, true,
                new(0.08f, OutOfSight), new(0.26f, 0), new(0.3f, 0), new(0.48f, OutOfSight),
                new(0.62f, OutOfSight), new(0.78f, -90), new(0.87f, -90, 50), new(0.96f, -90)),
            new(Sprite.Icon("i_crown"), 84, false,
                new(0.26f, 0), new(0.3f, 14, 122), new(0.48f, OutOfSight, 122),
                new(0.62f, OutOfSight, 122), new(0.78f, -76, 122),
                new(0.87f, -76, 178), new(0.96f, -76, 122))),
        new("film_play_cactus", "Rain for a Cactus",
            new(Sprite.Icon("cactus"), 240, false, new(0, 0, Size: 0.8f), new(0.5f, 0, Size: 0.8f), new(0.64f, 0, Size: 1.08f), new(0.72f, 0)),
            new(Sprite.Icon("flower_1"), 110, false, new(0.66f, 4, 205, 0), new(0.76f, 4, 215, 1.2f), new(0.82f, 4, 215)),
            new(drop, 56, false, new(0.34f, -60, 250, 0), new(0.36f, -60, 240), new(0.5f, -60, 20), new(0.52f, -60, 10, 0)),
            new(drop, 56, false, new(0.4f, 10, 250, 0), new(0.42f, 10, 240), new(0.54f, 10, 150), new(0.56f, 10, 140, 0)),
            new(drop, 56, false, new(0.46f, 70, 250, 0), new(0.48f, 70, 240), new(0.62f, 70, 20), new(0.64f, 70, 10, 0)),
            new(Sprite.Icon("map_cloud_1"), 170, false, new(0, -OutOfSight, 235), new(0.34f, 0, 235), new(0.64f, 10, 235), new(1, OutOfSight, 235)),
            Actor("pip", new(0.1f, OutOfSight), new(0.3f, 230), new(0.74f, 230), new(0.83f, 230, 70), new(0.92f, 230),
                new(1, 230, 50)),
            new(Sprite.Icon("owl"), 130, true, new(0.6f, -OutOfSight), new(0.78f, -220), new(0.88f, -220, 40),
                new(0.96f, -220))),
    ];

    static int next = GameRandom.Range(0, All.Length);

    /// <summary>Returns the plays in turn, beginning with a random one. None is shown twice in a row.</summary>
    public static Play Next() => All[next++ % All.Length];

    static Figure Actor(string villager, params Moment[] moments) =>
        new(Sprite.Icon("villager_" + villager), 260, true, moments);
}
