using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Shows the look for each level of a building or another thing. The new look grows while the old one shrinks
/// away or stays. Start order: this must be ready before the owners that count the levels.</summary>
[ExecutionOrder(Turn.Buildings)]
public sealed class UpgradableItem : Component, ISaveable
{
    public sealed class SaveData
    {
        public int level;
    }

    const float SecondsToBounce = 0.25f;

    /// <summary>Scale from which the whole thing bounces back when a level is reached.</summary>
    const float BounceScale = 0.9f;

    bool isInit;
    bool isMax;
    Vector3 lastLocalScale = Vector3.One;

    public bool isBounceOnUpgrade;

    /// <summary>Saves the level here. Off for looks whose owner restores their level.</summary>
    public bool isSave;

    /// <summary>Whether looks are spawned from templates and destroyed. Otherwise they are objects of the scene that
    /// are switched on and off.</summary>
    public bool isDestroyOldLevels = true;

    /// <summary>Parent of the spawned looks. Its other children are removed at the start.</summary>
    public Transform? parentGraphic;

    /// <summary>Effect that is played for every level that the player sees being reached.</summary>
    public FxServiceSpawn? fxServiceSpawn;
    public required List<UpgradeLevel> upgradeLevels;

    public event Action? onInit;

    /// <summary>Raised for every new level, after <see cref="onUpgradeAction"/>.</summary>
    public event Action? onAnyUpgrade;

    /// <summary>Raised for every new level, with the number of levels reached.</summary>
    public event Action<int>? onUpgradeAction;

    public int Level { get; private set; }
    public bool IsMaxLevel => Level >= upgradeLevels.Count;

    protected override void OnCreate() => Init();
    protected override void OnStart() => Load();

    public void Init()
    {
        if (isInit)
            return;
        Level = 0;
        for (int i = 0; i < upgradeLevels.Count; i++)
            foreach (var graphic in GetGraphic(i))
                Remove(graphic);
        if (upgradeLevels.Count > 0 && parentGraphic != null)
            foreach (var child in parentGraphic!.Children.ToArray())
                Remove(child.sceneObject);
        isInit = true;
        onInit?.Invoke();
    }

    /// <summary>Returns to the state before the first level.</summary>
    public void Reset()
    {
        isInit = isMax = false;
        Init();
    }

    /// <summary>Shows the next level. With <paramref name="disableAnimation"/> it appears at once and without effects,
    /// such as after loading a save.</summary>
    public void UpLevel(bool disableAnimation)
    {
        if (IsMaxLevel)
        {
            Log.Warning($"Max Level {Level - 1}. There is no further level to show.", sceneObject);
            isMax = true;
            Level = upgradeLevels.Count - 1;
        }
        else if (!isMax)
        {
            var level = upgradeLevels[Level];
            level.lastLevelObject = isDestroyOldLevels ? level.levelTemplate?.Spawn(parentGraphic!) : level.levelObject;
            UpdateGraphic(level, disableAnimation);
            Level++;
        }
        if (!disableAnimation)
            fxServiceSpawn?.Spawn();
        onUpgradeAction?.Invoke(Level);
        onAnyUpgrade?.Invoke();
    }

    /// <summary>Shows the saved level, unless a later one can be seen already.</summary>
    public void Load()
    {
        if (isSave && this.LoadData(out SaveData? save))
            while (Level < save.level && !IsMaxLevel)
                UpLevel(disableAnimation: true);
    }

    public object? Save() => isSave ? new SaveData { level = isMax ? upgradeLevels.Count : Level } : null;

    /// <summary>The box around the current look, at its full size even while it is still growing.</summary>
    public Bounds FullSize
    {
        get
        {
            var box = new Bounds(transform.Position, default);
            foreach (var graphic in Level > 0 ? GetGraphic(Level - 1) : [])
                if (graphic.Get<MeshView>() is { } view)
                {
                    var whole = Model.Find(view.model, this).Bounds;
                    box = box.Encapsulate(whole.Transform(graphic.transform.Parent!.LocalToWorld));
                }
            return box;
        }
    }

