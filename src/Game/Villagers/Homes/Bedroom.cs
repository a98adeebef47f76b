namespace Dunefall.Game.Villagers.Homes;

/// <summary>Plays the sounds of sleep in a house while residents are at home.</summary>
public sealed class Bedroom : Component
{
    public required Dorm dorm;

    /// <summary>Plays the sounds whenever it is active.</summary>
    public required SceneObject sleep;

    protected override void Update() => sleep.SetActive(dorm.IsSomebodyHome);
}
