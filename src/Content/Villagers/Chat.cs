using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Villagers;

/// <summary>A place where two villagers meet and talk in turns, and where the hero may listen. A villager who is alone
/// waits for a second one for a while.</summary>
public sealed class Chat : Component
{
    const float SecondsToWait = 25;
    const float SecondsPerTurn = 3.2f;
    const float SecondsToBegin = 0.5f;
    const float SecondsToFade = 0.25f;
    const float MetresApart = 1.1f;
    const float SignHeight = 2.9f;
    const int Turns = 6;

    readonly VillagerMind[] people = new VillagerMind[2];
    readonly (Speech Speaker, string Key)[] lines = new (Speech, string)[2];
    int speaker;
    int turns;
    float passed;

    public required SmartActionObject[] spots;

    /// <summary>The talk as the hero can hear it. Switched off unless two villagers are here.</summary>
    public required Conversation talk;

    public static SceneObject Place(float x, float z, float yaw)
    {
        var talk = new Conversation { lines = [], Enabled = false };
        SceneObject[] spots = [Stand(-MetresApart / 2, yaw: 0), Stand(MetresApart / 2, yaw: 180)];
        return new SceneObject("Chat", new Vector3(x, 0, z), yaw)
        {
            new Chat { talk = talk, spots = Array.ConvertAll(spots, static one => one.Get<SmartActionObject>()!) },
            spots,
            new SceneObject("Sign", at: new Vector3(0, SignHeight, 0), layer: Layers.Trigger)
            {
                talk, new SphereCollider { radius = 0.5f, center = new Vector3(0, -SignHeight, 0), isTrigger = true },
            },
        };

        // The villagers may stay for 300 seconds, but they leave as soon as the talk is over.
        static SceneObject Stand(float z, float yaw) =>
            Spots.Stay(SmartObjectTag.StreetIdle, "Movement", 0, z, yaw, seconds: 300);
    }

    protected override void Update()
    {
        passed += GameTime.deltaTime;
        bool isFirstHere = spots[0].IsRunning;
        bool isSecondHere = spots[1].IsRunning;
        if ((isFirstHere && isSecondHere) != talk.Enabled)
            SetTalking(!talk.Enabled);
        else if (talk.Enabled)
            Talk();
        else if (!isFirstHere && !isSecondHere)
            passed = 0;
        else if (passed > SecondsToWait)
            Part();
    }

    void SetTalking(bool isTalking)
    {
        for (int i = 0; i < people.Length; i++)
        {
            if (isTalking)
                people[i] = spots[i].Actor!.Get<VillagerMind>()!;
            // While the two talk, they say their usual words to each other and not to people who come by.
            var own = people[i].Get<SmallTalk>()!;
            own.Enabled = !isTalking;
            lines[i] = (own.speech, own.Line);
        }
        talk.lines = lines;
        talk.Enabled = isTalking;
        turns = 0;
        passed = isTalking ? SecondsPerTurn - SecondsToBegin : 0;
    }

    /// <summary>Lets the villagers speak in turns. While the hero listens, nobody leaves, and each waits until the
    /// other one has finished.</summary>
    void Talk()
    {
        int other = 1 - speaker;
        foreach (var spot in spots)
            spot.canBeInteruptedSoft = !talk.IsRunning;
        if (talk.IsRunning ? lines[other].Speaker.IsTalking : passed > SecondsPerTurn && turns < Turns)
            Speak(other);
        else if (!talk.IsRunning && passed > SecondsPerTurn)
            Part();
    }

    void Speak(int who)
    {
        speaker = who;
        passed = 0;
        people[who].Animator.CrossFade(++turns % 3 == 0 ? "Gossip" : "Talk", SecondsToFade);
        people[1 - who].Animator.CrossFade("Listen", SecondsToFade);
    }

    void Part()
    {
        foreach (var spot in spots)
            if (spot.IsRunning)
                spot.actionBehaviour!.EndAction();
    }
}
