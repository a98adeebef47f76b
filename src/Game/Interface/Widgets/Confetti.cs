using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Throws confetti out from behind a card when the card appears. Speeds are in canvas units per
/// second.</summary>
public sealed class Confetti : Component
{
    const int Count = 46;
    const float Seconds = 1.6f;
    const float SidewaysSpeed = 620;
    const float UpwardSpeed = 420;
    const float Gravity = 900;
    const float TurnDegreesPerSecond = 300;

    static readonly Colour[] colours =
        [Palette.Gold, Palette.Teal, Palette.Coral, Palette.Green, Colour.Hex("#E85C97")];

    readonly Image[] pieces = new Image[Count];
    float age;

    /// <summary>Composes confetti for a card of this size.</summary>
    public static SceneObject Behind(Vector2 card)
    {
        var all = Ui.Object("Confetti", Anchor.Centre, card);
        var confetti = new Confetti();
        for (int i = 0; i < Count; i++)
            all.Add(Ui.Object("Piece", Anchor.Centre, new Vector2(18, 24), default,
                confetti.pieces[i] = new Image { sprite = Sprite.Rounded(4) }));
        all.Add(confetti);
        return all;
    }

    protected override void OnEnable()
    {
        age = 0;
        Place();
    }

    protected override void Update()
    {
        if (age >= Seconds)
            return;
        age = MathF.Min(age + GameTime.unscaledDeltaTime, Seconds);
        Place();
    }

    void Place()
    {
        const float golden = 2.399963f;
        var half = ((RectTransform)transform).sizeDelta / 2;
        for (int i = 0; i < Count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * golden);
            var direction = new Vector2(cos, sin);
            float speed = SidewaysSpeed * (0.6f + i % 5 * 0.1f);
            var piece = pieces[i].Rect;
            piece.anchoredPosition =
                direction * half + (direction * speed + new Vector2(0, UpwardSpeed)) * age
                    - new Vector2(0, Gravity * age * age / 2);
            piece.LocalEulerAngles = new Vector3(0, 0, i * 40 + TurnDegreesPerSecond * age * (i % 2 == 0 ? 1 : -1));
            pieces[i].colour = colours[i % colours.Length].WithAlpha(MathF.Min(1, 3 * (1 - age / Seconds)));
        }
    }
}
