using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Places;
using Xunit;

namespace Dunefall.Game.Tests.Places;

public sealed class SpotTests : OnStage
{
    readonly Job job = new();

    [Fact]
    public void Only_one_person_of_an_admitted_kind_can_use_a_spot()
    {
        var spot = Spot(SmartActionActorTag.Villager_Boy);
        var bram = Person(SmartActionActorTag.Villager_Boy);
        var joss = Person(SmartActionActorTag.Villager_Boy);
        var mira = Person(SmartActionActorTag.Villager_Girl);
        stage.Frames();
        Assert.False(Finds(mira, out _));
        Assert.True(Finds(joss, out var found));
        Assert.Equal(spot, found);

        Assert.True(bram.ClaimSmartObject(spot));
        Assert.False(joss.ClaimSmartObject(spot));
        Assert.False(Finds(joss, out _));
        Assert.True(bram.StartAction(spot));
        Assert.False(joss.StartAction(spot));
        job.EndAction();
        Assert.True(spot is { IsComplete: true, CurrentState: SmartActionObject.State.Free, Actor: null });
        Assert.Null(bram.ClaimedObject);
        Assert.True(joss.ClaimSmartObject(spot));
    }

    [Fact]
    public void Switching_off_a_spot_or_its_user_frees_the_spot_even_before_the_action_begins()
    {
        var spot = Spot(SmartActionActorTag.Player);
        spot.alignActor = true;
        spot.canBeInteruptedSoft = false;
        var hero = Person(SmartActionActorTag.Player);
        stage.Frames();
        hero.ClaimSmartObject(spot);
        Assert.True(hero.StartAction(spot));
        stage.Run(0.1);
        hero.InteruptCurrentAction();
        Assert.True(spot.IsRunning);
        spot.Enabled = false;
        stage.Run(0.5);
        Assert.Equal(0, job.Entered);
        Assert.True(spot.CurrentState == SmartActionObject.State.Free && hero.ClaimedObject is null);

        spot.Enabled = true;
        hero.ClaimSmartObject(spot);
        hero.StartAction(spot);
        stage.Run(0.5);
        Assert.Equal(1, job.Entered);
        Assert.InRange(hero.transform.Position.X, -0.01f, 0.01f);
        hero.sceneObject.SetActive(false);
        Assert.Equal((1, SmartActionObject.State.Free), (job.Interrupted, spot.CurrentState));
    }

    [Fact]
    public void A_spot_that_is_switched_off_is_free_again_but_nobody_can_claim_it()
    {
        var spot = Spot(SmartActionActorTag.Villager_Boy);
        var bram = Person(SmartActionActorTag.Villager_Boy);
        var joss = Person(SmartActionActorTag.Villager_Boy);
        stage.Frames();
        bram.ClaimSmartObject(spot);
        spot.sceneObject.SetActive(false);
        Assert.Null(spot.Actor);
        Assert.False(joss.ClaimSmartObject(spot));
        spot.sceneObject.SetActive(true);
        Assert.True(joss.ClaimSmartObject(spot));
    }

    [Theory]
    [InlineData(BehavioursList.RunType.Sequence)]
    [InlineData(BehavioursList.RunType.Parallel)]
    public void Several_actions_at_a_spot_end_with_the_last_one_even_if_some_end_at_once(
        BehavioursList.RunType type)
    {
        var spot = Spot(SmartActionActorTag.Player);
        var done = new Job { isInstant = true };
        spot.actionBehaviour = new BehavioursList { runType = type, list = [done, job, new Job { isInstant = true }] };
        var hero = Person(SmartActionActorTag.Player);
        stage.Frames();
        for (int round = 1; round <= 2; round++)
        {
            hero.ClaimSmartObject(spot);
            Assert.True(hero.StartAction(spot));
            stage.Frames(3);
            Assert.Equal((round, round, true), (done.Entered, job.Entered, spot.IsRunning));
            job.EndAction();
            stage.Frames(2);
            Assert.True(spot.IsComplete);
        }
        hero.ClaimSmartObject(spot);
        hero.StartAction(spot);
        spot.InteruptAction(force: true);
        Assert.Equal(1, job.Interrupted);
    }

    [Fact]
    public void People_in_a_line_move_up_when_somebody_before_them_disappears()
    {
        var places = new[] { 0f, 1, 2 }.Select(x => stage.Add(new SceneObject("Place", new Vector3(x, 0, 0))).transform)
            .ToArray();
        var line = stage.Add(new AgentsQueue { QueuePoints = places });
        var agents = Enumerable.Range(0, 5).Select(_ => stage.Add(new NavigationAgent())).ToArray();
        stage.Frames();
        foreach (var agent in agents)
            line.EnterQueue(agent);
        Assert.Equal(places[2], line.GetPointInQueue(agents[4]));
        Assert.False(line.HasFreePlace);
        agents[0].sceneObject.SetActive(false);
        agents[1].sceneObject.Destroy();
        stage.Frames(2);
        Assert.True(line.IsNpcFirstInQueue(agents[2]));
        Assert.Equal(places[2], line.GetPointInQueue(agents[4]));
    }

