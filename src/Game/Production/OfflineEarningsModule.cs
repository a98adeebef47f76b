using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>Makes up for the time in which the game was closed: so many pieces come onto one pile, made of nothing or
/// of what lies on another one. Both piles have loaded before, and their owners have given them their size.</summary>
[ExecutionOrder(Turn.Factories)]
public sealed class OfflineEarningsModule : Component, ISaveable
{
    public sealed class SaveData
    {
        public string timestamp = "";
    }

    public sealed class CargoSettings
    {
        /// <summary>Pieces each time.</summary>
        public int count = 1;
        public CommonItem? resource;
        public required ResourcesCargo cargo;
    }

    /// <summary>Otherwise its owner calls <see cref="Run"/>.</summary>
    public bool autoRun = true;

    /// <summary>What is turned into the output.</summary>
    public CargoSettings? input;
    public required CargoSettings output;

    /// <summary>It takes its time, and earns for it when it needs no input; else all that lies on the input pile is
    /// turned at once.</summary>
    public bool GenerateOffline;
    public float CraftPerSecond;

    /// <summary>Where the numbers come from, when they don't stand here.</summary>
    public OfflineEarningsConfig? config;

    /// <summary>Makes what this one needs, and goes first.</summary>
    public OfflineEarningsModule? supplier;

    bool isDone;

    event Action? done;

    public CargoSettings Output => output;

    protected override void OnCreate()
    {
        if (config is null)
            return;
        if (input is not null)
            input.count = config.Input;
        if (config.Output > 0)
            output.count = config.Output;
        CraftPerSecond = config.CraftPerSecond;
    }

    protected override void OnStart()
    {
        if (autoRun)
            Run();
    }

    public void Run()
    {
        if (CheckCargo())
            return;
        output.cargo.OnLoad += () => CheckCargo();
        input?.cargo.OnLoad += () => CheckCargo();
        supplier?.done += () => CheckCargo();
    }

    /// <summary>Once, as soon as both piles hold again what they held.</summary>
    public bool CheckCargo()
    {
        if (!output.cargo.IsLoaded || input is { cargo.IsLoaded: false }
            || supplier is { sceneObject.IsActive: true, isDone: false })
            return false;
        if (isDone)
            return true;
        Load();
        isDone = true;
        done?.Invoke();
        return true;
    }

    public void Load()
    {
        if (!output.cargo.sceneObject.IsActive || output.resource is null || !this.LoadData(out SaveData? save))
            return;
        float times = GenerateOffline ? MathF.Max(StringUtilities.SecondsPassedFromTimestamp(save.timestamp), 0)
            * CraftPerSecond : 0;
        int room = output.cargo.GetFreeSlotsCount();
        int each = Math.Max(output.cargo.ResourceAmount, 1);
        if (input is null)
        {
            output.cargo.GenerateResources(output.resource,
                (int)Math.Min(Math.Round((double)times) * output.count / each, room));
            return;
        }
        if (input.count < 1 || output.count < 1)
            return;
        // What finds no room stays as it was.
        int batches = Math.Min(input.cargo.GetOccupiedSlotsCount() * Math.Max(input.cargo.ResourceAmount, 1)
            / input.count, room * each / output.count);
        if (GenerateOffline)
            batches = (int)Math.Min(batches, Math.Round((double)times));
        input.cargo.RemoveResource(batches * input.count, destroy: true);
        output.cargo.GenerateResources(output.resource, batches * output.count / each);
    }

    public object? Save() =>
        output.cargo.sceneObject.IsActive ? new SaveData { timestamp = StringUtilities.GetTimestampString() } : null;
}
