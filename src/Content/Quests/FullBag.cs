using Dunefall.Engine.Running;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;

namespace Dunefall.Content.Quests;

/// <summary>Helps a hero whose bag is full of sand: a machine that takes the sand blinks, and he wishes to be led
/// there.</summary>
sealed class FullBag(ResourcesFactory[] machines) : Component, IWish
{
    const float SecondsBetweenLooks = 0.5f;

    ResourcesFactory? machine;
    float pause;

    PlayerRoot Hero => field ??= DiNodeExternal.Get<PlayerRoot>()!;
    Player_DiggingSand Vacuum => field ??= Hero.GetInChildren<Player_DiggingSand>(includeInactive: true)!;
    Player_Cargo_Interact Giving => field ??= Hero.GetInChildren<Player_Cargo_Interact>(includeInactive: true)!;

    public bool IsFulfilled => machine is null;

    /// <summary>Composes the help for machines that take sand. The first one that the story needs and that has room is
    /// the hero's goal, or else the last one.</summary>
    public static SceneObject Compose(SceneObject place, params string[] names)
    {
        var things = new Things(place);
        var machines = Array.ConvertAll(names, name => things.Get<ResourcesFactory>(name));
        foreach (var one in machines)
            one.sceneObject.Add(new Blinking { Enabled = false });
        return new SceneObject("Full Bag") { new FullBag(machines) };
    }

    public void FindPlaces(List<Place> found) => found.Add(machine!.input.cargo.Spot);

    protected override void OnStart() => DiNodeExternal.Get<Guide>()?.Hear(Guide.Voice.FullBag, this);

    protected override void Update()
    {
        pause -= GameTime.deltaTime;
        if (pause > 0)
            return;
        pause = SecondsBetweenLooks;
        machine = Vacuum.IsWorthEmptying ? Choose() : null;
        foreach (var one in machines)
            one.Get<Blinking>()!.Enabled = one == machine;
    }

    /// <summary>Returns null if the hero has to keep all his sand for the story.</summary>
    ResourcesFactory? Choose()
    {
        ResourcesFactory? last = null;
        foreach (var one in machines)
        {
            if (!Giving.CanSpare(Vacuum.collectedResource, one.input.cargo))
                continue;
            if (one.input.cargo.HasEmptySlot() && Giving.IsNeeded(one))
                return one;
            last = one;
        }
        return last;
    }
}
