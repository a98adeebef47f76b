using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>A button that gives a reward. Its colour and picture show what the reward costs: a film, gems or
/// nothing.</summary>
public sealed class FilmButton : Component
{
    /// <summary>What the reward costs now.</summary>
    public enum Counter_State
    {
        Video = 0,
        /// <summary>The reward is free, because the player owns the VIP pack.</summary>
        VIP = 1,
        Gems = 2,
        /// <summary>The next reward isn't ready yet.</summary>
        Disabled = 3,
    }

    const float UsualTextSize = 46;
    const float UsualHeight = 84;

    public required ButtonPaint paint;
    public required Image picture;
    public required Label text;
    public required Label left;

    /// <summary>Composes the button. A note such as "3 left" hangs on its upper edge, or above the text if the button
    /// is low. The graphics in <paramref name="given"/>, such as a picture of the reward, follow the text.</summary>
    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, Vector2 size, Button button,
        params ReadOnlySpan<Graphic> given)
    {
        var picture = new Image { sprite = Sprite.Pictogram("film") };
        var text = new Label();
        var left = new Label();
        var face = RoundButton.Compose(name, anchor, at, size, ButtonKind.System, button,
            MathF.Max(MathF.Min(UsualTextSize, size.Y * 0.62f), size.Y * 0.45f),
            [picture, text, .. given]);
        face.Add(Marks.Left(left, Anchor.TopRight, new Vector2(-60, MathF.Max(0, UsualHeight - size.Y))));
        face.Add(new FilmButton { paint = face.Get<ButtonPaint>()!, picture = picture, text = text, left = left });
        return face;
    }

    /// <summary>Shows the cost and a text such as "WATCH", an amount or a time. <paramref name="howManyLeft"/> is
    /// hidden if empty.</summary>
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
