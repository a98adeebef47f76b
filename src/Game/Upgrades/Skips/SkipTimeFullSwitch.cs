namespace Dunefall.Game.Upgrades.Skips;

/// <summary>Switches a label for skipping: if one skip covers all the remaining time, the label says that everything is
/// ready, instead of how many minutes are saved.</summary>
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
