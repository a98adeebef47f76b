using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Shows which key presses a button, while the player uses a keyboard or gamepad. Stands on the buttons along
/// the edges of the screen and on the button in the world that Enter would press.</summary>
public sealed class KeyCap : Component
{
    const float Size = 46;
    const float Radius = 14;
    const float DotRadius = 6;
    const float DotDistance = 12;

    static readonly Vector2 upper = new(0, DotDistance);
    static readonly Vector2 lower = -upper;
    static readonly Vector2[] sides = [upper, new(DotDistance, 0), lower, new(-DotDistance, 0)];

    public required SceneObject cap;
    public required SceneObject sign;
    public required SceneObject pad;

    /// <summary>Returns true while the key leads to this button.</summary>
    public required Func<bool> isChosen;

    /// <summary>Composes the cap of the key that leads to the buttons along the edges of the screen. The cap is centred
    /// on the upper left corner of a button and is shown only on the first of them.</summary>
    public static SceneObject Compose(string letter, Vector2 at, Func<bool> isFirst) => Compose(
        Anchor.TopLeft, at, upper, isFirst,
        Ui.Object("Letter", Anchor.Fill, default, default,
            new Label { text = letter, size = 34, colour = Palette.Plum }, new LocalizationDisableChild()));

    /// <summary>Composes the cap of the Enter key for the lower right corner of a button in the world. It is hidden
    /// while a press has no effect.</summary>
    public static SceneObject Enter(Button button) => Compose(
        Anchor.BottomRight, new Vector2(-4, 0), lower,
        () => button is { interactable: true, IsResting: false }
                && button.GetInParents<PressedByKeys>() is { IsChosen: true },
        Ui.Object("Sign", Anchor.Centre, new Vector2(36), default,
            new Image { sprite = Sprite.Pictogram("enter"), colour = Palette.Plum }));

    /// <summary>Composes a cap with a sign for keyboards and one for gamepads. The latter shows the place of the
    /// button, because the letters on gamepads differ.</summary>
    static SceneObject Compose(Anchor corner, Vector2 at, Vector2 onPad, Func<bool> isChosen, SceneObject sign)
    {
        var pad = Ui.Object("Pad", Anchor.Fill);
        foreach (var side in sides)
            pad.Add(Shapes.Disc("Button", Anchor.Centre, side, DotRadius,
                side == onPad ? Palette.Coral : Palette.CreamLip));
        var cap = Ui.Object("Cap", Anchor.Fill, default, default,
            Shapes.Fill("Lip", Palette.Plum, Radius, edge: -3, down: 2),
            Shapes.Fill("Face", Colour.White, Radius), sign, pad);
        cap.SetActive(false);
        return Ui.Object("Key", corner.By(0.5f, 0.5f), new Vector2(Size), at,
            new KeyCap { cap = cap, sign = sign, pad = pad, isChosen = isChosen }, cap);
    }

    protected override void Update()
    {
        cap.SetActive(Keys.AreUsed && KeyFocus.Owner is null && isChosen());
        sign.SetActive(!Keys.IsGamepadUsed);
        pad.SetActive(Keys.IsGamepadUsed);
    }
}
