namespace Dunefall.Game.Core.Saving;

/// <summary>A saved value of a scene that is either true or false.</summary>
public sealed class BoolSaveableVar : Component, ISaveable
{
    public sealed class SaveStruct
    {
        public bool value;
    }

    bool value;

    /// <summary>The value as long as nothing has been saved.</summary>
    public bool startValue;

    /// <summary>Raised with the value when the scene starts and each time it is set. <see cref="setValueInvert"/> gets
    /// the opposite.</summary>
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
