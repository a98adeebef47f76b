using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Tests.Core.Save;

/// <summary>A component that saves a number. It saves nothing if the number is negative, and fails if it is the
/// greatest one possible.</summary>
sealed class Keeper : Component, ISaveable
{
    sealed class SaveData
    {
        public int number;
    }

    public int number;
    public bool loads = true;

    protected override void OnCreate()
    {
        if (loads && this.LoadData(out SaveData? data))
            number = data.number;
    }

    public object? Save() => number < 0 ? null : new SaveData { number = checked(number + 1) - 1 };
}
