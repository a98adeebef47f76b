using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Lets Enter press the button beside it, which stands in the world and is only seen while the hero is near.</summary>
public sealed class PressedByKeys : Component
{
    /// <summary>What he pays for goes first.</summary>
    protected override void Update()
    {
        if (transform.Scale.X != 0 && Ui.IsFree(transform) && KeyFocus.IsPressedInWorld(sceneObject))
            Get<Button>()!.Click();
    }
}
