using Dunefall.Engine.Drawing;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Spare.Player.View;

/// <summary>Shows a line that leads to where the hero should go next. The player can switch it off for good.</summary>
public sealed class Player_Compass : Component
{
    const string SaveKey = "arrowTutorialDisable";

    static readonly Vector3 height = new(0, 1.05f, 0);

    float hideDistance;
    bool isDisable;

    /// <summary>The line. It has to be on an object of its own and have two points.</summary>
    public required LineView LineRenderer;

    public Transform? target { get; private set; }

    protected override void OnStart()
    {
        isDisable = Preferences.GetInt(SaveKey, 0) == 1;
        if (isDisable)
            Show(false);
    }

    protected override void Update()
    {
        if (isDisable)
            return;
        bool isShown = target != null && (hideDistance == 0 || Distance(target!.Position) >= hideDistance);
        Show(isShown);
        if (!isShown)
            return;
        var place = transform.Position;
        LineRenderer.points[0] = place + height;
        LineRenderer.points[1] = target!.Position with { Y = place.Y } + height;
    }

    /// <summary>Sets where the line leads. It hides while the target is closer than <paramref name="minDistance"/>
    /// metres; at 0 it never hides.</summary>
    public void SetNewTarget(Transform newTarget, float minDistance)
    {
        if (!isDisable)
        {
            target = newTarget;
            hideDistance = minDistance;
        }
    }

    public void ClearTarget(Transform oldTarget)
    {
        if (!isDisable && target == oldTarget)
        {
            target = null;
            hideDistance = 0;
        }
    }

    public void SetDisable()
    {
        isDisable = true;
        Show(false);
        Preferences.Set(SaveKey, 1);
    }

    void Show(bool isShown) => LineRenderer.sceneObject.SetActive(isShown);

    float Distance(Vector3 point) => ((point - transform.Position) with { Y = 0 }).Length();
}
