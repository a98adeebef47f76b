using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>A lock that the story opens by its key. It stays open until the scene ends, even for panels that are set up
/// later. Nothing is saved, so the story's step must open it again after each load.</summary>
public sealed class CustomCondition : Lock
{
    /// <summary>Keys of all locks. Recipes outlive scenes, so their keys do, too.</summary>
    static readonly HashSet<string> known = [];
    static readonly HashSet<string> done = [];

    readonly string uniqueKey;

    /// <summary>Text of the lock, if there is no translation.</summary>
    public string description = "";

    /// <summary>Translation key of the lock's text.</summary>
    public string key = "";

    /// <summary>A second line below the lock.</summary>
    public string tooltip = "";
    public Sprite? picture;

    /// <summary>Hides the lock until all others of its level are open.</summary>
    public bool showLast;

    /// <summary>The panel that the player is shown when he searches for what is missing.</summary>
    public UPEnumType linkObjSMH;

    static CustomCondition() => ProcessState.OnReset(done.Clear);

    public CustomCondition(string uniqueKey)
    {
        this.uniqueKey = uniqueKey;
        known.Add(uniqueKey);
    }

    public string Tooltip => tooltip;
    public string GetLocalizationKey() => key;

    public override string nameCondition => key;
    public override string stringValue => description;
    public override Sprite? icon => picture;
    public override object? linkObject => linkObjSMH == UPEnumType.None ? null : UpgradePanelFinder.Find(linkObjSMH);

    public static void SetDone(string uniqueKey)
    {
        if (!known.Contains(uniqueKey))
        {
            Log.Error($"No lock has the key \"{uniqueKey}\", so none is opened");
            return;
        }
        SceneManager.Unloaded -= Forget;
        SceneManager.Unloaded += Forget;
        done.Add(uniqueKey);
    }

    public override void Init() { }

    protected override ConditionJson Written => new() { conditionType = ConditionJson.Custom };

    protected override bool IsMet() => done.Contains(uniqueKey);

    static void Forget(Scene scene) => done.Clear();
}
