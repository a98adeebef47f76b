using Dunefall.Engine.Input;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Places;
using Dunefall.Game.Pulses;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Production.Works;

/// <summary>A lattice that blocks the way. If the hero has the right tool, he can cut it, and it falls.</summary>
public sealed class BreakableLattice : Component, ISaveable
{
    /// <summary>An empty record, which is only saved once the lattice has fallen.</summary>
    public sealed class SaveData;

    const float SecondsToLie = 2;
    const float SecondsToShow = 0.2f;
    const float SecondsToSink = 1.5f;

    readonly PulseBehaviour pulseBehaviour = new(PulseType.WeldWireMesh, HapticStrength.Light);
    CharacterInventoryCollection Bag =>
        field ??= DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;
    Routine? pulse;

    /// <summary>Strength of the push that lets the lattice fall.</summary>
    public float pushForce = 10;

    /// <summary>Speed at which the lattice tips over, in radians per second.</summary>
    public float toppling = 1;

    /// <summary>The panel that shows which tool the hero needs.</summary>
    public required SceneObject upgradePanel;

    /// <summary>The card on the <see cref="upgradePanel"/>, which lists that tool.</summary>
    public required UIConditionModule uiCondition;

    /// <summary>Marks the place before the lattice until the hero cuts it.</summary>
    public required AnimatedEdges edges;

    /// <summary>The spot at which the hero cuts the lattice.</summary>
    public required SmartActionObject so;

    /// <summary>The part that falls. It falls to the north.</summary>
    public required Rigidbody latice;

    /// <summary>Blocks the way until the lattice has fallen.</summary>
    public required Collider blocks;

    /// <summary>Keeps characters from planning a way through the lattice.</summary>
    public NavigationObstacle? obstacle;

    /// <summary>A gas can that stands beside the hero while he cuts the lattice.</summary>
    public required Transform gasCan;

    public event Action? OnLatticeBreak;

    public bool IsDone { get; private set; }

    protected override void OnCreate()
    {
        so.sceneObject.SetActive(false);
        gasCan.sceneObject.SetActive(false);
        if (!this.LoadData(out SaveData? _))
            return;
        latice.sceneObject.SetActive(false);
        Finish();
    }

    protected override void OnEnable() => Bag.OnChanged += OnChanged;
    protected override void OnDisable() => Bag.OnChanged -= OnChanged;

    /// <summary>Updates the card if it is open while the hero's bag changes.</summary>
    public void OnChanged()
    {
        if (uiCondition is { IsActiveAndEnabled: true, IsHide: false })
            uiCondition.UpdateSlots();
    }

    /// <summary>Allows the hero to cut the lattice.</summary>
    public void PlayAnimation()
    {
        edges.Hide(setDisable: true);
        upgradePanel.SetActive(false);
        so.sceneObject.SetActive(true);
        gasCan.sceneObject.SetActive(true);
        gasCan.LocalScale = Vector3.Zero;
        gasCan.TweenScale(1, SecondsToShow);
    }

    public void StartPulse()
    {
        StopPulse();
        pulse = this.UpdateCall(_ => pulseBehaviour.RunPulse());
    }

    public void StopPulse()
    {
        pulse?.Stop();
        pulse = null;
    }

    public void CompleteBreak()
    {
        StopPulse();
        so.sceneObject.SetActive(false);
        gasCan.TweenScale(0, SecondsToShow).OnComplete(() => gasCan.sceneObject.SetActive(false));
    }

    public void PushLattice()
    {
        if (IsDone)
            return;
        Finish();
        latice.isKinematic = false;
        latice.AddImpulse(Vector3.UnitZ * pushForce);
        latice.angularVelocity = Vector3.UnitX * toppling;
        OnLatticeBreak?.Invoke();
        Tweening.CallAfter(SecondsToLie, Sink, target: this);
    }

    void Finish()
    {
        IsDone = true;
        edges.sceneObject.SetActive(false);
        upgradePanel.SetActive(false);
        blocks.Enabled = false;
        obstacle?.Enabled = false;
    }

    /// <summary>Lets the fallen lattice sink into the sand.</summary>
    void Sink()
    {
        latice.isKinematic = true;
        latice.velocity = default;
        latice.angularVelocity = default;
        latice.transform.TweenMove(latice.transform.Position - Vector3.UnitY, SecondsToSink)
            .OnComplete(() => latice.sceneObject.SetActive(false));
    }

    public object? Save() => IsDone ? new SaveData() : null;
}
