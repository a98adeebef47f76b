using System.Linq;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Xunit;

namespace Dunefall.Engine.Tests.Navigation;

/// <summary>Tests paths in a yard of 20 by 20 metres, which a wall along x divides. The
/// wall has a gate in the middle.</summary>
public sealed class NavigationTests : OnStage
{
    readonly NavigationObstacle gate = new() { size = new(2.5f, 2, 0.5f), Enabled = false };
    readonly NavigationPath path = new();

    public NavigationTests()
    {
        stage.Add(new SceneObject("Yard")
        {
            new NavigationSurface { size = new(30, 10, 30) },
            new SceneObject("Ground", layer: Layers.Floor)
            {
                new BoxCollider { size = new(20, 1, 20), center = new(0, -0.5f, 0) }
            },
            new SceneObject("West wall", at: new(-5.5f, 1, 0)) { new BoxCollider { size = new(9, 2, 0.5f) } },
            new SceneObject("East wall", at: new(5.5f, 1, 0)) { new BoxCollider { size = new(9, 2, 0.5f) } },
            new SceneObject("Roof", at: new(0, 3, -6), layer: Layers.Building)
            {
                new BoxCollider { size = new(6, 0.2f, 6) }
            },
            new SceneObject("Gate", at: new(0, 1, 0)) { gate },
        });
    }

    [Fact]
    public void An_agent_walks_through_the_gate_and_stands_exactly_at_its_goal()
    {
        var agent = AddAgent(new(-6, 0, -6));
        Assert.True(agent.SetDestination(new(-6, 0, 6)));
        Assert.InRange(agent.RemainingDistance, 15, 18.5f);
        bool hasPassedGate = false;
        stage.RunUntil(() =>
        {
            var at = agent.transform.Position;
            Assert.False(MathF.Abs(at.Z) < 0.4f && MathF.Abs(at.X) > 0.8f, $"inside the wall at {at}");
            hasPassedGate |= MathF.Abs(at.Z) < 0.2f;
            return !agent.HasPath;
        });
        Assert.True(hasPassedGate);
        Assert.Equal(0, Vector3.Distance(new(-6, 0, 6), agent.transform.Position), 0.03f);
        Assert.Equal((Vector3.Zero, 0f), (agent.Velocity, agent.RemainingDistance));
        Assert.InRange(agent.transform.Forward.X, -1, -0.7f);
    }

    /// <summary>The path begins in front of the gate and leads to the left behind the wall.</summary>
    [Theory]
    [InlineData(0.5f, -2, true), InlineData(3, -1, true), InlineData(-6, -1, false)]
    public void A_path_follows_somebody_who_walks_on_but_never_leads_him_back_first(float x, float z, bool follows)
    {
        Assert.True(NavigationWorld.FindPath(new(0, 0, -1), new(-8, 0, 5), path));
        Assert.Equal(follows, path.BeginAt(new(x, 0, z)));
    }

    [Fact]
    public void A_path_ends_at_a_closed_gate_until_it_opens()
    {
        gate.Enabled = true;
        var agent = AddAgent(new(0, 0, -6));
        Assert.True(NavigationWorld.FindPath(agent.transform.Position, new(0, 0, 6), path));
        Assert.False(path.IsComplete);
        Assert.False(NavigationWorld.IsClear(agent.transform.Position, new(0, 0, 6), out var end));
        Assert.Equal(-0.6f, end.Z, 0.15f);

        agent.SetDestination(new(0, 0, 6));
        stage.RunUntil(() => !agent.HasPath);
        Assert.InRange(agent.transform.Position.Z, -1, -0.4f);
        Assert.False(agent.IsPathComplete);

        agent.SetDestination(new(0, 0, 6));
        gate.Enabled = false;
        Assert.True(agent.SetDestination(new(0, 0, 6)));
        stage.RunUntil(() => !agent.HasPath);
        Assert.Equal(6, agent.transform.Position.Z, 0.03f);
        Assert.True(agent.IsPathComplete);

        agent.SetDestination(new(0, 0, -6));
        agent.Enabled = false;
        agent.Enabled = true;
        Assert.False(agent.HasPath || agent.IsPathComplete, "it was stopped on its way");
    }

