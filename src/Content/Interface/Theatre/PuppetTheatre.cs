using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Theatre;

/// <summary>Shows a play on the stage of the village's puppet theatre. The curtain opens at the beginning and closes at
/// the end.</summary>
sealed class PuppetTheatre : Component
{
    const float Width = 760;
    const float Height = 520;
    const float BoardHeight = 96;
    const float WideScreenScale = 1.5f;
    /// <summary>Share of the film that is over when the curtain begins to open.</summary>
    const float OpeningStart = 0.14f;
    /// <summary>Share of the film that is over when the curtain is open and the play begins.</summary>
    const float OpeningEnd = 0.26f;
    /// <summary>Share of the film that is over when the play ends and the curtain begins to close.</summary>
    const float ClosingStart = 0.93f;
    /// <summary>Share of its width that a half of the curtain has when it is open.</summary>
    const float OpenCurtainWidth = 0.13f;

    /// <summary>Canvas units that a figure moves with each hop.</summary>
    const float HopLength = 85;
    /// <summary>Height of a hop in canvas units.</summary>
    const float HopHeight = 20;
    const float SwayDegrees = 6;

    static readonly Colour wood = Colour.Hex("#A8683C");

    readonly Play play;
    readonly RectTransform[] figures;
    readonly SceneObject[] curtains = [Curtain(0), Curtain(1)];
    readonly CanvasGroup words = new();

    PuppetTheatre(Play play)
    {
        this.play = play;
        figures = Array.ConvertAll(play.Figures, Put);
    }

    public static SceneObject Compose(Play play, out PuppetTheatre theatre)
    {
        theatre = new PuppetTheatre(play);
        var scene = Ui.Object("Scene", Anchor.Fill, default, default, new Mask(),
            GameInterface.Screen("Sky", new Image { colour = Colour.Hex("#FFE3B8") }),
            Shapes.Disc("Sun", Anchor.Centre, new Vector2(-190, 120), 92, Palette.White(0.75f)),
            Shapes.Disc("Dune", Anchor.Bottom, new Vector2(-260, -330), 520, Colour.Hex("#F7C777")),
            Shapes.Disc("Dune", Anchor.Bottom, new Vector2(300, -400), 560, Colour.Hex("#F0B45C")));
        foreach (var figure in theatre.figures)
            scene.Add(figure.sceneObject);
        scene.Add(theatre.curtains);
        return Ui.Object("Theatre", Anchor.Centre, new Vector2(Width, Height), default,
            theatre,
            Shapes.Shadow(20, 0.5f, 60, 20),
            scene,
            Front(),
            Words(theatre.words, play));
    }

    /// <summary>Shows the theatre as it is when this share of the film is over.</summary>
    public void Show(float seen)
    {
        transform.LocalScale = new Vector3(Canvas.IsPortrait ? 1 : WideScreenScale);
        float open = seen < ClosingStart
            ? Smooth((seen - OpeningStart) / (OpeningEnd - OpeningStart))
            : 1 - Smooth((seen - ClosingStart) / (1 - ClosingStart));
        foreach (var curtain in curtains)
            curtain.transform.LocalScale = new Vector3(float.Lerp(1, OpenCurtainWidth, open), 1, 1);
        words.alpha = seen < ClosingStart ? 1 - open : 0;
        float time = Math.Clamp((seen - OpeningEnd) / (ClosingStart - OpeningEnd), 0, 1);
        for (int i = 0; i < figures.Length; i++)
            Move(figures[i], play.Figures[i], play.Figures[i].Find(time));
    }

    static void Move(RectTransform one, Play.Figure figure, Play.Moment now)
    {
        float step = figure.HasStick ? now.X / HopLength * MathF.PI : 0;
        one.anchoredPosition = new Vector2(now.X, BoardHeight / 2 + now.Y + HopHeight * MathF.Abs(MathF.Sin(step)));
        one.LocalEulerAngles = new Vector3(0, 0, SwayDegrees * MathF.Sin(step));
        one.LocalScale = new Vector3(now.Size);
    }

