namespace Dunefall.Game.Quests.Steps;

public enum ValidationResult
{
    Validated = 0,
    NotValidated = 1,
}

/// Whether a condition has all that it needs, and what is missing.
public readonly record struct ValidationResultLog(ValidationResult result, string errorLog = "")
{
    public static readonly ValidationResultLog validated = new(ValidationResult.Validated);

    /// Null is missing.
    public static ValidationResultLog Of(object? needed, string what) =>
        needed is null ? new(ValidationResult.NotValidated, what + " is missing") : validated;
}
