using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>Clouds that drift over the screen from above.</summary>
public sealed class UICloudFade : Component
{
    bool isEnable;

    /// <summary>Height of the clouds in canvas units: first without any clouds on the screen, then when it is full of
    /// them.</summary>
    public Vector2 positionRange;
    public required RectTransform cloud;

    public float Lerp { get; private set; }

    protected override void OnStart()
    {
        cloud.sceneObject.SetActive(false);
        if (UIManager.GetModule<UIExpedition>() is { } screen)
            screen.Map.onShow += () => isEnable = true;
    }

    public void SetLerp(float value)
    {
        Lerp = Math.Clamp(value, 0, 1);
        if (!isEnable)
            return;
        cloud.anchoredPosition =
            cloud.anchoredPosition with { Y = positionRange.X + Lerp * (positionRange.Y - positionRange.X) };
        cloud.sceneObject.SetActive(Lerp > 0);
    }

    /// <summary>Moves the clouds in or out completely, within a second.</summary>
    public void SetLerpAnimation(bool show)
    {
        Tweening.KillOf(this);
        float to = show ? 1 : 0;
        Tweening.Virtual(Lerp, to, MathF.Abs(to - Lerp), SetLerp, this).SetEase(Ease.Linear);
    }
}
