using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Saving;

/// <summary>One yes or no of the scene that outlives the game.</summary>
public sealed class BoolSaveableVar : Component, ISaveable
{
    public sealed class SaveStruct
    {
        public bool value;
    }

    bool value;

    /// <summary>Until something else is stored.</summary>
    public bool startValue;

    /// <summary>With the value and with its opposite, at the start and whenever it is set.</summary>
    public event Action<bool>? setValue;
    public event Action<bool>? setValueInvert;

    protected override void OnCreate() => SetValue(this.LoadData(out SaveStruct? save) ? save.value : startValue);

    public object Save() => new SaveStruct { value = value };

    public void SetValue(bool value)
    {
        this.value = value;
        setValue?.Invoke(value);
        setValueInvert?.Invoke(!value);
    }
}
