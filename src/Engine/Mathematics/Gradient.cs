namespace Dunefall.Engine.Mathematics;

/// <summary>Colours along a line from 0 to 1. Colour and alpha have separate keys.</summary>
public sealed class Gradient(IReadOnlyList<(float at, Colour colour)> colours,
    IReadOnlyList<(float at, float alpha)> alphas)
{
    public IReadOnlyList<(float at, Colour colour)> Colours { get; } = colours;
    public IReadOnlyList<(float at, float alpha)> Alphas { get; } = alphas;

    public Gradient(Colour from, Colour to) : this([(0, from), (1, to)], [(0, from.A), (1, to.A)])
    {
    }

    public Colour Evaluate(float t)
    {
        var colour = At(Colours, t, Colour.Lerp, Colour.White);
        return colour.WithAlpha(At(Alphas, t, static (a, b, k) => a + (b - a) * k, 1));
    }

    static T At<T>(IReadOnlyList<(float at, T value)> keys, float t, Func<T, T, float, T> mix, T none)
    {
        if (keys.Count == 0)
            return none;
        if (t <= keys[0].at)
            return keys[0].value;
        for (int i = 1; i < keys.Count; i++)
            if (t < keys[i].at)
                return mix(keys[i - 1].value, keys[i].value, (t - keys[i - 1].at) / (keys[i].at - keys[i - 1].at));
        return keys[^1].value;
    }
}
