namespace Dunefall.Engine.Tweens;

/// <summary>A punch or a shake: swings a value around where it was and ends exactly there.</summary>
internal sealed class WaveTween(
    object? target,
    float duration,
    Func<Vector3> get,
    Action<Vector3> set,
    Func<float, Vector3> offset) : Tween(target, duration)
{
    Vector3 home;

    protected override void Begin() => home = get();

    protected override void Show(float share, int rounds) => set(share >= 1 ? home : home + offset(share));

    /// <summary>Returns a swing to and fro, <c>vibrato</c> times a second and ever weaker. With elasticity 0 the value
    /// never swings past its starting point.</summary>
    public static Func<float, Vector3> Punch(Vector3 punch, float duration, int vibrato, float elasticity) => share =>
    {
        float swing = MathF.Sin(share * MathF.PI * MathF.Max(1, vibrato * duration));
        if (swing < 0)
            swing *= elasticity;
        return punch * (swing * (1 - share));
    };

    public static Func<float, Vector3> Shake(
        Vector3 strength, float duration, int vibrato, float randomness, bool fadesOut)
    {
        int count = Math.Max(2, (int)(vibrato * duration));
        var stops = new Vector3[count + 1];
        float angle = GameRandom.Range(0, 360f);
        for (int i = 1; i < count; i++)
        {
            angle += 180 + GameRandom.Range(-randomness, randomness);
            var (sin, cos) = MathF.SinCos(angle * Angles.ToRadians);
            float size = fadesOut ? 1 - (float)i / count : 1;
            stops[i] = new Vector3(cos, sin, MathF.Cos(angle * 2 * Angles.ToRadians)) * strength * size;
        }
        return share =>
        {
            float place = share * count;
            int i = Math.Min((int)place, count - 1);
            return Vector3.Lerp(stops[i], stops[i + 1], Easing.Apply(Ease.OutQuad, place - i));
        };
    }
}
