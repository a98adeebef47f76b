using CsCheck;
using Xunit;

namespace Dunefall.Engine.Tests.Mathematics;

public class AnglesTests
{
    [Fact]
    public void Yaw_turns_forward_to_the_right_and_pitch_looks_down()
    {
        Near(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, 90, 0)));
        Near(-Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(90, 0, 0)));
        Near(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, Angles.FromEuler(0, 0, 90)));
    }

    [Fact]
    public void Euler_angles_read_back_describe_the_same_rotation() =>
        Gen.Select(Gen.Float[-180, 180], Gen.Float[-180, 180], Gen.Float[-180, 180]).Sample((pitch, yaw, roll) =>
        {
            var rotation = Angles.FromEuler(pitch, yaw, roll);
            var read = Angles.ToEuler(rotation);
            Assert.InRange(read.X, 0, 360);
            Assert.True(Angles.Between(rotation, Angles.FromEuler(read)) < 0.6f, $"{pitch} {yaw} {roll} -> {read}");
        });

    [Theory]
    [InlineData(90)]
    [InlineData(-90)]
    public void When_looking_straight_up_or_down_all_turning_counts_as_yaw(float pitch)
    {
        var read = Angles.ToEuler(Angles.FromEuler(pitch, 30, 0));
        Assert.Equal(30, read.Y, 0.5f);
        Assert.Equal(0, read.Z);
    }

    [Fact]
    public void Look_returns_the_rotation_that_faces_a_direction()
    {
        foreach (
            var direction in new Vector3[] { new(1, 0, 0), new(0, 0, -1), new(1, 2, 3), new(0, 1, 0), new(0, -1, 0) })
            Near(Vector3.Normalize(direction), Vector3.Transform(Vector3.UnitZ, Angles.Look(direction)));
    }

    [Fact]
    public void The_rotation_to_the_opposite_direction_stays_upright()
    {
        foreach (var direction in new Vector3[] { new(1, 0, 0), new(0, 0, -1), Vector3.Normalize(new(1, 0, -2)) })
        {
            var turn = Angles.FromTo(direction, -direction);
            Near(-direction, Vector3.Transform(direction, turn));
            Near(Vector3.UnitY, Vector3.Transform(Vector3.UnitY, turn));
        }
    }

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-3f, $"expected {expected}, got {actual}");
}