    /// <summary>Returns the nearest place from which the camera shows the whole of the current look below the ribbon
    /// with good news. The camera stays at least as far away as it usually is from the hero, or a
    /// <paramref name="share"/> of that.</summary>
    public Vector3 FindView(float share = 1) => FindView(FullSize, share);

    /// <summary>Returns the same for a box.</summary>
    public static Vector3 FindView(Bounds box, float share = 1)
    {
        var cameras = CameraHandler.GetInstance();
        var follower = cameras.mainCameraFollower;
        return Framing.FindPlace(cameras.mainCamera, follower.GetCalculatedEuler(follower.rotationMode), box,
            UIRibbon.RoomBelow, share * follower.positionOffset.Length());
    }

    /// <summary>Returns the objects that make up the look of a level, as far as they exist.</summary>
    public List<SceneObject> GetGraphic(int level)
    {
        var graphics = new List<SceneObject>();
        if (level >= upgradeLevels.Count)
        {
            Log.Error($"There is no level {level}, so nothing is shown for it", sceneObject);
            return graphics;
        }
        var look = upgradeLevels[Math.Max(level, 0)];
        if (look.graphicsFindByName != "" && Find(sceneObject, look.graphicsFindByName) is { } found)
            graphics.Add(found);
        if (look.lastLevelObject != null)
            graphics.Add(look.lastLevelObject!);
        return graphics;
    }

    public bool IsNeedDestroyLevel() => upgradeLevels.FindAll(static level => level.lastLevelObject != null).Count > 1;

    void UpdateGraphic(UpgradeLevel level, bool disableAnimation)
    {
        if (!disableAnimation && isBounceOnUpgrade)
        {
            Tweening.KillOf(transform);
            transform.LocalScale = new Vector3(BounceScale);
            transform.TweenScale(1, SecondsToBounce).SetEase(Ease.OutBack);
        }
        var graphics = GetGraphic(Level);
        if (graphics.Count == 0)
            return;
        if (Level > 0 && level.isReplaceGraphic && IsNeedDestroyLevel())
            foreach (var old in GetGraphic(Level - 1))
                if (disableAnimation)
                    Remove(old);
                else
                    old.transform.TweenScale(0, level.hideTime).SetEase(Ease.Linear).OnComplete(() => Remove(old));
        foreach (var graphic in graphics)
            graphic.SetActive(true);
        if (disableAnimation)
            return;
        if (level.typeShow == UpgradeLevel.TypeShow.Childs)
            GrowParts(graphics, level);
        else
            foreach (var graphic in graphics)
                GrowWhole(graphic.transform, level);
    }

    void GrowWhole(Transform graphic, UpgradeLevel level)
    {
        if (graphic.LocalScale != Vector3.Zero)
            lastLocalScale = graphic.LocalScale;
        Grow(graphic, lastLocalScale, level.hideTime, level.showTime);
    }

    static void GrowParts(List<SceneObject> graphics, UpgradeLevel level)
    {
        float delay = level.hideTime;
        foreach (var graphic in graphics)
        {
            if (level.graphicsFindByName != ""
                && graphic.name.Replace("(Clone)", "") == (level.levelTemplate?.Name ?? level.levelObject?.name))
                continue;
            foreach (var part in graphic.transform.Children)
                if (part.sceneObject.ActiveSelf)
                {
                    Grow(part, part.LocalScale, delay, level.showTime);
                    delay += level.delayStep;
                }
        }
    }

    static void Grow(Transform thing, Vector3 size, float delay, float seconds)
    {
        thing.LocalScale = Vector3.Zero;
        thing.TweenScale(size, seconds).SetEase(Ease.OutBack).SetDelay(delay);
    }

    void Remove(SceneObject graphic)
    {
        graphic.SetActive(false);
        if (isDestroyOldLevels)
            graphic.Destroy();
    }

    static SceneObject? Find(SceneObject one, string name)
    {
        if (!one.IsActive || one.name == name)
            return one.IsActive ? one : null;
        foreach (var child in one.transform.Children)
            if (Find(child.sceneObject, name) is { } found)
                return found;
        return null;
    }
}
