using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Spare.Interface.Tutorials;

/// <summary>Draws the streak that a finger leaves when it swipes to the side.</summary>
public sealed class SwipeTrail : Component
{
    const float VanishSeconds = 0.2f;

    float front;
    float end;
    float velocity;

    /// <summary>The image of the streak, a child of this object. A streak that is as long as it is high looks like a
    /// dot.</summary>
    public required Image streak;

    /// <summary>Lets the streak follow the finger. Otherwise the streak stays where it is and gets shorter.</summary>
    public bool emitting;

    float Place => ((RectTransform)transform).anchoredPosition.X;

    protected override void OnEnable()
    {
        front = Place;
        end = Place;
        velocity = 0;
        streak.Enabled = true;
    }

    protected override void OnDisable() => streak.Enabled = false;

    protected override void LateUpdate()
    {
        if (emitting)
            front = Place;
        end = Smooth.Damp(end, front, ref velocity, VanishSeconds, GameTime.deltaTime);
        var rect = streak.Rect;
        rect.sizeDelta = rect.sizeDelta with { X = MathF.Abs(front - end) + rect.sizeDelta.Y };
        rect.anchoredPosition = new Vector2((front + end) / 2 - Place, 0);
    }
}
