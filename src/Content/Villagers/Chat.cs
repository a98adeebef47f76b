using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Villagers;

/// <summary>Where two meet and talk by turns, and the hero may listen. Who is alone waits for somebody, but not for
/// ever.</summary>
public sealed class Chat : Component
{
    const float SecondsToWait = 25;
    const float SecondsOfTurn = 3.2f;
    const float SecondsToBegin = 0.5f;
    const float SecondsToFade = 0.25f;
    const float Apart = 1.1f;
    const float AboveHeads = 2.9f;
    const int Turns = 6;

    readonly VillagerMind[] people = new VillagerMind[2];
    readonly (Speech Speaker, string Key)[] lines = new (Speech, string)[2];
    int speaker;
    int turns;
    float passed;

    public required SmartActionObject[] spots;

    /// <summary>Off while there is nothing to be heard.</summary>
    public required Conversation talk;

    public static SceneObject Place(float x, float z, float yaw)
    {
        var talk = new Conversation { lines = [], Enabled = false };
        SceneObject[] spots = [Stand(-Apart / 2, yaw: 0), Stand(Apart / 2, yaw: 180)];
        return new SceneObject("Chat", new Vector3(x, 0, z), yaw)
        {
            new Chat { talk = talk, spots = Array.ConvertAll(spots, static one => one.Get<SmartActionObject>()!) },
            spots,
            new SceneObject("Sign", at: new Vector3(0, AboveHeads, 0), layer: Layers.Trigger)
            {
                talk, new SphereCollider { radius = 0.5f, center = new Vector3(0, -AboveHeads, 0), isTrigger = true },
            },
        };

        // Until the other one has gone, too.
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
            // What he says to whoever comes by is to be heard here.
            var own = people[i].Get<SmallTalk>()!;
            own.Enabled = !isTalking;
            lines[i] = (own.speech, own.Line);
        }
        talk.lines = lines;
        talk.Enabled = isTalking;
        (turns, passed) = (0, isTalking ? SecondsOfTurn - SecondsToBegin : 0);
    }

    /// <summary>The hero hears one after the other, and nobody leaves before that.</summary>
    void Talk()
    {
        int other = 1 - speaker;
        foreach (var spot in spots)
            spot.canBeInteruptedSoft = !talk.IsRunning;
        if (talk.IsRunning ? lines[other].Speaker.IsTalking : passed > SecondsOfTurn && turns < Turns)
            Speak(other);
        else if (!talk.IsRunning && passed > SecondsOfTurn)
            Part();
    }

    void Speak(int who)
    {
        speaker = who;
        passed = 0;
        people[who].animator.CrossFade(++turns % 3 == 0 ? "Gossip" : "Talk", SecondsToFade);
        people[1 - who].animator.CrossFade("Listen", SecondsToFade);
    }

    void Part()
    {
        foreach (var spot in spots)
            if (spot.IsRunning)
                spot.actionBehaviour!.EndAction();
    }
}
