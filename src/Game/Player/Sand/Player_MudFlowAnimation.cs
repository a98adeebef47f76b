using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Sand;

/// <summary>Animates the sand that flies into the vacuum's nozzle: it rises when digging begins and is swallowed at the
/// end.</summary>
public sealed class Player_MudFlowAnimation : Component
{
    const float SecondsToVanish = 0.3f;

    /// <summary>Rotation of the sand before digging begins. Setting it turns the sand there at once.</summary>
    public Vector3 idleRotation
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled)
                HideInstantly();
        }
    }

    public Vector3 workRotation;
    public float workTransitionDuration = 0.3f;
    public required VacuumStream graphic;

    protected override void OnEnable() => HideInstantly();

    public void Show()
    {
        Tweening.KillOf(transform);
        transform.TweenLocalRotate(workRotation, workTransitionDuration);
        graphic.strength = 1;
    }

    /// <summary>Lets the sand vanish, and then destroys its object.</summary>
    public void Hide()
    {
        graphic.strength = 0;
        sceneObject.Destroy(SecondsToVanish);
    }

    void HideInstantly()
    {
        Tweening.KillOf(transform);
        transform.LocalEulerAngles = idleRotation;
    }
}
