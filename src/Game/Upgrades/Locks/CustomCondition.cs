using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Locks;

/// A lock that the story opens by its key. What was opened stays so until the scene ends, also for panels that are only
/// bound later; nothing saves it, so the step that opens it does so again after each load.
public sealed class CustomCondition(string uniqueKey) : Lock
{
    static readonly HashSet<string> done = [];

    /// What it is shown as: a picture, a text and its key, and a line below it.
    public string description = "", key = "", tooltip = "";
    public Sprite? picture;

    /// A secret until nothing else is lacking.
    public bool showLast;

    /// Whose panel the player is shown when he asks.
    public UPEnumType linkObjSMH;

    static CustomCondition() => ProcessState.OnReset(done.Clear);

    public string Tooltip => tooltip;
    public string GetLocalizationKey() => key;

    public override string nameCondition => key;
    public override string stringValue => description;
    public override Sprite? icon => picture;
    public override object? linkObject => linkObjSMH == UPEnumType.None ? null : UpgradePanelFinder.Find(linkObjSMH);

    public static void SetDone(string uniqueKey)
    {
        SceneManager.Unloaded -= Forget;
        SceneManager.Unloaded += Forget;
        done.Add(uniqueKey);
    }

    public override void Init() { }

    protected override ConditionJson Written => new() { conditionType = ConditionJson.Custom };

    protected override bool IsMet() => done.Contains(uniqueKey);

    static void Forget(Scene scene) => done.Clear();
}
