using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Player.Mining;

/// <summary>An object that characters strike to get its contents, such as a rock, a tree or a chest. It breaks piece by
/// piece, and then grows back or is gone for good. Components on the same object react to it:
/// <see cref="ResourceDrops"/> throws out what it gives, and <see cref="ResourceLook"/> and <see cref="ImpactSounds"/>
/// answer the hits. Copies have to keep their template's name, because the table of tools knows them by it.</summary>
public sealed class ExtractableResource : Component, IProgressBarValue, ISaveable, IUsedByHero
{
    public enum State
    {
        None = 0,
        Default = 1,
        Felled = 2,
    }

    public enum ChestType
    {
        Wood = 2,
        White = 4,
        Blue = 8,
        Green = 16,
        Gold = 32,
    }

    struct SaveData
    {
        public float health;
        public float restoreTime;
        public bool wasFelled;
    }

    public readonly record struct DropData(int Count, CommonItem? Resource);

    /// <summary>A blow against the resource. <paramref name="Taker"/> receives what breaks off. If it is null, the
    /// pieces fall towards <paramref name="From"/>, where the striker stands.</summary>
    public readonly record struct Strike(Vector3 From, Action<DropData>? Taker, int AddDropResources, float Multiplier);

    /// <summary>Seconds that a felled resource gives somebody to leave its place.</summary>
    const float SecondsToWait = 5;

    readonly ResourceSteps pieces = new();
    float currentHealth;
    float stateTime;
    State state;
    bool isLoadedFallen;
    TickService? ticks;
    string uniqueKeyOf = "";
    string ownUniqueKey = "";

    public ResourceType resourceType;
    public ChestType chestType;

    /// <summary>Item that the resource gives.</summary>
    public CommonItem? element;
    public Sprite? icon;

    /// <summary>Tool level needed to break the resource; −1 leaves it to
    /// <see cref="ResourcesToolsRequirements"/>.</summary>
    public int reqLvl = -1;
    public float totalHealth = 10;

    /// <summary>The damage of each hit is divided by this number.</summary>
    public float durability = 1;

    /// <summary>Seconds until a felled resource grows back; 0 means never.</summary>
    public float felledStateDuration = 5;

    /// <summary>Removes the felled resource if it never grows back.</summary>
    public bool destroyAtFellIfPossible = true;

    /// <summary>Characters strike the resources with the highest priority first.</summary>
    public int targetPriority;

    /// <summary>Makes characters ignore the resource.</summary>
    public bool isCantBreak;

    /// <summary>Lets the resource block strikes that are meant for others behind it.</summary>
    public bool isAnObstacleToExtraction = true;

    /// <summary>Parent of the pieces, which the code also calls steps. They break in the order of its
    /// children.</summary>
    public required Transform stepsParent;

    /// <summary>Parent of everything visible of the resource.</summary>
    public required Transform meshParent;
    public NavigationObstacle? navigationObstacle;

    /// <summary>Keeps a broken piece visible for a moment.</summary>
    public bool useAnimationOnBreak;

    /// <summary>The resource can't be struck while this list has entries. Whatever blocks it adds itself
    /// here.</summary>
    public readonly List<object> LockExtraction = [];

    public event Action<float>? onValueChanged;

    /// <summary>Raised after every hit.</summary>
    public event Action<ExtractableResource>? onDamaged;

    /// <summary>Raised when the resource is felled, and also when a loaded save says that it already was.</summary>
    public event Action<ExtractableResource>? onFelled;

    /// <summary>Raised when the resource is felled, but not when a loaded save says that it already was.</summary>
    public event Action<ExtractableResource>? onFelledNotLoaded;

    /// <summary>Raised when a piece breaks, with the piece's object.</summary>
    public event Action<SceneObject>? OnStepEnd;
    public event Action<ExtractableResource_Step>? OnStepEnd2;

    /// <summary>Raised when a piece breaks, with the piece's index and the blow that broke it.</summary>
    public event Action<int, Strike>? onBroken;

    /// <summary>Raised when a character strikes the resource without the tool it needs.</summary>
    public event Action? onRefused;

    public event Action? OnFall;

    /// <summary>Raised when the resource grows back.</summary>
    public event Action? OnReset;

    public CommonItem? Item => element;
    public Sprite? Icon => icon;
    public int TargetPriority => targetPriority;
    public float Durability => durability;
    public bool IsCantBreak => isCantBreak;
    public bool IsLockExtracion => LockExtraction.Count > 0;
    public bool IsDestructed { get; set; }
    public bool IsUseful => IsActiveAndEnabled && !IsFelled() && !IsLockExtracion && !isCantBreak
        && DiNodeExternal.TryGet(out CharacterInventory? hero) && SearchTarget.CanBreak(hero, this);
    public bool IsFelled() => state == State.Felled;