    /// <summary>The planks, which are 4 metres deep, rise when the agent has set out. In the last case, they fill the
    /// only gate.</summary>
    [Theory]
    [InlineData("past the planks", 9, 1, 5, 0)]
    [InlineData("from one side of the planks to the other", 7.2f, 2.8f, 5, 0)]
    [InlineData("out of the planks", 6, 1, 5, 1.2f)]
    [InlineData("into the planks", 9, 5, 5, 2.2f)]
    [InlineData("through the gate", 5, -5, 0, 4.2f)]
    public void An_agent_crosses_a_building_site_only_to_get_in_or_out_or_where_there_is_no_other_way(string way,
        float z, float toZ, float siteZ, float mostMetresInside)
    {
        var site = AddSite(siteZ);
        var agent = AddAgent(new(0, 0, z));
        agent.areas = GroundKinds.OnFoot;
        Assert.True(agent.SetDestination(new(0, 0, toZ)));
        site.Enabled = true;
        float metres = 0;
        stage.RunUntil(() =>
        {
            if (IsInside(site, agent))
                metres += agent.Velocity.Length() * GameTime.deltaTime;
            return !agent.HasPath;
        });
        Assert.Equal(0, Vector3.Distance(new(0, 0, toZ), agent.transform.Position), 0.03f);
        Assert.True(metres <= mostMetresInside, $"{way}, the agent walks {metres} m behind the planks");
    }

    [Fact]
    public void Agents_who_meet_beside_a_building_site_do_not_step_aside_behind_its_planks()
    {
        var site = AddSite(5);
        site.Enabled = true;
        NavigationAgent[] agents = [AddAgent(new(-6, 0, 2.65f)), AddAgent(new(6, 0, 2.65f))];
        foreach (var one in agents)
        {
            one.areas = GroundKinds.OnFoot;
            one.SetDestination(one.transform.Position with { X = -one.transform.Position.X });
        }
        stage.RunUntil(() =>
        {
            Assert.DoesNotContain(agents, one => IsInside(site, one));
            return !agents[0].HasPath && !agents[1].HasPath;
        });
    }

    /// <summary>The agent sat or worked beside the wall, then walked round to the other side of it. There, something
    /// grows out of the ground under its feet.</summary>
    [Theory]
    [InlineData(0.2f), InlineData(0)]
    public void An_agent_steps_out_of_a_new_thing_and_not_through_a_wall_to_where_it_once_sat(float seatHeight)
    {
        var agent = AddAgent(new(-4, 0, -1));
        agent.updatePosition = false;
        agent.transform.Position += new Vector3(0, seatHeight, 0);
        stage.Frames();
        agent.updatePosition = true;
        agent.SetDestination(new(-4, 0, 1));
        stage.RunUntil(() => !agent.HasPath && agent.transform.Position.Z > 0.9f);
        stage.Add(new SceneObject("Tree", at: new(-4, 1, 1.2f)) { new NavigationObstacle { size = new(1, 2, 1) } });
        stage.RunUntil(() =>
        {
            Assert.InRange(agent.transform.Position.Z, 0.5f, 3);
            return !agent.HasPath && MathF.Abs(agent.transform.Position.X + 4) > 0.5f;
        }, seconds: 3);
    }

    /// <summary>The worker keeps his place, so the other one has to step aside.</summary>
    [Fact]
    public void An_agent_between_a_worker_and_a_building_site_does_not_tread_on_the_spot()
    {
        AddSite(5).Enabled = true;
        AddAgent(new(0, 0, 2)).updatePosition = false;
        var idle = AddAgent(new(0, 0, 2.6f));
        idle.areas = GroundKinds.OnFoot;
        float secondsTreading = 0;
        for (int i = 0; i < 300; i++)
        {
            var before = idle.transform.Position;
            stage.Frames();
            if (Vector3.Distance(before, idle.transform.Position) < idle.Velocity.Length() * GameTime.deltaTime / 4)
                secondsTreading += GameTime.deltaTime;
        }
        Assert.InRange(secondsTreading, 0, 0.5f);
    }

    NavigationObstacle AddSite(float z)
    {
        var site = new NavigationObstacle { size = new(6, 2, 4), area = GroundKinds.BuildingSite, Enabled = false };
        stage.Add(new SceneObject("Planks", at: new(0, 1, z)) { site });
        return site;
    }

    static bool IsInside(NavigationObstacle site, NavigationAgent agent) =>
        Vector3.Abs(agent.transform.Position - site.transform.Position) is { X: < 3, Z: < 2 };

