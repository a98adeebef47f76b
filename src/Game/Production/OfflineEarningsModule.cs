using Dunefall.Game.Core;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Production;

/// <summary>Makes up for the time in which the game was closed: it adds pieces to one pile, and may use up pieces of
/// another one for them. This happens after both piles have been loaded and have got their size.</summary>
[ExecutionOrder(Turn.Factories)]
public sealed class OfflineEarningsModule : Component, ISaveable
{
    public sealed class SaveData
    {
        public string timestamp = "";
    }

    public sealed class CargoSettings
    {
        /// <summary>Number of pieces that are used up or made each time.</summary>
        public int count = 1;
        public CommonItem? resource;
        public required ResourcesCargo cargo;
    }

    /// <summary>Lets the module start by itself. Otherwise, its owner has to call <see cref="Run"/>.</summary>
    public bool autoRun = true;

    /// <summary>The pile whose pieces are used up. Null if the output is made of nothing.</summary>
    public CargoSettings? input;
    public required CargoSettings output;

    /// <summary>Makes only as much as was possible while the game was closed. If this is false, the whole input pile is
    /// used up at once, and a module without an input makes nothing.</summary>
    public bool GenerateOffline;

    /// <summary>Number of times per second that pieces are made.</summary>
    public float CraftPerSecond;

    /// <summary>Shared settings. Without them, the module uses the values in its own fields.</summary>
    public OfflineEarningsConfig? config;

    /// <summary>The module that makes the input of this one, so it has to run first.</summary>
    public OfflineEarningsModule? supplier;

    bool isDone;

    event Action? done;

    public CargoSettings Output => output;

    /// <summary>Number of pieces that were made for the time in which the game was closed.</summary>
    public int Made { get; private set; }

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

    /// <summary>Makes the output once, as soon as both piles have been restored from the save. Returns false if it is
    /// too early.</summary>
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
            Made = (int)Math.Min(Math.Round((double)times) * output.count / each, room);
            output.cargo.GenerateResources(output.resource, Made);
            return;
        }
        if (input.count < 1 || output.count < 1)
            return;
        // Pieces stay on the input pile if the output pile has no room for what they would become.
        int batches = Math.Min(input.cargo.GetOccupiedSlotsCount() * Math.Max(input.cargo.ResourceAmount, 1)
            / input.count, room * each / output.count);
        if (GenerateOffline)
            batches = (int)Math.Min(batches, Math.Round((double)times));
        input.cargo.RemoveResource(batches * input.count, destroy: true);
        Made = batches * output.count / each;
        output.cargo.GenerateResources(output.resource, Made);
    }

    public object? Save() =>
        output.cargo.sceneObject.IsActive ? new SaveData { timestamp = StringUtilities.GetTimestampString() } : null;
}
