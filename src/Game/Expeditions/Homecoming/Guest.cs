using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Game.Expeditions.Homecoming;

/// <summary>A villager, animal or thing that comes home with the hero after it has been found.</summary>
public abstract class Guest
{
    public required ExpeditionTreasureType find;

    /// <summary>Contains the guest, and is switched off until he comes.</summary>
    public required SceneObject who;

    /// <summary>Who speaks when the guest has arrived.</summary>
    public required Speech speaker;

    /// <summary>Key of the text that is said.</summary>
    public required string words;

    /// <summary>Metres from the ground to the top of the guest, including words that are said over its head.</summary>
    public virtual float Height => 3.7f;

    public bool IsComing => find.IsComplete && !who.ActiveSelf;

    /// <summary>Makes the guest appear at <paramref name="from"/> and come to its place at the hero's speed.</summary>
    public abstract void Come(Vector3 from, Vector3 to, float speed);

    public virtual void Greet() { }

    /// <summary>Lets the guest begin its life in the village.</summary>
    public abstract void MoveIn();
}