    [Fact]
    public void A_gate_that_closes_around_somebody_shuts_him_off_from_the_other_side_only()
    {
        AddAgent(new(0, 0, -0.2f));
        stage.Frames();
        Assert.True(gate.IsOccupied());
        Assert.False(gate.ShutsIn(new(3, 0, -5)));
        Assert.True(gate.ShutsIn(new(3, 0, 5)));
        Assert.False(gate.Enabled);
    }

    [Fact]
    public void A_closed_gate_stays_closed_while_it_is_asked_whom_it_shuts_in()
    {
        gate.Enabled = true;
        Assert.False(gate.ShutsIn(new(3, 0, 5)));
        Assert.True(gate.Enabled);
    }

    [Fact]
    public void The_nearest_ground_is_found_only_within_the_given_distance()
    {
        Assert.True(NavigationWorld.FindNearest(new(14, 2, 3), out var nearest));
        Assert.Equal(0, Vector3.Distance(new(10, 0, 3), nearest), 0.01f);
        Assert.False(NavigationWorld.FindNearest(new(14, 2, 3), out _, distance: 4.4f));
        Assert.True(NavigationWorld.FindNearest(new(14, 2, 3), out _, distance: 4.5f));
        Assert.False(NavigationWorld.FindNearest(default, out _, areas: 1 << 3));

        var agent = AddAgent(default);
        Assert.True(agent.Warp(new(-5, 0, 0.1f)));
        Assert.InRange(agent.transform.Position.Z, 0.5f, 0.8f);
        agent.Move(new(1, 0, -3));
        Assert.Equal(-4, agent.transform.Position.X, 0.3f);
        Assert.InRange(agent.transform.Position.Z, 0.5f, 0.8f);
    }

    [Fact]
    public void A_new_survey_finds_new_ground_and_leaves_out_ignored_things()
    {
        Assert.True(NavigationWorld.FindNearest(default, out _));
        stage.Add(new SceneObject("Ramp", at: new(12.7f, 0.9f, 0), layer: Layers.Floor)
        {
            new BoxCollider { size = new(6, 0.2f, 4) },
            new NavigationModifier { area = 2 },
        })
            .transform.LocalEulerAngles = new(0, 0, 20);
        stage.Add(new SceneObject("Rug", at: new(5, 1, 5))
        {
            new BoxCollider(), new NavigationModifier { isIgnored = true }
        });
        stage.Add(new SceneObject("Crate", at: new(5, 1, 8)) { new BoxCollider() });
        SceneManager.Find<NavigationSurface>()!.Build();
        Assert.True(NavigationWorld.FindPath(new(5, 0, 3), new(14, 1.5f, 0), path));
        Assert.True(path.IsComplete);
        Assert.Equal(1.48f, path.Corners[^1].Y, 0.05f);
        Assert.True(NavigationWorld.FindPath(new(5, 0, 3), new(14, 1.5f, 0), path, areas: 1));
        Assert.InRange(path.Corners[^1].X, 8, 10);
        Assert.True(NavigationWorld.IsClear(new(5, 0, 3), new(5, 0, 6), out _));
        Assert.False(NavigationWorld.IsClear(new(5, 0, 3), new(5, 0, 9), out _));
    }

    [Fact]
    public void Agents_that_meet_pass_each_other()
    {
        var one = AddAgent(new(-6, 0, 5));
        var other = AddAgent(new(6, 0, 5));
        var standing = AddAgent(new(-2, 0, 5));
        one.SetDestination(new(6, 0, 5));
        other.SetDestination(new(-6, 0, 5));
        float least = 99;
        stage.RunUntil(() =>
        {
            least = new[] { Between(one, other), Between(one, standing), Between(other, standing), least }.Min();
            return !one.HasPath && !other.HasPath;
        });
        Assert.InRange(least, 0.45f, 1);
        Assert.Equal(6, one.transform.Position.X, 0.05f);

        static float Between(NavigationAgent a, NavigationAgent b) =>
            Vector3.Distance(a.transform.Position, b.transform.Position);
    }

    NavigationAgent AddAgent(Vector3 at)
    {
        var agent = new NavigationAgent();
        stage.Add(new SceneObject("Villager", at: at) { agent });
        return agent;
    }
}
