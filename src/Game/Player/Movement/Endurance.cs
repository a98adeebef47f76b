using System.Text.Json.Serialization;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Player.Movement;

/// <summary>Strength that a character has left for running, swimming and mining, from 0 to 1.</summary>
public sealed class Endurance : IData
{
    /// <summary>Endurance regained per second of standing. `_swimmingExpense` and `_sprintExpense` are lost per second,
    /// `_miningExpense` with each strike.</summary>
    [JsonInclude] float _idleReplenishValue = 0.5f;
    [JsonInclude] float _swimmingExpense = 1;
    [JsonInclude] float _miningExpense = 0.1f;
    [JsonInclude] float _sprintExpense = 0.1f;
    [JsonInclude] float _value = 1;

    public void ApplySwimmmingExpense(float dt) => Add(-_swimmingExpense * dt);
    public void ApplyMiningExpense() => Add(-_miningExpense);
    public void ApplySprintExpense(float dt) => Add(-_sprintExpense * dt);
    public void ApplyIdleReplenish(float dt) => Add(_idleReplenishValue * dt);
    public void ApplyCountReplenish(float v) => Add(v);

    public void Clamp() => _value = Math.Clamp(_value, 0, 1);
    public bool IsZero() => _value < 0.001f;
    public float GetFillAmount() => _value;

    void Add(float change)
    {
        _value += change;
        Clamp();
    }
}
