using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.View;
using Dunefall.Game.Pulses;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Player.Mining;

/// <summary>Lets the hero mine rocks and trees: he takes the right tool, faces what is in reach and strikes it at the
/// moment in which the swing hits. <see cref="PlayerExtractionComponent"/> tells him when to begin.</summary>
public sealed class ExtractionBehaviour : Behaviour
{
    const float SecondsBetweenAims = 0.5f;
    const float SecondsToRefuse = 0.2f;
    const float SecondsOfPopup = 1;
    const int FontSize = 32;

    /// <summary>Seconds from one strike to the next.</summary>
    const float SecondsOfStrike = 0.7f;

    /// <summary>Animator flag that keeps the hero swinging. If it is empty, he strikes once, after a fixed
    /// time.</summary>
    public string extractionKey = "extract";

    /// <summary>Lets a strike hit everything in front of the hero, not only his target.</summary>
    public bool extractAllInRadius = true;

    public required ResourcesToolsRequirements resourcesToolsRequirements;

    Animator animator = null!;
    PlayerAnimationEvents playerView = null!;
    GameplayAttributes attributes = null!;
    Player_ResourceTrigger resourceTrigger = null!;
    CharacterInventory inventory = null!;
    CharacterEquipment equipment = null!;
    MovementEngine movementEngine = null!;
    SceneObject root = null!;
    PulseBehaviour pulse = null!;

    ExtractableResource? target;
    SceneObject? lookAtTarget;
    Tween? start;
    Tween? test;
    float updateLookAtTarget;
    float delayExtraction;

    /// <summary>Raised once per strike.</summary>
    public event Action<ResourceType>? OnBlow;

    /// <summary>Raised for each resource that a strike has used up, with the resource's position.</summary>
    public event Action<Vector3, ResourceType>? OnBlowLast;

    public override void Awake(IDiNode injector)
    {
        animator = injector.Get<Animator>()!;
        root = injector.Get<SceneObject>()!;
        playerView = injector.Get<PlayerAnimationEvents>()!;
        resourceTrigger = injector.Get<Player_ResourceTrigger>()!;
        movementEngine = injector.Get<MovementEngine>()!;
        attributes = injector.Get<GameplayAttributes>()!;
        equipment = injector.Get<CharacterEquipment>()!;
        inventory = injector.Get<CharacterInventory>()!;
        pulse = new PulseBehaviour(PulseType.Default, instanceSingle: true);
        attributes.Find(Attribute.ExtractionRadius)!.OnChangedAndCall(_ => SetAttributes());
    }

    /// <summary>Sets how far the hero reaches, in metres; 0 restores the original reach.</summary>
    public void SetInteractRange(float value)
    {
        if (value != 0)
            resourceTrigger.SetTriggerRadius(value);
        else
            resourceTrigger.InteractRangeReset();
    }

    /// <summary>Delays the hero's first swing by this many seconds the next time he begins to mine.</summary>
    public void SetDelayExtraction(float value) => delayExtraction = value;

    protected override void Enter()
    {
        TryFindNotLockedTarget();
        SetAttributes();
        attributes.AddTag(GameplayTag.CharacterInAction);
        lookAtTarget = SceneManager.Active.Add(new SceneObject("Extract Look At Target"));
        if (target is not null)
            SelectTool(target);
        if (extractionKey == "")
            test = new Sequence().InsertCallback(0.3f, Strike).InsertCallback(0.6f, () => enabled = false);
        else
            Swing();
        attributes.AddTag(GameplayTag.CharacterExtractionResourceActive);
    }

    protected override void Update()
    {
        if (delayExtraction != 0)
            return;
        if (updateLookAtTarget > 0)
        {
            updateLookAtTarget -= GameTime.deltaTime;
            return;
        }
        updateLookAtTarget = SecondsBetweenAims;
        lookAtTarget!.transform.Position = Aim();
        movementEngine.lookAtTarget = lookAtTarget.transform;
    }

    protected override void Exit()
    {
        attributes.RemoveTag(GameplayTag.CharacterExtractionResourceActive);
        start?.Kill();
        lookAtTarget?.Destroy();
        if (extractionKey != "")
            animator.SetBool(extractionKey, false);
        attributes.RemoveTag(GameplayTag.CharacterInAction);
        movementEngine.lookAtTarget = null;
        playerView.onExtraction -= Strike;
        test?.Kill();
        updateLookAtTarget = 0;
    }

    void SetAttributes()
    {
        resourceTrigger.SetTriggerRadius(Value(Attribute.ExtractionRadius));
        resourceTrigger.SetTriggerArea(Value(Attribute.ExtractionTriggerAngle));
        resourceTrigger.SetExtractionSplashArea(Value(Attribute.ExtractionHitSplashAngle));
    }

    float Value(Attribute attribute) => attributes.Find(attribute)!.value;


