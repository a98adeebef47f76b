using Xunit;

namespace Dunefall.Tests;

public class StickTests
{
    /// <summary>Seconds between two reports of a stick.</summary>
    const double Step = 0.004;

    readonly Stick stick = new();
    readonly System.Random random = new(1);
    double seconds = 1;

    /// <summary>A worn stick rests beside zero from the beginning, or only after it was used.</summary>
    [Theory]
    [InlineData(0, 0, false), InlineData(0.22f, 0, false), InlineData(-0.2f, 0.3f, false)]
    [InlineData(0.22f, 0, true), InlineData(-0.2f, 0.3f, true)]
    public void A_stick_steers_in_every_direction_with_full_force_and_not_at_all_where_it_rests(float x, float y,
        bool isNewAtFirst)
    {
        if (isNewAtFirst)
        {
            Hold(Vector2.Zero, 0.1);
            Assert.True(Hold(Vector2.UnitX, 0.1).X > 0);
        }
        var rest = new Vector2(x, y);
        Hold(rest, isNewAtFirst ? 6 : 1);
        for (int i = 0; i < 12; i++)
        {
            var direction = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(i * MathF.PI / 6));
            var push = Hold(direction, 0.1);
            Assert.True(Vector2.Distance(direction, push) < 0.001f, $"{direction} steers to {push}");
            Assert.InRange(Hold(Vector2.Lerp(rest, direction, 0.6f), 0.1).Length(), 0.49f, 0.51f);
            Assert.Equal(Vector2.Zero, Hold(rest, 0.1));
        }
    }

    /// <summary>The springs of most sticks bring them back only roughly, to one side of zero or the other. The first
    /// place may also be that of a thumb that lay on the stick while the game started.</summary>
    [Theory]
    [InlineData(0.18f, -0.18f), InlineData(0.22f, -0.15f), InlineData(0.39f, 0)]
    public void A_released_stick_does_not_steer_wherever_it_rested_before(float before, float now)
    {
        Hold(new Vector2(before, 0), 6);
        Hold(-Vector2.UnitX, 0.1);
        Assert.Equal(Vector2.Zero, Hold(new Vector2(now, 0), 0.1));
    }

    /// <summary>Somebody may push the stick while the game starts. Some devices that aren't gamepads at all report that
    /// their stick is always pushed.</summary>
    [Theory]
    [InlineData(1, 0), InlineData(0.22f, 0), InlineData(0.5f, 0.22f)]
    public void A_stick_that_is_pushed_from_the_beginning_counts_only_after_its_release(float push, float rest)
    {
        for (int i = 0; i < 20; i++)
            Assert.Equal(Vector2.Zero, Hold(new Vector2(0, push), 1));
        Hold(new Vector2(rest, 0), 1);
        Assert.Equal(Vector2.Zero, Hold(new Vector2(rest, 0), 5));
        Assert.Equal(1, Hold(Vector2.UnitY, 0.1).Length(), 0.001);
    }

    /// <summary>The trembling thumb moves the stick by 4 percent of its way.</summary>
    [Theory]
    [InlineData(0.35f, 0.04f), InlineData(0.6f, 0), InlineData(1, 0)]
    public void A_stick_that_is_held_steers_for_as_long_as_it_is_held(float push, float tremor)
    {
        Hold(Vector2.Zero, 1);
        for (int i = 0; i < 600; i++)
            Assert.True(Hold(new Vector2(push + (random.NextSingle() * 2 - 1) * tremor, 0), 0.1).X > 0);
        Assert.Equal(Vector2.Zero, Hold(Vector2.Zero, 0.1));
    }

    /// <summary>Returns where the stick steers at the end.</summary>
    Vector2 Hold(Vector2 position, double forSeconds)
    {
        var push = Vector2.Zero;
        for (double end = seconds + forSeconds; seconds < end; seconds += Step)
            push = stick.Read(position, seconds);
        return push;
    }
}
