using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>A shower of coins, one after another, that the hero collects from the ground.</summary>
public sealed class ChestDrop : Component
{
    public enum TypeDrop
    {
        Random = 0,
        Circle = 1,
    }

    /// <summary>One more holds the rest.</summary>
    const int Pickups = 30;
    const float SecondsToGrow = 0.1f;
    const float ShortestWay = 0.00001f;

    public TypeDrop typeDrop;

    /// <summary>Metres from the chest to where they land.</summary>
    public float range = 3;
    public float delayPerDrop = 0.02f;
    public ResourceJumpSettings resourceJumpSettings = new();

    /// <summary>So many are out.</summary>
    public event Action<int>? onThrown;

    /// <summary>It goes on when the chest is gone.</summary>
    public void Drop(CommonItem item, int amount, float firstDelay)
    {
        var from = transform.Position;
        var source = transform.Parent?.sceneObject.name ?? "";
        for (int i = 0; i <= Pickups; i++)
        {
            int place = i;
            int units = i < Pickups ? amount / Pickups : amount % Pickups;
            if (units > 0)
                Tweening.CallAnyway(firstDelay + i * delayPerDrop,
                    () => Throw(item, units, source, from, from + range * Way(place)));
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

    Vector3 Way(int place)
    {
        if (typeDrop == TypeDrop.Circle)
            return Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, 360f / Pickups * place, 0));
        var way = new Vector3(GameRandom.Range(-1f, 1f), 0, GameRandom.Range(-1f, 1f));
        return way.Length() > ShortestWay ? Vector3.Normalize(way) : Vector3.Zero;
    }
}
