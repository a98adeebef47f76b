using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Spare.Interface.Upgrades;

/// <summary>An upgrade that is bought level by level. Values and prices of the levels come from a table or from a
/// rule.</summary>
public sealed class Upgrade : ConfigurationAsset
{
    public enum PriceIncreaseMode
    {
        AddValueLinear = 0,
        MultiplyValue = 1,
    }

    /// <summary>Value and price of one level. If the second price is set, the level costs hard currency
    /// instead.</summary>
    public sealed record Grade(float value, float price, float price_secondary = 0);

    List<Grade> overriddenGrades = [];

    public int currentLevel;
    public string description = "";
    public bool showValueInPercent;

    /// <summary>The table of all levels, beginning with level 0.</summary>
    public List<Grade> grades = [];

    /// <summary>Calculates values and prices by the rule instead of the table.</summary>
    public bool autoPrice;
    public float baseValue;
    public float increaseValue;
    public float basePrice;
    public float increasePrice;
    public PriceIncreaseMode priceIncreaseMode;
    public int maxLevel;

    public event Action? onUpdate;

    public void LevelUp()
    {
        currentLevel++;
        onUpdate?.Invoke();
    }

    public void SetLevel(int level) => currentLevel = level;
    public int GetLevel() => currentLevel;

    /// <summary>Replaces the table. Null or an empty list brings the original back.</summary>
    public void OverrideGrades(List<Grade>? newGrades) => overriddenGrades = newGrades ?? [];

    public List<Grade> GetCurrentGrades() => overriddenGrades.Count > 0 ? overriddenGrades : grades;

    public float GetUpgradeValue(int level) =>
        autoPrice ? baseValue + increaseValue * level : GetCurrentGrades()[level].value;
    public float GetCurrentUpgradeValue() => GetUpgradeValue(currentLevel);
    public int GetLevelsCount() => autoPrice ? maxLevel : GetCurrentGrades().Count - 1;
    public bool IsMaxLevelReached() => currentLevel >= GetLevelsCount();

    /// <summary>Returns the price of the next level.</summary>
    public int GetCurrentUpgradePrice() => (int)MathF.Round(autoPrice ? PriceByRule() : PriceByTable());

    public MoneyType GetCurrentGradeCurrency()
    {
        var table = GetCurrentGrades();
        return table.Count > 0 && table[Math.Clamp(currentLevel + 1, 0, table.Count - 1)].price_secondary > 0
            ? MoneyType.HardCurrency
            : MoneyType.SoftCurrency;
    }

    float PriceByRule() => priceIncreaseMode switch
    {
        PriceIncreaseMode.AddValueLinear => basePrice + increasePrice * currentLevel,
        PriceIncreaseMode.MultiplyValue => basePrice * MathF.Pow(increasePrice, currentLevel),
        _ => 0,
    };

    float PriceByTable()
    {
        var table = GetCurrentGrades();
        if (currentLevel + 1 >= table.Count)
            return 0;
        var next = table[currentLevel + 1];
        return next.price_secondary != 0 ? next.price_secondary : next.price;
    }
}
