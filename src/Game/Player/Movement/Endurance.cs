using System.Text.Json.Serialization;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Player.Movement;

/// <summary>Strength that a character has left for running, swimming and mining, from 0 to 1.</summary>
public sealed class Endurance : IData
{
    /// <summary>Endurance regained per second of standing. <see cref="swimmingExpense"/> and
    /// <see cref="sprintExpense"/> are lost per second, <see cref="miningExpense"/> with each strike.</summary>
    [JsonInclude, JsonPropertyName("_idleReplenishValue")] float idleReplenishValue = 0.5f;
    [JsonInclude, JsonPropertyName("_swimmingExpense")] float swimmingExpense = 1;
    [JsonInclude, JsonPropertyName("_miningExpense")] float miningExpense = 0.1f;
    [JsonInclude, JsonPropertyName("_sprintExpense")] float sprintExpense = 0.1f;
    [JsonInclude, JsonPropertyName("_value")] float value = 1;

    public void ApplySwimmmingExpense(float dt) => Add(-swimmingExpense * dt);
    public void ApplyMiningExpense() => Add(-miningExpense);
    public void ApplySprintExpense(float dt) => Add(-sprintExpense * dt);
    public void ApplyIdleReplenish(float dt) => Add(idleReplenishValue * dt);
    public void ApplyCountReplenish(float v) => Add(v);

    public void Clamp() => value = Math.Clamp(value, 0, 1);
    public bool IsZero() => value < 0.001f;
    public float GetFillAmount() => value;

    void Add(float change)
    {
        value += change;
        Clamp();
    }
}