    /// <summary>Whether the resource has ever been felled, even if it has grown back since.</summary>
    public bool WasFelled { get; private set; }

    /// <summary>Where the hero strikes the resource.</summary>
    public Place Spot => new(transform, transform.Position, this);

    bool IReach.CanActFrom(Vector3 point) =>
        DiNodeExternal.TryGet(out Player_ResourceTrigger? hero) && hero.Reaches(this, point);

    /// <summary>Colliders of the resource and of all its children, including inactive ones.</summary>
    public List<Collider> Colliders { get; } = [];
    public List<Renderer> renderers { get; } = [];

    public float Value => GetHealthNormalized();
    public float GetHealthNormalized() => Math.Clamp(currentHealth / totalHealth, 0, 1);

    /// <summary>Tool level that the next piece needs.</summary>
    public int ReqLvl => GetFirstAliveStep() is { ReqLevel: >= 0 } step ? step.ReqLevel : reqLvl;

    public int StepsParentChildsCount => pieces.Count;

    /// <summary>Kind of the resource: its object's name without spaces and without anything in brackets.</summary>
    public string uniqueKey
    {
        get
        {
            string name = sceneObject.name;
            if (uniqueKeyOf != name)
                (uniqueKeyOf, ownUniqueKey) = (name, KeyOf(name));
            return ownUniqueKey;
        }
    }

    internal static string KeyOf(string name) => StringUtilities.RemoveWhitespace(name.Split('(')[0]);

    protected override void OnCreate()
    {
        pieces.Collect(stepsParent);
        sceneObject.CollectInChildren(Colliders, includeInactive: true);
        foreach (var collider in Colliders)
        {
            collider.sceneObject.tag = "Resource";
            if (isAnObstacleToExtraction)
                collider.sceneObject.layer = Layers.Item;
        }
        meshParent.sceneObject.CollectInChildren(renderers);
        if (uniqueKey == "")
            Log.Error(
                $"{sceneObject.name} uniqueKey = null. "
                + "Without a name, the table of tools doesn't know what breaks it.", this);
        State_Entry();
    }

    protected override void OnStart()
    {
        if (!this.LoadData(out SaveData data))
            return;
        (currentHealth, stateTime, WasFelled) = (data.health, data.restoreTime, data.wasFelled);
        BreakPieces(null);
        if (currentHealth > 0)
            return;
        isLoadedFallen = true;
        Enter(State.Felled);
    }

    protected override void OnDestroy() => StopWaiting();

    public object Save() =>
        new SaveData { health = currentHealth, restoreTime = stateTime, wasFelled = WasFelled };

    /// <summary>Hits the resource once. What breaks off falls towards <paramref name="worldPosition"/>, where the
    /// striker stands.</summary>
    public void Extract(float damage, Vector3 worldPosition, int addDropResources, float multiplier) =>
        Extract(damage, new Strike(worldPosition, null, addDropResources, multiplier));

    /// <summary>Hits the resource once and gives what breaks off straight to <paramref name="onGetDrop"/>.</summary>
    public void Extract(float damage, Action<DropData>? onGetDrop, int addDropResources, float multiplier) =>
        Extract(damage, new Strike(transform.Position, onGetDrop ?? (static _ => { }), addDropResources, multiplier));

    /// <summary>Shows that the resource needs another tool: it blinks red and trembles.</summary>
    public void StopExtractAnimation() => onRefused?.Invoke();

    /// <summary>Breaks the whole resource at one blow from where the hero stands, to skip the work.</summary>
    public void Crush()
    {
        SetHP(1);
        var hero = DiNodeExternal.Get<PlayerRoot>()?.transform ?? transform;
        Extract(2 * Durability, hero.Position, addDropResources: 0, multiplier: 1);
    }

    /// <summary>Lets a felled resource grow back at once.</summary>
    public void CompleteFelledState()
    {
        if (state == State.Felled)
            Enter(State.Default);
    }

    public void State_Entry()
    {
        state = State.None;
        currentHealth = totalHealth;
        Enter(State.Default);
    }

