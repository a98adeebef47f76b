using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>The button of every gift. Colour and picture tell what it takes; place and size stay.</summary>
public sealed class FilmButton : Component
{
    /// <summary>What the gift takes now.</summary>
    public enum Counter_State
    {
        Video = 0,
        /// <summary>Nothing is asked for.</summary>
        VIP = 1,
        Gems = 2,
        /// <summary>The next one needs time.</summary>
        Disabled = 3,
    }

    const float UsualText = 46;
    const float Usual = 84;

    public required ButtonPaint paint;
    public required Image picture;
    public required Label text;
    public required Label left;

    /// <summary>"3 left" hangs on the upper edge, on a low button above its text. What is given may stand behind the
    /// text.</summary>
    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, Vector2 size, Button button,
        params ReadOnlySpan<Graphic> given)
    {
        var picture = new Image { sprite = Sprite.Pictogram("film") };
        var text = new Label();
        var left = new Label();
        var face = RoundButton.Compose(
            name,
            anchor,
            at,
            size,
            ButtonKind.System,
            button,
            MathF.Max(MathF.Min(UsualText, size.Y * 0.62f), size.Y * 0.45f),
            [picture, text, .. given]);
        face.Add(Marks.Left(left, Anchor.TopRight, new Vector2(-60, MathF.Max(0, Usual - size.Y))));
        face.Add(new FilmButton { paint = face.Get<ButtonPaint>()!, picture = picture, text = text, left = left });
        return face;
    }

    /// <summary>With "WATCH", an amount or a time, and how many are left, if that is to be said.</summary>
    public void Show(Counter_State state, string says, string howManyLeft = "")
    {
        (picture.sprite, var kind) = state switch
        {
            Counter_State.Video => (Sprite.Pictogram("film"), ButtonKind.System),
            Counter_State.VIP => (Sprite.Icon("i_crown"), ButtonKind.OwnThings),
            Counter_State.Gems => (Sprite.Icon("i_gem"), ButtonKind.Confirm),
            _ => (Sprite.Pictogram("clock"), ButtonKind.Locked),
        };
        picture.Rect.sizeDelta = new Vector2(CentredRow.SizeOf(picture.sprite, text.size));
        paint.Kind = kind;
        text.text = says;
        left.text = howManyLeft;
        left.Rect.Parent!.sceneObject.SetActive(howManyLeft != "");
    }
}