    bool IsPassed(ExtractableResource resource) =>
        resourcesToolsRequirements.IsResourceRequrimentPassed(inventory, resource);

    /// <summary>Chooses the best resource that the hero's tools can break as his target, or else the best of the
    /// others. Returns whether he can break it.</summary>
    bool TryFindNotLockedTarget()
    {
        var found = resourceTrigger.FindTargetsSortedByDistance();
        var eligible = found.Find(IsPassed);
        target = eligible ?? found.FirstOrDefault();
        return eligible is not null;
    }

    List<ExtractableResource> GetAllNotLockedTargets() =>
        resourceTrigger.FindTargetsSortedByDistance().FindAll(IsPassed);

    /// <summary>Returns the point that the hero faces: the middle of all resources in reach if one strike can hit them
    /// all, or else the resource nearest to that middle.</summary>
    Vector3 Aim()
    {
        var eligible = GetAllNotLockedTargets();
        if (eligible.Count == 0)
            return target == null ? root.transform.Position : target.transform.Position;
        var centre = VectorUtilities.CenterOfVectors(eligible.ConvertAll(static one => one.transform.Position));
        var offset = centre - root.transform.Position;
        float length = offset.Length();
        var direction = length > 1e-5f ? offset / length : Vector3.Zero;
        if (eligible.Count > 1 && eligible.TrueForAll(one => resourceTrigger.IsResourceInSplashArea(direction, one)))
            return centre;
        return eligible.MinBy(one => Vector3.DistanceSquared(one.transform.Position, centre))!.transform.Position;
    }

    /// <summary>Puts on the tool that the resource needs, or the pickaxe if it needs none. A hero who has been lent a
    /// super pickaxe uses it for everything.</summary>
    void SelectTool(ExtractableResource resource)
    {
        var bag = inventory.Collection;
        var needed = resourcesToolsRequirements.GetResourceNeededTool(resource);
        bool isOwned = bag.GetSlot("Super Pickaxe", out EquipmentItemSlot? tool)
            || (needed is null ? bag.GetSlot("Pickaxe", out tool) : bag.GetSlot(needed, out tool));
        if (isOwned && !equipment.HasSlot(tool!.Data))
            equipment.WearEquipment(tool);
    }

    void Swing()
    {
        playerView.onExtraction += Strike;
        if (target is null || !IsPassed(target))
            animator.CrossFade(animator.GetInt("tool_id") <= 0 ? "Extract Hand Stop" : "Extract Tool Stop",
                SecondsToRefuse);
        else if (delayExtraction == 0)
            animator.SetBool(extractionKey, true);
        else
            start = Tweening.CallAfter(delayExtraction, () =>
            {
                animator.SetBool(extractionKey, true);
                delayExtraction = 0;
            });
    }

    void Strike()
    {
        if (target != null)
        {
            target.Get<ImpactSounds>()?.SetRvSounds(attributes.HasTag(GameplayTag.CharacterHasSuperPickAxe));
            if (!IsPassed(target))
            {
                StopExtraction(target);
                return;
            }
            Hit(target);
        }
        if ((target == null || target.IsDestructed) && !TryFindNotLockedTarget())
        {
            AdvertisingAdapter.ShowInterstitialAd("ad_interstitial_extract");
            enabled = false;
        }
        else
        {
            animator.SetBool("switch", true);
            Spotlight.NoteWork(SecondsOfStrike);
        }
    }

    void Hit(ExtractableResource aimedAt)
    {
        if (!extractAllInRadius)
            ExtractResource(aimedAt);
        else
            foreach (var one in GetAllNotLockedTargets().Distinct())
                if (resourceTrigger.IsResourceInSplashArea(one))
                    ExtractResource(one);
        pulse.RunPulse();
        OnBlow?.Invoke(aimedAt.resourceType);
    }

    void ExtractResource(ExtractableResource resource)
    {
        resource.Extract(Value(Attribute.ExtractionDamage), root.transform.Position, addDropResources: 0,
            multiplier: 1);
        if (!resource.HasActiveChilds())
            OnBlowLast?.Invoke(resource.transform.Position, resource.resourceType);
    }

    /// <summary>Shows which tool level the resource needs.</summary>
    void StopExtraction(ExtractableResource resource)
    {
        int level = resourcesToolsRequirements.GetResourceNeededLevel(resource);
        UIManager.GetModule<PopupsController>()?.RunPopup<TextPopup>("Require Level Popup", SecondsOfPopup,
            new Vector2(0.01f))
            ?.SetPositionData(PopupSpace.WorldSpace, resource.transform.Position + Vector3.UnitY)
            .SetText(LocalizationConfig.GetLocalizationFromKey("lvl", $"lvl {level}"), FontSize)
            .SetText2(LocalizationConfig.GetLocalizationFromKey("upgrade_panel_label_pickaxe", "PICKAXE"), FontSize);
        resource.StopExtractAnimation();
    }
}
