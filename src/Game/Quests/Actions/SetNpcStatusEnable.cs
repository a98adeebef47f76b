namespace Dunefall.Game.Quests.Actions;

/// <summary>Lets the villagers become thirsty or hungry from this step on, or ends it.</summary>
public sealed class SetNpcStatusEnable : VillagersAction
{
    public enum Status { Thirsty, Starve }

    public Status status;
    public bool enabled = true;

    /// <summary>Thirst or hunger to begin with. Set only when the step runs for the first time; later the saved value
    /// counts.</summary>
    public float? value;

    public override void FireAction()
    {
        bool setsValue = value is not null && isFirstRun;
        foreach (var villager in Villagers)
            if (status == Status.Starve)
                villager.SetStarveState(enabled, setsValue, value ?? 0);
            else
                villager.SetThirstState(enabled, setsValue, value ?? 0);
    }
}
