using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Props;

/// <summary>Sets the number of physics steps per second.</summary>
public sealed class PhysicsUpdateRate : Component
{
    public int updatesPerSecond = 60;

    protected override void OnStart() => GameTime.targetStepTime = 1f / updatesPerSecond;
}
