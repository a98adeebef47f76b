using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Pools;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Production;

/// <summary>A machine that turns the items on one pile into other items on another pile. It also works while the game
/// is closed.</summary>
public sealed class ResourcesFactory : Component, ISaveable, IMaker
{
    /// <summary>Speed of the machine. Upgrades raise the numbers.</summary>
    public sealed class CraftSettings
    {
        public float baseValue = 1;
        public float upgradeValue;
        public float multiplier = 1;
        public float upgradeMultiplier;

        public float CraftPerSecond => baseValue * (upgradeValue + 1) * (multiplier + upgradeMultiplier);
    }

    /// <summary>The pile for a machine's input or output. <see cref="count"/> is the number of pieces that go in or
    /// come out at once.</summary>
    public sealed class CargoSettings
    {
        public int count = 1;
        public required CommonItem resource;
        public required ResourcesCargo cargo;

        /// <summary>The point at which pieces disappear into the machine or come out of it.</summary>
        public required Transform movePoint;
    }

    public sealed class CrafterSaveData
    {
        public int currentInputResourceCount;
        public string timestamp = "";

        /// <summary>Number of finished pieces that are on their way to the pile.</summary>
        public int crafted;

        /// <summary>Number of pieces that the machine still has to make from the material inside it.</summary>
        public int owed;
    }

    const float FlightSeconds = 0.5f;
    const float ShrinkSeconds = 0.25f;

    int craftInputResourceCount;
    int craftOutputResourceCount;
    int craftedResourceCount;
    Pace crafts;
    bool isRunning;
    bool isCrafting;

    public required CargoSettings input;
    public required CargoSettings output;
    public CraftSettings craftSettings = new();

    /// <summary>Seconds that a piece needs to come out of the machine.</summary>
    public float craftTime = 1;
    public bool canCraft = true;

    /// <summary>Makes the machine use up its input. Otherwise, it makes its pieces of nothing.</summary>
    public bool needResourceInput;

    /// <summary>Lets the machine make up for the time in which the game was closed.</summary>
    public bool craftOutOfScene;

    /// <summary>Visible once the machine has been built.</summary>
    public SceneObject? uiProgress;

    /// <summary>Start of the way on which finished pieces travel before they reach the pile. If it is null, they go
    /// there at once.</summary>
    public Transform? startPoint;

    /// <summary>End of the way on which finished pieces travel.</summary>
    public Transform? endPoint;

    /// <summary>Speed at which finished pieces travel, in metres per second.</summary>
    public float moveSpeed;
    public float viewScale = 1;
    public AudioSource? resourceCompliteSound;

    /// <summary>Raised when the machine begins to work.</summary>
    public event Action? onCraftStarted;

    /// <summary>Raised when the machine stops.</summary>
    public event Action? onCraftCompleted;

    /// <summary>Raised when a piece has been added to the output pile.</summary>
    public event Action? onResourceCrafted;

    /// <summary>Number of pieces that are on their way to the output pile, or that will be made from the material
    /// inside the machine.</summary>
    public int Coming => craftedResourceCount + craftOutputResourceCount;

    /// <summary>Number of pieces that will lie on the output pile when all material has been used up.</summary>
    public int Promised => output.cargo.count + Coming + input.cargo.count / input.count * output.count;

    /// <summary>Number of pieces that the machine has taken in while it needs more of them to begin.</summary>
    public int TakenIn => craftInputResourceCount;

    /// <summary>True as soon as the machine has been built.</summary>
    public bool IsBuilt => isRunning;

    public float CraftSpeed => craftSettings.CraftPerSecond;

