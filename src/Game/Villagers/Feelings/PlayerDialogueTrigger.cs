using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>Offers the player to listen to the nearest people who have something to say. The offer disappears while the
/// hero walks, so that a thumb that steers him doesn't press it.</summary>
public sealed class PlayerDialogueTrigger : Component
{
    const float SecondsBetweenSearches = 0.1f;
    const string ListenedKey = "listened_to_people";

    readonly Collider[] found = new Collider[16];
    Player_Interactable_Behaviour_Button button = null!;
    MovementEngine? legs;
    Conversation? nearest;

    public required Template buttonTemplate;
    public required LayerMask layerMask;

    /// <summary>Metres within which the hero finds people who have something to say.</summary>
    public float radius = 4;

    protected override void OnStart()
    {
        legs = Get<MovementEngine>();
        button = buttonTemplate.Spawn(transform.Position).Get<Player_Interactable_Behaviour_Button>()!;
        button.onClick += Listen;
        button.SetTutorialHandActive(SaveServicePrefs.GetInt(ListenedKey, 0) == 0);
        button.SetShow(false);
    }

    protected override void Update()
    {
        if (!TimeStaticService.Every(SecondsBetweenSearches))
            return;
        nearest = legs?.MoveDirection is null or { X: 0, Z: 0 } ? FindNearest() : null;
        // The player couldn't see or press a button that lies behind his counters.
        if (nearest is not null && !FreeScreen.Shows(nearest.transform.Position))
            nearest = null;
        button.SetShow(nearest is not null);
        if (nearest is not null)
            button.SetPosition(nearest.transform.Position);
    }

    /// <summary>Returns the nearest people who have something to say and aren't talking yet.</summary>
    Conversation? FindNearest()
    {
        Conversation? best = null;
        float least = float.MaxValue;
        int count = PhysicsWorld.OverlapSphere(transform.Position, radius, found, layerMask);
        foreach (var collider in found.AsSpan(0, count))
        {
            float away = Vector3.Distance(collider.transform.Position, transform.Position);
            if (away < least && collider.Get<Conversation>() is { IsActiveAndEnabled: true, IsRunning: false } one)
            {
                best = one;
                least = away;
            }
        }
        return best;
    }

    void Listen()
    {
        SaveServicePrefs.SetInt(ListenedKey, 1);
        button.SetTutorialHandActive(false);
        button.SetShow(false);
        nearest?.StartDialogue(static _ => { });
    }
}
