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

    public static ValidationResultLog Missing(string what) => new(ValidationResult.NotValidated, what);
}
