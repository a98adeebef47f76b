using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>The streak that a finger leaves when it wipes to the side.</summary>
public sealed class SwipeTrail : Component
{
    const float SecondsToVanish = 0.2f;

    float front;
    float end;
    float velocity;

    /// <summary>Below this object; as long as it is high it is a dot.</summary>
    public required Image streak;

    /// <summary>Follows the finger. Otherwise it stays where it is and gets shorter.</summary>
    public bool emitting;

    float Place => ((RectTransform)transform).anchoredPosition.X;

    protected override void OnEnable()
    {
        (front, end, velocity) = (Place, Place, 0);
        streak.Enabled = true;
    }

    protected override void OnDisable() => streak.Enabled = false;

    protected override void LateUpdate()
    {
        if (emitting)
            front = Place;
        end = Smooth.Damp(end, front, ref velocity, SecondsToVanish, GameTime.deltaTime);
        var rect = streak.Rect;
        rect.sizeDelta = rect.sizeDelta with { X = MathF.Abs(front - end) + rect.sizeDelta.Y };
        rect.anchoredPosition = new Vector2((front + end) / 2 - Place, 0);
    }
}