    /// <summary>Progress of the current piece, from 0 to 1.</summary>
    public float CraftProgress { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>True while the output pile has room for another piece besides those that are on their way.</summary>
    bool HasRoom => output.cargo.GetFreeSlotsCount() > craftedResourceCount;

    protected override void OnCreate()
    {
        uiProgress?.SetActive(false);
        Prepare(output);
        Prepare(input);
        this.DelayCall(0.1f, () => input.cargo.onResourceAdded += static () =>
            AdvertisingAdapter.ShowInterstitialAd("ad_interstitial_craft"));
    }

    protected override void OnStart() => Load();

    protected override void Update()
    {
        if (canCraft && isRunning && !IsPaused)
            ProcessCrafting();
    }

    /// <summary>Returns the machine's material if the hero has to get some first. He needn't bring all of it at once,
    /// because his bag may not hold that much. Before the machine has been built, returns null.</summary>
    public InventoryElement? FindMissing(InventoryElement product, int count, IInventory bag) =>
        !isRunning || Promised >= count || input.cargo.CanBeFilled ? null : input.resource;

    public int CountIngredient(InventoryElement ingredient, InventoryElement product, int count) =>
        isRunning && ingredient == input.resource && product == output.resource
            ? (count + output.count - 1) / output.count * input.count
            : 0;

    public int CountComing(InventoryElement product) => product == output.resource ? Promised : 0;

    public float SecondsToWait(InventoryElement product, int count) =>
        product == output.resource ? (Math.Min(count, Promised) - output.cargo.count) / CraftSpeed : 0;

    /// <summary>Starts the machine after it has been built.</summary>
    public void RunCrafting()
    {
        isRunning = true;
        uiProgress?.SetActive(true);
        output.cargo.sceneObject.SetActive(true);
        input.cargo.sceneObject.SetActive(true);
    }

    public void StopCrafting() => isRunning = false;

    public void SetCanCraft(bool enable)
    {
        canCraft = enable;
        crafts = new Pace();
        if (enable)
            SetTime();
        else
            isCrafting = false;
    }

    /// <summary>Pauses the machine or lets it go on. During the pause, the objects on its piles disappear one by
    /// one.</summary>
    public void PauseProductionAndStartRemoving(bool state)
    {
        IsPaused = state;
        input.cargo.playerCanAddResources = !state;
        foreach (var pile in (ReadOnlySpan<ResourcesCargo>)[input.cargo, output.cargo])
        {
            if (state)
                pile.RemoveResourcePerTick(1);
            else
                pile.StopRemoveResourcesPerTick();
        }
    }

    /// <summary>Empties the input pile and changes its size.</summary>
    public void SetInputAxisCapacity(int count, Axis axis) => input.cargo.SetAxisCapacity(count, axis);

    /// <summary>Empties the output pile and changes its size.</summary>
    public void SetOutputAxisCapacity(int count, Axis axis) => output.cargo.SetAxisCapacity(count, axis);

    /// <summary>Changes the size of both piles without emptying them.</summary>
    public void ResizeAxisCapacity(int count, Axis axis)
    {
        input.cargo.ResizeAxisCapacity(count / 2, axis);
        output.cargo.ResizeAxisCapacity(count, axis);
    }

    /// <summary>Returns null if the machine hasn't been built yet, so that nothing is saved.</summary>
    public object? Save() => !isRunning ? null : new CrafterSaveData
    {
        currentInputResourceCount = craftInputResourceCount + craftedResourceCount,
        timestamp = StringUtilities.GetTimestampString(),
        crafted = craftedResourceCount,
        owed = craftOutputResourceCount,
    };

    void Prepare(CargoSettings side)
    {
        if ((GetInParents<FactoryBase>(includeInactive: true) as Component
            ?? GetInParents<Building>(includeInactive: true)) is { } owner)
            side.cargo.source = owner.sceneObject.name;
        side.cargo.cargoResourceType = side.resource;
        side.cargo.sceneObject.SetActive(false);
    }

    void Load()
    {
        if (!this.LoadData(out CrafterSaveData? data))
            return;
        craftInputResourceCount = data.currentInputResourceCount - data.crafted;
        craftOutputResourceCount = data.crafted + data.owed;
        if (craftOutOfScene)
            this.DelayCall(0.05f, () => CatchUpWhenLoaded(data.timestamp));
    }

    void CatchUpWhenLoaded(string timestamp)
    {
        if (!isRunning)
            return;
        if (input.cargo.IsLoaded)
            CatchUp(timestamp);
        else
            input.cargo.OnLoad += () => CatchUp(timestamp);
    }

    /// <summary>Makes what the machine would have made while the game was closed, as far as there are material and room
    /// for it.</summary>
    void CatchUp(string timestamp)
    {
        float possible = MathF.Min(StringUtilities.SecondsPassedFromTimestamp(timestamp) * CraftSpeed,
            input.cargo.GetOccupiedSlotsCount());
        if (!(possible > 0) || input.count < 1 || output.count < 1)
            return;
        int batches =
            Math.Min((int)MathF.Round(possible) / input.count, output.cargo.GetFreeSlotsCount() / output.count);
        input.cargo.RemoveResource(batches * input.count, destroy: true);
        output.cargo.GenerateResources(output.resource, batches * output.count);
    }

    void ProcessCrafting()
    {
        int waiting = input.cargo.GetOccupiedSlotsCount();
        if (isCrafting && craftedResourceCount == 0 && (!HasRoom || waiting == 0 && craftOutputResourceCount == 0))
            Finish();
        if (!HasRoom)
            return;
        if (!isCrafting && waiting > 0 && (!needResourceInput || waiting + craftInputResourceCount >= input.count))
            Begin();
        if (isCrafting)
            CraftProgress = 1 - (CraftSpeed > 0 ? Math.Clamp(crafts.SecondsLeft * CraftSpeed, 0, 1) : 0);
        while (crafts.IsDue && HasRoom && (!needResourceInput || TakeMaterial()))
            CraftResource();
    }

    void Begin()
    {
        onCraftStarted?.Invoke();
        isCrafting = true;
    }

    void Finish()
    {
        CraftProgress = 0;
        onCraftCompleted?.Invoke();
        isCrafting = false;
    }

    /// <summary>Takes one piece from the input pile in each frame until there is enough material. Returns true if the
    /// machine can make a piece.</summary>
    bool TakeMaterial()
    {
        if (craftOutputResourceCount == 0)
        {
            if (craftInputResourceCount < input.count && input.cargo.TakeResource(input.resource, out var taken))
            {
                Swallow(taken);
                craftInputResourceCount++;
            }
            if (craftInputResourceCount >= input.count)
            {
                craftInputResourceCount = 0;
                craftOutputResourceCount = output.count;
            }
        }
        return craftOutputResourceCount > 0;
    }

    void Swallow(ResourceCargoObject taken)
    {
        if (input.cargo.hideViews)
        {
            taken.Destroy();
            return;
        }
        taken.MoveTo(input.movePoint.Position, input.movePoint.Rotation, FlightSeconds, taken.Destroy);
        taken.HideScale(ShrinkSeconds);
    }

    void CraftResource()
    {
        SetTime();
        craftedResourceCount++;
        if (needResourceInput)
            craftOutputResourceCount--;
        StartRoutine(Craft());

        IEnumerator<Wait> Craft()
        {
            yield return Wait.Seconds(craftTime);
            CraftComplete();
        }
    }

    void SetTime() => crafts.Pause(CraftSpeed > 0 ? 1 / CraftSpeed : craftTime);

    void CraftComplete()
    {
        if (!output.cargo.HasEmptySlot())
            craftedResourceCount--;
        else if (startPoint is not null && endPoint is not null && output.resource.CreateViewObject() is { } piece)
            Ride(piece, startPoint.Position, endPoint.Position);
        else
            AddToPile();
    }

    void Ride(SceneObject piece, Vector3 from, Vector3 to)
    {
        piece.transform.Position = from;
        piece.transform.LocalScale = new Vector3(viewScale);
        piece.transform.TweenMove(to, Vector3.Distance(from, to) / moveSpeed).SetEase(Ease.Linear).OnComplete(() =>
        {
            PoolService.Destroy(piece);
            AddToPile();
        });
    }

    void AddToPile()
    {
        // The piece stops counting as coming before the pile announces it. Otherwise, listeners would count it twice.
        craftedResourceCount--;
        output.cargo.AddResourceAndTween(output.resource, output.movePoint.Position, FlightSeconds);
        onResourceCrafted?.Invoke();
        resourceCompliteSound?.Play();
    }
}
