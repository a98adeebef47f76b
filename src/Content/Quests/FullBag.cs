using Dunefall.Engine.Running;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;

namespace Dunefall.Content.Quests;

/// <summary>Helps a hero whose bag is full of sand: the machines that take the sand blink, and he wishes to be led to
/// one of them.</summary>
sealed class FullBag(ResourcesFactory[] machines) : Component, IWish
{
    const float SecondsBetweenLooks = 0.5f;

    /// <summary>Pieces of sand for which a machine has to have room. Otherwise, the line would come and go at a machine
    /// that has just been filled, with each piece that it uses up.</summary>
    const int WorthTheWay = 10;

    readonly List<ResourcesFactory> chosen = [];
    float pause;

    PlayerRoot Hero => field ??= DiNodeExternal.Get<PlayerRoot>()!;
    Player_DiggingSand Vacuum => field ??= Hero.GetInChildren<Player_DiggingSand>(includeInactive: true)!;
    Player_Cargo_Interact Giving => field ??= Hero.GetInChildren<Player_Cargo_Interact>(includeInactive: true)!;

    public bool IsFulfilled => chosen.Count == 0;

    /// <summary>Composes the help for machines that take sand.</summary>
    public static SceneObject Compose(SceneObject place, params string[] names)
    {
        var things = new Things(place);
        var machines = Array.ConvertAll(names, name => things.Get<ResourcesFactory>(name));
        foreach (var one in machines)
            one.sceneObject.Add(new Blinking { Enabled = false });
        return new SceneObject("Full Bag") { new FullBag(machines) };
    }

    public void FindPlaces(List<Place> found)
    {
        foreach (var one in chosen)
            found.Add(IsStuck(one) ? new(one.output.cargo.transform) { IsExact = true } : one.input.cargo.Spot);
    }

    protected override void OnStart() => DiNodeExternal.Get<Guide>()?.Hear(Guide.Voice.FullBag, this);

    protected override void Update()
    {
        pause -= GameTime.deltaTime;
        if (pause > 0)
            return;
        pause = SecondsBetweenLooks;
        Choose();
        foreach (var one in machines)
            one.Get<Blinking>()!.Enabled = chosen.Contains(one);
    }

    /// <summary>Chooses the machines that are most useful now, or none if the hero has to keep all his sand for the
    /// story.</summary>
    void Choose()
    {
        chosen.Clear();
        int best = 1;
        foreach (var one in machines)
        {
            int use = Vacuum.IsWorthEmptying ? UseOf(one) : 0;
            if (use > best)
                chosen.Clear();
            if (use < best)
                continue;
            best = use;
            chosen.Add(one);
        }
    }

    /// <summary>Returns how useful a machine is now: 3 if the story needs what it makes, 2 if it only has room, 1 if it
    /// is full, and 0 if the hero can't bring it anything.</summary>
    int UseOf(ResourcesFactory one)
    {
        if (!one.input.cargo.IsActiveAndEnabled || !Giving.CanSpare(Vacuum.collectedResource, one.input.cargo))
            return 0;
        if (!HasRoom(one))
            return 1;
        return Giving.IsNeeded(one) ? 3 : 2;
    }

    static bool HasRoom(ResourcesFactory one) => one.input.cargo.GetFreeSlotsCount() >= WorthTheWay;

    /// <summary>Returns whether a full machine can't work on before the hero has taken away what it has made.</summary>
    static bool IsStuck(ResourcesFactory one) => !HasRoom(one) && !one.output.cargo.HasEmptySlot();
}
