using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Hints;

/// <summary>Speaks for the story where the <see cref="Guide"/> decides about the line on the ground: it wishes to be
/// led to the goals of its step. Belongs on the step's object.</summary>
public sealed class PathToGoal : Component, IWish
{
    /// <summary>Seconds from the beginning of a step to its line. The card appears first.</summary>
    const float SecondsBeforeLine = 1.5f;

    double begunAt;
    bool isRead;

    /// <summary>Leads the line here instead of to the goal's own place.</summary>
    public Transform? target;

    public bool IsFulfilled => !IsActiveAndEnabled || Step.IsDone && Story.isAllQuestCompleted;

    /// <summary>The line rests from the end of a step until the player has read the card of the next one.</summary>
    public bool IsWaiting => Step.IsDone || !isRead;

    static UIQuestInfo? Card => UIManager.GetModule<UIQuestInfo>();
    ConditionValidator Step => field ??= Get<ConditionValidator>()!;
    ValidatorsSequence Story => field ??= DiNodeExternal.Get<ValidatorsSequence>()!;

    protected override void OnEnable()
    {
        begunAt = GameTime.time;
        if (!Step.IsDone && DiNodeExternal.TryGet(out Guide? guide))
            guide.Hear(Guide.Voice.Story, this);
    }

    /// <summary>Returns what the step is about, even before the line leads there: a price that the hero can't pay yet,
    /// and the nearest place where he gets on with the step.</summary>
    public IEnumerable<Place> FindSights()
    {
        if (FindPriceToSee() is { } price)
            yield return price;
        var found = new List<Place>();
        FindGoals(found);
        var hero = DiNodeExternal.Get<PlayerRoot>()!.transform.Position;
        if (found.Count > 0)
            yield return found.MinBy(one => Vector3.Distance(one.Spot, hero));
    }

    /// <summary>Leads to the goals again, and returns the place for the camera. That is a price, even if the hero can't
    /// pay it yet, but the line only leads there if the player has asked for it.</summary>
    public Place? LeadAgain(bool isAsked)
    {
        begunAt = 0;
        if (FindPriceToSee() is not { } price)
            return Player_FindResources.Ask(this);
        return isAsked ? Player_FindResources.Ask(new PlaceWish(FindPriceToSee)) : price;
    }

    public void FindPlaces(List<Place> found)
    {
        isRead |= Card is null or { IsRead: true };
        if (GameTime.time >= begunAt + SecondsBeforeLine)
            FindGoals(found);
    }

    public void OnReached(Place place) => Card?.RestHand();

    void FindGoals(List<Place> found)
    {
        foreach (var condition in Step.conditionArray.Conditions)
            if (!condition.IsDone && condition is IConditionPlace goal)
                goal.FindPlaces(found);
        found.RemoveAll(static one => one.IsToSee);
        if (target != null && found.Count > 0)
        {
            found.Clear();
            found.Add(new(target) { IsExact = true });
        }
        if (found.Count == 0 && Card?.Missing is { } missing)
            FindSources(missing, found);
    }

    /// <summary>Adds the places where the hero gets what is missing. If there are none, adds the road to what is only
    /// found on journeys.</summary>
    static void FindSources(InventoryCollection missing, List<Place> found)
    {
        foreach (var one in missing)
            if (one.amount > 0)
                Sources.Find(one.element, found, one.amount);
        if (found.Count == 0)
            foreach (var one in missing)
                if (one.amount > 0
                    && Player_FindResources.GetCustomSMH(SMHType.None, one.element)?.focusTarget is { } road)
                    found.Add(new(road.transform) { IsExact = true });
    }

    Place? FindPriceToSee()
    {
        foreach (var condition in Step.conditionArray.Conditions)
            if (!condition.IsDone && condition is IConditionPlace { Place: { IsToSee: true } price })
                return price;
        return null;
    }
}
