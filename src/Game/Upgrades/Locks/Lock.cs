using Dunefall.Engine.Interface;
using Dunefall.Engine.Storage;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>Base of all locks. Most show a picture and a number, and have nothing that the player could be led
/// to.</summary>
public abstract class Lock : IUP_Condition
{
    public abstract string nameCondition { get; }
    public virtual string localizationKey => "";
    public virtual float floatValue => -1;
    public virtual string stringValue => "";
    public abstract Sprite? icon { get; }
    public Func<bool> condition => field ??= IsMet;
    public virtual object? linkObject { get; set; }
    public virtual SMHType customSMH { get; set; }

    public abstract void Init();

    public string GetJson() => RecordJson.Write(Written);

    protected abstract ConditionJson Written { get; }

    protected abstract bool IsMet();
}