    [Fact]
    public void An_animation_event_is_raised_once_in_each_loop()
    {
        int quarter = 0;
        int rounds = 0;
        var bar = new AnimationEventBar { events = [new() { NormalizedPosition = 0.25f, Event = () => quarter++ }] };
        bar.OnEndLoop += () => rounds++;
        for (float t = 0; t < 3.5f; t += 0.07f)
            bar.Update(t);
        Assert.Equal((4, 3), (quarter, rounds));
        bar.Update(0.5f);
        Assert.Equal(4, quarter);
    }

    [Fact]
    public void A_villager_at_work_is_not_pushed_away_by_others()
    {
        stage.Add(new SceneObject("Ground", layer: Layers.Floor)
        {
            new BoxCollider { size = new Vector3(20, 1, 20), center = new Vector3(0, -0.5f, 0) },
            new NavigationSurface { size = new Vector3(18, 4, 18) },
        });
        var spot = Spot(SmartActionActorTag.Villager_Boy);
        spot.actionBehaviour = new WorkAtPlaceCharacter { WorkPlace = new Stove() };
        NavigationAgent legs = new();
        NavigationAgent neighbour = new();
        var animator = new Animator
        {
            controller = new AnimatorController { layers = [new AnimatorLayer("Body") { states = [new("Movement")] }] }
        };
        var cook = new SceneObject("Cook") { new DiNode { references = [legs, animator] }, legs, animator };
        cook.Add(new CharacterSmartActionSystem { actorRoot = cook, actorTag = SmartActionActorTag.Villager_Boy });
        var spots = stage.Add(cook).Get<CharacterSmartActionSystem>()!;
        stage.Frames();
        spots.ClaimSmartObject(spot);
        spots.StartAction(spot);
        stage.Add(new SceneObject("Neighbour", at: new Vector3(0.3f, 0, 0)) { neighbour });
        stage.Run(2);
        Assert.Equal(0, cook.transform.Position.Length(), 0.01f);
        Assert.True(neighbour.transform.Position.X > 0.7f);
        spot.InteruptAction(force: true);
        Assert.True(legs.updatePosition);
    }

    [Fact]
    public void The_burner_lights_in_the_hands_of_the_character_who_uses_the_spot()
    {
        var burner = new EquipmentItem
        {
            name = "Burner", type = EquipmentItemType.Tool,
            tiers =
            [
                new()
                {
                    attachedTemplates = new()
                    {
                        { "view",
                            new Template("burner",
                            () => new SceneObject
                            {
                                new EquipView(), new ParticleEffect { playOnEnable = false, loop = true }
                            }) },
                    },
                },
            ],
        };
        var spot = Spot(SmartActionActorTag.Player);
        var events = new SmartObjectActorEvents { burner = burner };
        spot.sceneObject.Add(events);
        var hero = Person(SmartActionActorTag.Player);
        var equipment = new CharacterEquipment();
        hero.sceneObject.Add(
            equipment,
            new CharacterEquipmentView
            {
                equipment = equipment,
                viewSlots = [new() { slotType = EquipmentItemType.Tool, holder = hero.transform }]
            });
        events.RunBurnerParticles();
        hero.ClaimSmartObject(spot);
        hero.StartAction(spot);
        events.RunBurnerParticles();
        equipment.WearEquipment(burner, 0);
        var flame = hero.GetInChildren<ParticleEffect>()!;
        Assert.False(flame.IsEmitting);
        events.RunBurnerParticles();
        Assert.True(flame.IsEmitting);
        events.StopBurnerParticles();
        Assert.False(flame.IsEmitting);
    }

    SmartActionObject Spot(SmartActionActorTag admitted) =>
        stage.Add(new SmartActionObject { availableForActors = [admitted], actionBehaviour = job });

    CharacterSmartActionSystem Person(SmartActionActorTag kind)
    {
        var person = new SceneObject("Person", new Vector3(1, 0, 0)) { new DiNode() };
        person.Add(new CharacterSmartActionSystem { actorRoot = person, actorTag = kind });
        return stage.Add(person).Get<CharacterSmartActionSystem>()!;
    }

    static bool Finds(CharacterSmartActionSystem person, out SmartActionObject? spot) =>
        person.FindSmartActionObject(2, "", LayerMask.Of(Layers.Default), null, out spot, out _);

    sealed class Stove : IActorWorkPlace
    {
        public bool InProgress => true;
        public bool IsComplete => false;
        public void SetActive(SceneObject? actor) { }
    }

    sealed class Job : SmartActionObjectBehaviour
    {
        public bool isInstant;
        public int Entered { get; private set; }
        public int Interrupted { get; private set; }

        protected override void Enter(SceneObject actor, IDiNode actorContainer)
        {
            Entered++;
            if (isInstant)
                EndAction();
        }

        protected override void Exit(bool interrupt) => Interrupted += interrupt ? 1 : 0;
    }
}
