using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Rooms;

/// <summary>Land that turns green round a place, and dry again.</summary>
public sealed class ShowGrass : Component
{
    /// <summary>The first blades are that much further out.</summary>
    const float Ahead = 1.25f;

    public required GreenRing ring;

    /// <summary>In metres.</summary>
    public float radius = 1;

    /// <summary>In seconds.</summary>
    public float duration = 1;

    /// <summary>What happens behind a curtain takes no time.</summary>
    public void Play(bool state)
    {
        Tweening.KillOf(this);
        float reach = state ? radius : 0;
        if (Screen.isCovered)
            Show(reach);
        else
            Tweening.To(this, () => ring.innerRadius, Show, reach, duration);
    }

    void Show(float reach) => (ring.innerRadius, ring.outerRadius) = (reach, reach * Ahead);
}
