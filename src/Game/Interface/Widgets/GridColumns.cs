using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Sets the columns of the grid on the same object: fewer on upright screens, and never more than there are
/// things to show.</summary>
public sealed class GridColumns : Component
{
    public required int portrait;
    public required int wide;

    protected override void OnEnable() => Follow();
    protected override void Update() => Follow();

    void Follow()
    {
        int shown = 0;
        foreach (var child in transform.Children)
            if (child.sceneObject.ActiveSelf)
                shown++;
        Get<GridLayout>()!.columns = Math.Clamp(shown, 1, Canvas.IsPortrait ? portrait : wide);
    }
}
