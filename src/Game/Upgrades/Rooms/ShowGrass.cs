using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Rooms;

/// <summary>Turns the land around a place green, or dry again.</summary>
public sealed class ShowGrass : Component
{
    /// <summary>Radius of the first blades of grass, compared with the radius of the full green.</summary>
    const float OuterEdge = 1.25f;

    public required GreenRing ring;

    /// <summary>Radius of the green land in metres.</summary>
    public float radius = 1;

    /// <summary>Seconds that the change takes.</summary>
    public float duration = 1;

    /// <summary>Turns the land green, or dry again. While a curtain covers the screen, this takes no time.</summary>
    public void Play(bool state)
    {
        Tweening.KillOf(this);
        float reach = state ? radius : 0;
        if (Screen.isCovered)
            Show(reach);
        else
            Tweening.To(this, () => ring.innerRadius, Show, reach, duration);
    }

    void Show(float reach) => (ring.innerRadius, ring.outerRadius) = (reach, reach * OuterEdge);
}
