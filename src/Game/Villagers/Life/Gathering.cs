namespace Dunefall.Game.Villagers.Life;

/// <summary>Calls the villagers together, to eat and dance or only to cheer.</summary>
public sealed class Gathering : Component
{
    /// <summary>The place of each villager, by the name of his object.</summary>
    public required Dictionary<string, Transform> places;

    /// <summary>Lets the gathering begin with a meal.</summary>
    public bool isForMeal = true;

    /// <summary>Returns true from the call until the villagers go back to their daily life.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Returns true while the villagers are eating, or on their way to the meal.</summary>
    public bool IsMeal { get; private set; }

    public void Call() => (IsOn, IsMeal) = (true, isForMeal);
    public void Dance() => IsMeal = false;
    public void End() => IsOn = IsMeal = false;

    public Transform? PlaceOf(VillagerMind guest) => places.GetValueOrDefault(guest.sceneObject.name);
}
