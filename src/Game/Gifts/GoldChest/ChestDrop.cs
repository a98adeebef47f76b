using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>Throws coins out of a chest, one after another. They land on the ground, where the hero can collect
/// them.</summary>
public sealed class ChestDrop : Component
{
    public enum TypeDrop
    {
        Random = 0,
        Circle = 1,
    }

    /// <summary>Number of equal heaps into which the coins are divided. What is left over becomes one more
    /// heap.</summary>
    const int HeapCount = 30;
    const float SecondsToGrow = 0.1f;

    /// <summary>Length of a random direction below which it is too short to be normalized.</summary>
    const float ShortestDirection = 0.00001f;

    public TypeDrop typeDrop;

    /// <summary>Metres between the chest and the places where the coins land.</summary>
    public float range = 3;

    /// <summary>Seconds between two throws.</summary>
    public float delayPerDrop = 0.02f;
    public ResourceJumpSettings resourceJumpSettings = new();

    /// <summary>Raised after each throw, with the number of coins in it.</summary>
    public event Action<int>? onThrown;

    /// <summary>Throws out this amount, beginning after <paramref name="firstDelay"/> seconds. The coins keep coming
    /// even if the chest disappears.</summary>
    public void Drop(CommonItem item, int amount, float firstDelay)
    {
        var from = transform.Position;
        var source = transform.Parent?.sceneObject.name ?? "";
        for (int i = 0; i <= HeapCount; i++)
        {
            int place = i;
            int units = i < HeapCount ? amount / HeapCount : amount % HeapCount;
            if (units > 0)
                Tweening.CallAfter(firstDelay + i * delayPerDrop,
                    () => Throw(item, units, source, from, from + range * Direction(place)));
        }
        sceneObject.SetActive(false);
    }

    void Throw(CommonItem item, int units, string source, Vector3 from, Vector3 to)
    {
        if (item.CreatePickUpObject(units) is not { } thrown || thrown.Get<PickUpResource>() is not { } pickup)
            return;
        pickup.Source = source;
        pickup.transform.Position = from;
        pickup.transform.LocalEulerAngles = new Vector3(0, 180, 0);
        pickup.transform.LocalScale = default;
        pickup.transform.TweenScale(1, SecondsToGrow).SetEase(Ease.Linear);
        pickup.JumpTweenToGround(to, resourceJumpSettings);
        onThrown?.Invoke(units);
    }

    Vector3 Direction(int place)
    {
        if (typeDrop == TypeDrop.Circle)
            return VectorUtilities.GetAroundCircleXZ(MathF.Tau / HeapCount * place, radius: 1);
        var direction = VectorUtilities.GetRandomCircleXZ();
        return direction.Length() > ShortestDirection ? Vector3.Normalize(direction) : Vector3.Zero;
    }
}
