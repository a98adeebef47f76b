using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Timing;

/// <summary>Calls plain objects in every frame and runs their routines. It is destroyed with its scene, so subscribe
/// again after each load.</summary>
public sealed class TickService : Component
{
    static TickService? current;

    public event Action? onUpdate;
    public event Action? onLateUpdate;

    static TickService() => ProcessState.OnReset(() => current = null);

    /// <summary>The service of the current scene, created when it is first needed.</summary>
    public static TickService instance
    {
        get
        {
            if (current == null)
                current = SceneManager.Active.Add(new SceneObject("Tick Service")).AddComponent<TickService>();
            return current;
        }
    }

    protected override void Update() => onUpdate?.Invoke();
    protected override void LateUpdate() => onLateUpdate?.Invoke();
}