    static RectTransform Put(Play.Figure figure)
    {
        var one = Ui.Object("Figure", Anchor.Bottom, new Vector2(figure.Height));
        if (figure.HasStick)
            one.Add(Ui.Object("Stick", Anchor.Bottom.By(0.5f, 1), new Vector2(10, 200), new Vector2(0, 30),
                new Image { colour = wood }));
        one.Add(Ui.Object("Picture", Anchor.Fill, default, default, new Image
        {
            sprite = figure.Picture, keepsAspect = true
        }));
        return (RectTransform)one.transform;
    }

    /// <summary>Composes the title and the name of the play, which are shown on the closed curtain.</summary>
    static SceneObject Words(CanvasGroup group, Play play)
    {
        var title = new Label { size = 58, minSize = 30, outline = Palette.CoralLip };
        var name = new Label { size = 44, minSize = 26, outline = Palette.CoralLip, colour = Palette.PaleGold };
        var words = Ui.Object("Words", Anchor.Fill, new Vector2(-120, 0), default, group,
            Ui.Object("Title", Anchor.FillTop, new Vector2(0, title.size), new Vector2(0, -190), title),
            Ui.Object("Name", Anchor.FillTop, new Vector2(0, name.size), new Vector2(0, -270), name));
        Window.Translate(title, "film_theatre", "THE VILLAGE THEATRE");
        Window.Translate(name, play.Key, play.English);
        return words;
    }

    /// <summary>Composes one half of the curtain, on the left (0) or on the right (1). It gathers at its own
    /// side.</summary>
    static SceneObject Curtain(int side)
    {
        const int folds = 6;
        const float fold = Width / 2 / folds;
        var edge = new Anchor(new Vector2(side, 0), new Vector2(side, 1), new Vector2(side, 0.5f));
        var curtain =
            Ui.Object("Curtain", edge, new Vector2(Width / 2, 0), default, new Image { colour = Palette.Coral });
        for (int i = 0; i < folds; i++)
            curtain.Add(Ui.Object("Fold", Anchor.FillLeft, new Vector2(fold * 0.42f, 0), new Vector2(i * fold, 0),
                new Image { colour = Palette.CoralLip.WithAlpha(0.55f) }));
        return curtain;
    }

    /// <summary>Composes the front of the stage, which hides the players' hands: scallops above, a board with lights
    /// below, and posts behind which figures come and go.</summary>
    static SceneObject Front()
    {
        const int scallops = 9;
        const float scallop = Width / scallops;
        var front = Ui.Object("Front", Anchor.Fill, default, default,
            Post(0), Post(1),
            Ui.Object("Board", Anchor.FillBottom, new Vector2(60, BoardHeight), new Vector2(0, -BoardHeight / 2),
                Shapes.Fill("Lip", Colour.Hex("#8A4F2B"), 22, down: 10),
                Shapes.Fill("Face", Colour.Hex("#C07E48"), 22),
                Shapes.Fill("Inlay", wood, 12, edge: 18)));
        for (int i = 0; i < scallops; i++)
        {
            float x = (i + 0.5f) * scallop;
            front.Add(
                Shapes.Disc("Light", Anchor.BottomLeft, new Vector2(x, 0), 13, Palette.PaleGold),
                Shapes.Disc("Hem", Anchor.TopLeft, new Vector2(x, -22), scallop * 0.56f, Palette.Gold),
                Shapes.Disc("Scallop", Anchor.TopLeft, new Vector2(x, -14), scallop * 0.54f, Palette.Coral));
        }
        front.Add(Ui.Object("Beam", Anchor.FillTop, new Vector2(60, 60), new Vector2(0, 34),
            Shapes.Fill("Lip", Palette.GoldLip, 22, down: 8),
            Shapes.Fill("Face", Palette.Gold, 22)));
        return front;
    }

    static SceneObject Post(int side) =>
        Ui.Object("Post", new Anchor(new(side, 0), new(side, 1), new(0.5f)), new Vector2(30, 0), default,
        Shapes.Fill("Edge", Colour.Hex("#8A4F2B"), 8),
        Shapes.Fill("Face", Colour.Hex("#C07E48"), 8, edge: 4));

    static float Smooth(float share) => Easing.Apply(Ease.InOutSine, Math.Clamp(share, 0, 1));
}
