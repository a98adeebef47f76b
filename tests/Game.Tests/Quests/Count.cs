using System.Globalization;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Tests.Quests;

/// <summary>A goal for tests, reached when the test has counted up to a number. It can continue in another
/// scene.</summary>
sealed class Count(int goal) : Condition, IExportCondition
{
    public int number;
    public int endings;

    public Count() : this(0) { }

    public int Goal => goal;

    public override void InitCondition(SceneObject owner)
    {
        if (SaveData != "")
            number = int.Parse(SaveData, CultureInfo.InvariantCulture);
        To(number);
    }

    public override void OnDisable() => endings++;

    public void To(int value)
    {
        number = value;
        SetSaveData(value.ToString(CultureInfo.InvariantCulture));
        Progress = (float)value / goal;
        if (value >= goal)
            CompleteCondition();
    }

    public string Export() => goal.ToString(CultureInfo.InvariantCulture);
    public void Import(string json) => goal = int.Parse(json, CultureInfo.InvariantCulture);
}