    /// <summary>Counts the seconds until a felled resource grows back. It waits a little while somebody stands in its
    /// place, and for as long as it would shut him in between other things.</summary>
    public void State_Update()
    {
        if (state != State.Felled || felledStateDuration <= 0)
            return;
        stateTime += GameTime.deltaTime;
        if (stateTime <= felledStateDuration)
            return;
        if (navigationObstacle != null && !RoomToAppear.For(navigationObstacle!))
        {
            if (stateTime <= felledStateDuration + SecondsToWait)
                return;
            stateTime = felledStateDuration;
            if (navigationObstacle!.ShutsIn((DiNodeExternal.Get<PlayerRoot>()?.transform ?? transform).Position))
                return;
        }
        Enter(State.Default);
    }

    public void State_Felled_Exit()
    {
        StopWaiting();
        OnReset?.Invoke();
    }

    public void State_Default_Exit() { }

    public void SetHP(float health) => currentHealth = health;
    public void SetResourceType(CommonItem item) => element = item;
    public void SetFelledStateDuration(float seconds) => felledStateDuration = seconds;
    public void SetDurability(float value) => durability = value;
    public void Destroy() => sceneObject.Destroy();

    public void SetCollidersEnabled(bool v)
    {
        foreach (var collider in Colliders)
            collider.Enabled = v;
    }

    public bool HasActiveChilds() => pieces.IsAnySeen;

    public ExtractableResource_Step GetStep(int id) => pieces[id];

    /// <summary>Returns the next piece to break, or null if all are broken.</summary>
    public ExtractableResource_Step? GetFirstAliveStep() => pieces.FirstWhole;

    public Vector3 GetStepPosition(int id) => id < pieces.Count ? pieces.PlaceOf(id) : transform.Position;

    /// <summary>Returns the box around everything visible of the resource.</summary>
    public Bounds GetBounds()
    {
        if (renderers.Count == 0)
            meshParent.sceneObject.CollectInChildren(renderers);
        Bounds? whole = null;
        foreach (var renderer in renderers)
            if (renderer != null)
                whole = whole?.Encapsulate(renderer.Bounds) ?? renderer.Bounds;
        if (whole is { } bounds)
            return bounds;
        Log.Warning(
            $"{sceneObject.name} has no mesh that tells its size, so it counts as a quarter of a metre wide", this);
        return new Bounds(transform.Position, new Vector3(0.25f));
    }

    void Extract(float damage, Strike strike)
    {
        if (state != State.Default)
            return;
        currentHealth -= damage / durability;
        BreakPieces(strike);
        if (pieces.FirstWhole is null)
            currentHealth = MathF.Min(currentHealth, 0);
        onValueChanged?.Invoke(GetHealthNormalized());
        onDamaged?.Invoke(this);
        if (pieces.FirstWhole is null)
            Enter(State.Felled);
    }

    /// <summary>Breaks as many pieces as the lost health stands for. Without a strike no events are raised, because the
    /// pieces were already broken in the loaded save.</summary>
    void BreakPieces(Strike? strike)
    {
        pieces.Break(1 - GetHealthNormalized(), useAnimationOnBreak, strike is null ? null : Report);

        void Report(int id)
        {
            OnStepEnd?.Invoke(pieces[id].sceneObject);
            OnStepEnd2?.Invoke(pieces[id]);
            onBroken?.Invoke(id, strike!.Value);
        }
    }

    void Enter(State next)
    {
        if (state == State.Felled)
            State_Felled_Exit();
        else if (state == State.Default)
            State_Default_Exit();
        state = next;
        if (next == State.Felled)
            BeFelled();
        else
            StandUp();
    }

    void StandUp()
    {
        currentHealth = totalHealth;
        pieces.Mend();
        IsDestructed = false;
        SetInTheWay(true);
    }

    void BeFelled()
    {
        SetInTheWay(false);
        if (!isLoadedFallen)
            stateTime = 0;
        IsDestructed = WasFelled = true;
        if (felledStateDuration > 0)
            (ticks = TickService.instance).onUpdate += State_Update;
        if (!isLoadedFallen)
            onFelledNotLoaded?.Invoke(this);
        isLoadedFallen = false;
        onFelled?.Invoke(this);
        OnFall?.Invoke();
        if (felledStateDuration > 0 || !destroyAtFellIfPossible)
            return;
        this.ForceSave();
        sceneObject.Destroy(GameRandom.Range(5f, 10));
    }

    void SetInTheWay(bool isStanding)
    {
        if (Get<Collider>() is { } own)
            own.Enabled = isStanding;
        if (navigationObstacle != null)
            navigationObstacle!.Enabled = isStanding;
    }

    void StopWaiting()
    {
        if (ticks is not null)
            ticks.onUpdate -= State_Update;
        ticks = null;
    }
}
