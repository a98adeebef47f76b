using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Tests.Core.Save;

/// <summary>Keeps a number; has nothing to say below 0, and fails at the greatest.</summary>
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
