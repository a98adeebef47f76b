using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Mining;

/// <summary>Throws several items from a table when the resource on the same object breaks, always towards the hero.
/// <see cref="ResourceDrops.useResourcesFromConfig"/> has to be set on the resource, or it pays twice.</summary>
public sealed class DropFromConfig : Component
{
    public required RequirementDropLevel dropConfig;

    ExtractableResource Resource => field ??= Get<ExtractableResource>()!;
    ResourceDrops Drops => field ??= Get<ResourceDrops>()!;
    PlayerRoot? player;
    RequirementDropLevel.Item[] items = [];

    protected override void OnCreate()
    {
        player = DiNodeExternal.Get<PlayerRoot>();
        items = dropConfig.GetNeededDropList(Resource.ReqLvl);
    }

    protected override void OnEnable() => Resource.OnStepEnd2 += DropOf;
    protected override void OnDisable() => Resource.OnStepEnd2 -= DropOf;

    /// <summary>Throws every item of the list in the same frame.</summary>
    public void Drop(ExtractableResource res)
    {
        foreach (var one in items)
            Throw(one, one.count, source: null);
    }

    /// <summary>Throws one piece's share of every item. The shares are rounded so that all pieces together give exactly
    /// the full count.</summary>
    void DropOf(ExtractableResource_Step step)
    {
        float pieces = Resource.StepsParentChildsCount;
        int id = step.GetIndex();
        string source = sceneObject.name.Replace("(Clone)", "");
        foreach (var one in items)
            Throw(one, Rounded((id + 1) / pieces * one.count) - Rounded(id / pieces * one.count), source);
    }

    void Throw(RequirementDropLevel.Item one, int count, string? source)
    {
        var towards = player == null ? Vector3.Zero : player!.transform.Position;
        for (int i = 0; i < count; i++)
            if (Drops.Throw(one.item, 1, transform.Position, towards) is { } pickUp && source is not null)
                pickUp.Source = source;
    }

    static int Rounded(float value) => (int)MathF.Round(value);
}
