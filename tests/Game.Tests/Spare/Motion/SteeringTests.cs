using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Spare.Motion.Steering;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Motion;

public sealed class SteeringTests : OnStage
{
    /// <summary>A character who reaches the requested speed at once.</summary>
    sealed class Mover : Component, IMoveable
    {
        public float CurrentSpeed => 2;
        public float MaxSpeed => 2;
        public float SpeedFactor => 1;
        public MovementState MovementState { get; private set; }
        public Vector3 MoveDirection { get; private set; }
        public event Action<float>? onSpeedChanged;
        public event Action<MovementState>? onMovementStateChanged;

        public void SetSpeed(float speed) => onSpeedChanged?.Invoke(speed);
        public void SetMoveDirection(Vector3 direction) => MoveDirection = direction;
        public Vector3 GetDesiredVelocity() => MoveDirection * CurrentSpeed;
        public void SetPosition(Vector3 position) => transform.Position = position;
        public Vector3 GetPosition() => transform.Position;
        public void SetMovementState(MovementState state)
        {
            MovementState = state;
            onMovementStateChanged?.Invoke(state);
        }

        protected override void LateUpdate() => transform.Position += GetDesiredVelocity() * GameTime.deltaTime;
    }

    readonly Mover mover = new();
    readonly NavmeshNavigator navigator = new();

    /// <summary>Builds a floor of 20 by 20 m, with a wall across it that leaves a passage in the east.</summary>
    public SteeringTests()
    {
        stage.Add(new SceneObject("Floor", layer: Layers.Floor)
        {
            new BoxCollider { size = new Vector3(20, 1, 20), center = new Vector3(0, -0.5f, 0) },
            new NavigationSurface { size = new Vector3(24, 4, 24) },
        });
        stage.Add(new SceneObject("Wall", at: new Vector3(-3, 1, 0), layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(14, 2, 1) }
        });
        navigator.moveable = mover;
        stage.Add(new SceneObject("Walker", at: new Vector3(0, 0, -3)) { mover, navigator });
        stage.Frames(2);
    }

    [Fact]
    public void A_character_walks_around_a_wall_and_knows_the_length_of_his_path()
    {
        var goal = new Vector3(0, 0, 3);
        Assert.Equal(float.NegativeInfinity, navigator.GetCurrentPathDistance());
        Assert.True(navigator.SetDestination(goal));
        Assert.InRange(navigator.GetCurrentPathDistance(), 10, 14);
        float farthest = 0;
        stage.RunUntil(() =>
        {
            farthest = MathF.Max(farthest, mover.transform.Position.X);
            return navigator.destinationReached;
        });
        Assert.InRange(farthest, 4, 6);
        Assert.InRange(Vector3.Distance(goal, mover.transform.Position), 0.2f, 0.5f);
        Assert.Equal((Vector3.Zero, false), (mover.MoveDirection, navigator.pathIsRunning));
        Assert.True(navigator.SetDestination(goal));
        Assert.False(navigator.pathIsRunning);
    }

    [Fact]
    public void A_character_slows_down_on_the_last_metre_and_stops_at_the_requested_distance()
    {
        mover.transform.Position = new Vector3(8, 0, -3);
        navigator.SetDestination(new Vector3(8, 0, 3), customReachDistance: 2);
        stage.RunUntil(() => navigator.destinationReached);
        Assert.InRange(mover.transform.Position.Z, 0.9f, 1.1f);
        navigator.enableAvoidance = false;
        navigator.SetDestination(new Vector3(8, 0, mover.transform.Position.Z + 0.7f));
        mover.Enabled = false;
        stage.Frames();
        Assert.Equal(0.49f, mover.MoveDirection.Length(), 0.03f);
        navigator.SetDestination(new Vector3(8, 0, mover.transform.Position.Z + 0.35f));
        stage.Frames();
        Assert.True(navigator.destinationReached);
    }

    [Fact]
    public void There_is_no_path_to_a_place_without_walkable_ground()
    {
        var outside = new Vector3(40, 0, 0);
        Assert.False(navigator.SetDestination(outside, sampleDistance: 3));
        Assert.False(navigator.IsDestinationReachable(outside, sampleDistance: 3));
        Assert.Null(navigator.GetNavmeshSampledPosition(outside, 3));
        Assert.True(navigator.IsDestinationReachable(new Vector3(0, 0, 3), sampleDistance: 1));
    }

    [Theory]
    [InlineData(KeepOnNavmeshMode.everytime, MovementState.idle, 15, true)]
    [InlineData(KeepOnNavmeshMode.everytime, MovementState.idle, 25, false)]
    [InlineData(KeepOnNavmeshMode.onlyWhenMoving, MovementState.idle, 15, false)]
    [InlineData(KeepOnNavmeshMode.onlyWhenMoving, MovementState.running, 15, true)]
    public void A_character_who_is_pushed_off_the_ground_returns_unless_he_is_too_far_away(KeepOnNavmeshMode mode,
        MovementState state, float x, bool comesBack)
    {
        mover.SetMovementState(state);
        mover.sceneObject.Add(new KeepOnNavmeshModule { moveable = mover, keepOnNavmesh = mode });
        mover.transform.Position = new Vector3(x, 0, 0);
        stage.Run(0.2);
        Assert.Equal(comesBack, mover.transform.Position.X < 10);
    }

    [Fact]
    public void Two_characters_who_walk_towards_each_other_step_aside()
    {
        mover.transform.Position = new Vector3(8, 0, -4);
        var other = new Mover();
        var otherNavigator = new NavmeshNavigator();
        otherNavigator.moveable = other;
        stage.Add(new SceneObject("Other", at: new Vector3(8, 0, 4)) { other, otherNavigator });
        navigator.SetDestination(new Vector3(8, 0, 4));
        otherNavigator.SetDestination(new Vector3(8, 0, -4));
        float nearest = 10;
        stage.RunUntil(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(mover.transform.Position, other.transform.Position));
            return navigator.destinationReached && otherNavigator.destinationReached;
        });
        Assert.True(nearest > 0.5f, $"they came within {nearest} m");
    }

    [Fact]
    public void An_agent_reports_when_it_has_arrived_at_its_destination()
    {
        var agent = new NavigationAgent();
        var guide = new GraphNavigation { agent = agent };
        stage.Add(new SceneObject("Agent", at: new Vector3(8, 0, -3)) { agent, guide });
        var goal = new Vector3(8, 0, 3);
        Assert.True(guide.IsDestinationReachable(goal));
        Assert.False(guide.SetDestinationUpdate(goal));
        Assert.False(guide.SetDestinationUpdate(goal));
        stage.RunUntil(() => guide.SetDestinationUpdate(goal));
        Assert.InRange(Vector3.Distance(goal, agent.transform.Position), 0, 0.3f);
        Assert.False(guide.SetDestinationUpdate(goal - Vector3.UnitZ));
    }
}
