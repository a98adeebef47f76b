using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Villagers.Work;

/// <summary>Lets a villager mine or harvest, and puts what he gets into his bag.</summary>
public sealed class CharacterExtractionSystem : Component
{
    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    Animator Animator => field ??= Node.Get<Animator>()!;
    CharacterInventory Inventory => field ??= Node.Get<CharacterInventory>()!;

    public float damage = 1;

    /// <summary>Name of the animation event at which the villager's tool hits.</summary>
    public string strike = nameof(OnExtract);
    public required AnimationGenericPlay extractAnimation;

    public event Action? onStop;

    public ExtractableResource? Resource { get; private set; }

    protected override void OnCreate() => Animator.On(strike, OnExtract);

    protected override void Update()
    {
        if (Resource is not { IsDestructed: true })
            return;
        onStop?.Invoke();
        Stop();
    }

    public void SetTarget(ExtractableResource? resource) => Resource = resource;
    public void PlayExtract() => extractAnimation.Play(Animator);
    public void OnExtract() => Resource?.Extract(damage, GetDrop, addDropResources: 0, multiplier: 1);

    public void Stop()
    {
        extractAnimation.Stop();
        Resource = null;
    }

    void GetDrop(ExtractableResource.DropData drop)
    {
        if (drop.Resource is not null)
            Inventory.AddInventoryItem(drop.Resource, drop.Count);
    }
}
