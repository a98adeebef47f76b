using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Inventory.Skills;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>The state of a character: his numbers, the effects that change them, and the tags that tell what he is
/// doing.</summary>
[ExecutionOrder(Turn.Attributes)]
public sealed partial class GameplayAttributes : Component
{
    /// <summary>Registers the numbers that a character has. The component that implements this is on the same object or
    /// above.</summary>
    public interface IAtributesInit
    {
        void Init(GameplayAttributes attributes);
    }

    readonly Dictionary<Attribute, BuffVariable> variables = [];
    bool isInit;

    /// <summary>Skills that the character has from the start.</summary>
    public CharacterSkill[] passiveAbilities = [];

    protected override void OnCreate()
    {
        EnsureInit();
        foreach (var item in passiveTags)
            if (item.enabled)
                AddTag(item.tag);
    }

    protected override void OnEnable()
    {
        for (int i = 0; i < effects.Count; i++)
            effects[i].SetEnabled(true, this);
    }

    protected override void OnStart()
    {
        foreach (var ability in passiveAbilities)
            AddEffects(ability.CreateAbilityEffects(0, this));
    }

    protected override void Update() => ReportTags();

    protected override void OnDisable()
    {
        for (int i = 0; i < effects.Count; i++)
            effects[i].SetEnabled(false, this);
    }

    /// <summary>Gives the character a number. Each attribute can be registered only once.</summary>
    public void Registrate(Attribute attribute, BuffVariable variable)
    {
        if (!variables.TryAdd(attribute, variable))
            Log.Error($"{attribute} is registered already, so its first number stays", this);
    }

    /// <summary>Returns null if the character has no such number.</summary>
    public BuffVariable? Find(Attribute attribute)
    {
        if (attribute == Attribute.None)
            return null;
        EnsureInit();
        return variables.GetValueOrDefault(attribute);
    }

    /// <summary>Stops or resumes the recalculation of all numbers. Stop it before many changes, so that each number
    /// raises its events only once. After resuming, call <see cref="RecalculateDirtyVars"/>.</summary>
    public void SetLockRecalculate(bool isLocked)
    {
        foreach (var variable in variables.Values)
            variable.lockRecalculate = isLocked;
    }

    public void RecalculateDirtyVars()
    {
        foreach (var variable in variables.Values)
            variable.RecalculateIfDirty();
    }

    /// <summary>Registers the numbers on first use, because other components may ask for one before this component is
    /// created.</summary>
    void EnsureInit()
    {
        if (isInit)
            return;
        isInit = true;
        GetInParents<IAtributesInit>()?.Init(this);
    }
}
