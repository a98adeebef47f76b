using System;
using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface.Buttons;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Tells whoever plays by keys or gamepad what to press: for the buttons round the screen, and for the one
/// before which he stands.</summary>
public sealed class KeyCap : Component
{
    const float Size = 46;
    const float Radius = 14;
    const float Dot = 6;
    const float Apart = 12;

    static readonly Vector2 upper = new(0, Apart);
    static readonly Vector2 lower = -upper;
    static readonly Vector2[] sides = [upper, new(Apart, 0), lower, new(-Apart, 0)];

    public required SceneObject cap;
    public required SceneObject sign;
    public required SceneObject pad;

    /// <summary>Whether the key leads here now.</summary>
    public required Func<bool> isMeant;

    /// <summary>Of all buttons round the screen, to which it leads, on the first one. Held at the upper left
    /// corner.</summary>
    public static SceneObject Compose(string letter, Vector2 at, Func<bool> isFirst) => Compose(
        Anchor.TopLeft, at, upper, isFirst,
        Ui.Object("Letter", Anchor.Fill, default, default,
            new Label { text = letter, size = 34, colour = Palette.Plum }));

    /// <summary>Enter, on the lower right corner of a button in the world. As long as that is locked nothing is
    /// said.</summary>
    public static SceneObject Enter(Button button) => Compose(
        Anchor.BottomRight, new Vector2(-4, 0), lower,
        () => button.interactable && button.GetInParents<PressedByKeys>() is { IsMeant: true },
        Ui.Object("Sign", Anchor.Centre, new Vector2(36), default,
            new Image { sprite = Sprite.Pictogram("enter"), colour = Palette.Plum }));

    /// <summary>A gamepad has no letters that all makers agree on, but a place for each of its four buttons.</summary>
    static SceneObject Compose(Anchor corner, Vector2 at, Vector2 onPad, Func<bool> isMeant, SceneObject sign)
    {
        var pad = Ui.Object("Pad", Anchor.Fill);
        foreach (var side in sides)
            pad.Add(Shapes.Disc("Button", Anchor.Centre, side, Dot, side == onPad ? Palette.Coral : Palette.CreamLip));
        var cap = Ui.Object("Cap", Anchor.Fill, default, default,
            Shapes.Fill("Lip", Palette.Plum, Radius, edge: -3, down: 2),
            Shapes.Fill("Face", Colour.White, Radius), sign, pad);
        cap.SetActive(false);
        return Ui.Object("Key", corner.By(0.5f, 0.5f), new Vector2(Size), at,
            new KeyCap { cap = cap, sign = sign, pad = pad, isMeant = isMeant }, cap);
    }

    protected override void Update()
    {
        cap.SetActive(Keys.AreUsed && KeyFocus.Owner is null && isMeant());
        sign.SetActive(!Keys.IsGamepadUsed);
        pad.SetActive(Keys.IsGamepadUsed);
    }
}
