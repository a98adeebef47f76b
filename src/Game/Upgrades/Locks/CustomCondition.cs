using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>A lock that the story opens by its key. What was opened stays so until the scene ends, also for panels that
/// are only bound later; nothing saves it, so the step that opens it does so again after each load.</summary>
public sealed class CustomCondition(string uniqueKey) : Lock
{
    static readonly HashSet<string> done = [];

    /// <summary>What it is shown as: a picture, a text and its key, and a line below it.</summary>
    public string description = "";
    public string key = "";
    public string tooltip = "";
    public Sprite? picture;

    /// <summary>A secret until nothing else is lacking.</summary>
    public bool showLast;

    /// <summary>Whose panel the player is shown when he asks.</summary>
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
