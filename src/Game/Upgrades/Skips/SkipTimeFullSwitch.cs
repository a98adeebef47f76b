using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Skips;

/// <summary>Once a skip covers all the time that is left, nobody needs to know how much it takes away: it says that all
/// is ready.</summary>
public sealed class SkipTimeFullSwitch : Component
{
    public required SceneObject less;
    public required SceneObject ready;

    public void SetFullTimeSkip(bool state)
    {
        less.SetActive(!state);
        ready.SetActive(state);
    }
}
