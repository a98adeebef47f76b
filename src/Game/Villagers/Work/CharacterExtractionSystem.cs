using System;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Villagers.Work;

/// <summary>Lets a villager mine or harvest, and keep what drops.</summary>
public sealed class CharacterExtractionSystem : Component
{
    Animator animator = null!;
    CharacterInventory inventory = null!;

    public float damage = 1;

    /// <summary>At its strike it calls this.</summary>
    public string strike = nameof(OnExtract);
    public required AnimationGenericPlay extractAnimation;

    public event Action? onStop;

    public ExtractableResource? Resource { get; private set; }

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        animator = node.Get<Animator>()!;
        inventory = node.Get<CharacterInventory>()!;
        animator.On(strike, OnExtract);
    }

    protected override void Update()
    {
        if (Resource is not { IsDestructed: true })
            return;
        onStop?.Invoke();
        Stop();
    }

    public void SetTarget(ExtractableResource? resource) => Resource = resource;
    public void PlayExtract() => extractAnimation.Play(animator);
    public void OnExtract() => Resource?.Extract(damage, GetDrop, addDropResources: 0, multiplier: 1);

    public void Stop()
    {
        extractAnimation.Stop();
        Resource = null;
    }

    void GetDrop(ExtractableResource.DropData drop)
    {
        if (drop.Resource is not null)
            inventory.Collection.Add(drop.Resource, drop.Count);
    }
}
