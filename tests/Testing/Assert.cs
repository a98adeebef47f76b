using System.Collections;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Runtime.CompilerServices;
using Xunit.Sdk;

namespace Dunefall.Testing;

/// <summary>The checks of xunit, but the first line of a failed test says what was checked and what came out:
/// "player.Has(Item.Wood) is 3, not 5". In all test projects "Assert" means this class.</summary>
[StackTraceHidden]
public class Assert : Xunit.Assert
{
    public static void True(
        [DoesNotReturnIf(false)] bool condition,
        string? message = null,
        [CallerArgumentExpression(nameof(condition))] string code = "")
    {
        if (!condition)
            Fail(message ?? $"Not true: {OnOneLine(code)}");
    }

    public static void False(
        [DoesNotReturnIf(true)] bool condition,
        string? message = null,
        [CallerArgumentExpression(nameof(condition))] string code = "")
    {
        if (condition)
            Fail(message ?? $"Not false: {OnOneLine(code)}");
    }

    public static void Equal<T>(T expected, T actual, [CallerArgumentExpression(nameof(actual))] string code = "") =>
        Explain(() => Xunit.Assert.Equal(expected, actual), () => $"{Quote(code, actual)}, not {Format(expected)}");

    public static void Equal(
        string? expected,
        string? actual,
        [CallerArgumentExpression(nameof(actual))] string code = "") =>
        Explain(() => Xunit.Assert.Equal(expected, actual), () => $"{Quote(code, actual)}, not {Format(expected)}");

    public static void Equal(
        float expected,
        float actual,
        float tolerance,
        [CallerArgumentExpression(nameof(actual))] string code = "") =>
        Explain(
            () => Xunit.Assert.Equal(expected, actual, tolerance),
            () => $"{Quote(code, actual)}, not {expected} ± {tolerance}");

    public static void InRange<T>(T actual, T low, T high, [CallerArgumentExpression(nameof(actual))] string code = "")
        where T : IComparable =>
        Explain(() => Xunit.Assert.InRange(actual, low, high), () => $"{Quote(code, actual)}, not {low} to {high}");

    public static void Null(object? value, [CallerArgumentExpression(nameof(value))] string code = "")
    {
        if (value is not null)
            Fail($"{Quote(code, value)}, not null");
    }

    public static void NotNull([NotNull] object? value, [CallerArgumentExpression(nameof(value))] string code = "")
    {
        if (value is null)
            Fail($"{OnOneLine(code)} is null");
    }

    public static void Empty(IEnumerable items, [CallerArgumentExpression(nameof(items))] string code = "")
    {
        object[] found = [.. items.Cast<object>()];
        if (found.Length > 0)
            Fail($"{OnOneLine(code)} should be empty: {items as string ?? string.Join("\n", found)}");
    }

    public static T Single<T>(IEnumerable<T> items, [CallerArgumentExpression(nameof(items))] string code = "")
    {
        T[] found = [.. items];
        if (found.Length != 1)
            Fail($"{OnOneLine(code)} should hold one, not {found.Length}: {string.Join("\n", found)}");
        return found[0];
    }

    /// <summary>Returns a piece of a test's code on one line, so that it can be part of a sentence.</summary>
    internal static string OnOneLine(string code) =>
        string.Join(' ', code.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    static string Quote(string code, object? value) => $"{OnOneLine(code)} is {Format(value)}";

    static string Format(object? value) => ArgumentFormatter.Format(value);

    static void Explain(Action check, Func<string> message)
    {
        try
        {
            check();
        }
        catch (XunitException failure)
        {
            Fail($"{message()}\n{failure.Message}");
        }
    }
}
