using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Spare.Interface.Widgets;

/// <summary>Shows a cursor that follows the finger smoothly while it touches the screen.</summary>
public sealed class UICursor : UIElement
{
    const float ShowSeconds = 0.2f;
    const float HideSeconds = 0.5f;

    Vector2 velocity;

    public required RectTransform cursor;

    /// <summary>Hides the cursor until the game session begins.</summary>
    public bool enableOnGameStart;

    /// <summary>Seconds by which the cursor lags behind the finger.</summary>
    public float smooth = 0.05f;
    /// <summary>Greatest speed of the cursor in canvas units per second.</summary>
    public float speed = float.PositiveInfinity;

    public bool cursorShowed { get; private set; }

    protected override void OnStart()
    {
        if (!enableOnGameStart)
            return;
        User.GetSession().onGameRunned += Appear;
        sceneObject.SetActive(false);
    }

    protected override void Update() => MouseFollow();

    protected override void OnDestroy() => User.GetSession().onGameRunned -= Appear;

    public void ShowCursor() => canvas.TweenAlpha(1, ShowSeconds);
    public void HideCursor() => canvas.TweenAlpha(0, HideSeconds);

    void Appear() => sceneObject.SetActive(true);

    void MouseFollow()
    {
        bool isDown = Touches.Count > 0 && Touches.Get(0).IsDown;
        if (isDown)
        {
            var mousePoint = UIUtilities.ScreenToRect((RectTransform)canvas.transform, Touches.Get(0).Position);
            var place = cursor.LocalPosition;
            var next = cursorShowed ? Smooth.Damp(new Vector2(place.X, place.Y), mousePoint, ref velocity, smooth,
                GameTime.deltaTime, speed) : mousePoint;
            cursor.LocalPosition = new Vector3(next, 0);
        }
        if (isDown == cursorShowed)
            return;
        cursorShowed = isDown;
        if (isDown)
            ShowCursor();
        else
            HideCursor();
    }
}
