namespace Dunefall.Game.Quests.Actions;

/// <summary>From now on villagers know thirst or hunger, or no longer.</summary>
public sealed class SetNpcStatusEnable : VillagersAction
{
    public enum Status { Thirsty, Starve }

    public Status status;
    public bool enabled = true;

    /// <summary>Only the first time: later it stays as it was saved.</summary>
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
