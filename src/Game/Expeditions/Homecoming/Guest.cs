using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Game.Expeditions.Homecoming;

/// <summary>Somebody, or something, that comes home with the hero once it is found. Until then its object is
/// off.</summary>
public abstract class Guest
{
    public required ExpeditionTreasureType find;
    public required SceneObject who;

    /// <summary>What is said when they are there, and by whom.</summary>
    public required Speech speaker;
    public required string words;

    /// <summary>Metres from the ground to the top of the words that are said over a head.</summary>
    public virtual float Height => 3.7f;

    public bool IsComing => find.IsComplete && !who.ActiveSelf;

    /// <summary>Appears far away and comes to its place, as fast as the hero.</summary>
    public abstract void Come(Vector3 from, Vector3 to, float speed);

    public virtual void Greet() { }

    /// <summary>Goes on as everybody does who lives there.</summary>
    public abstract void MoveIn();
}
