using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// Gives the grid beside it fewer columns on upright screens.
public sealed class GridColumns : Component
{
    public required int portrait, wide;

    protected override void OnEnable() => Follow();
    protected override void Update() => Follow();

    void Follow() => Get<GridLayout>()!.columns = Canvas.IsPortrait ? portrait : wide;
}
