using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Sand;

/// <summary>Shows above the hero how full of sand his bag is: while he digs, at a wall of sand that he could dig, and
/// when the amount changes.</summary>
public sealed class CapacityBar : Component
{
    const float SecondsAfterAChange = 0.1f;

    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    Player_DiggingSand DiggingSand => field ??= Node.Get<Player_DiggingSand>()!;
    CharacterInventoryCollection Bag => field ??= Node.Get<CharacterInventory>()!.Collection;
    int labelMax = -1;
    int labelCur = -1;
    int lastAmount;
    float valueChangedTime;
    bool isMax;

    /// <summary>Keeps the bar visible while the bag is full.</summary>
    public bool needShowIfMaxCapacity;
    public required Image fillAmountImage;
    public RadialProgressBar_FillAmountConverter fillAmountConverter = new();
    public required Label counterLabel;

    /// <summary>Shown in place of the number when the bag is full.</summary>
    public required Label counterMaxLabel;
    public required UIPanel uiElement;
    public required SandPlaneClosestTrigger activateTrigger;
    public EquipmentItem? superHooverItem;

    bool IsUnlimited => DiggingSand.unlimitedSpace || DiggingSand.IsUsingSuperHoover;

    protected override void OnCreate()
    {
        if (!DiggingSand.useResourceCapacity)
            sceneObject.SetActive(false);
        counterMaxLabel.colour = counterMaxLabel.colour.WithAlpha(0);
        Bag.OnSlotChanged += OnSlotChanged;
    }

    protected override void OnEnable() => (labelMax, labelCur) = (-1, -1);

    protected override void LateUpdate()
    {
        bool isWanted = IsWanted();
        if (isWanted != uiElement.IsShowed)
        {
            if (isWanted)
                uiElement.Show();
            else
                uiElement.Hide();
        }
        int amount = Bag.GetAmount(DiggingSand.collectedResource);
        if (amount != lastAmount)
            (lastAmount, valueChangedTime) = (amount, SecondsAfterAChange - GameTime.deltaTime);
        else if (valueChangedTime > 0)
            valueChangedTime -= GameTime.deltaTime;
        if (isWanted && DiggingSand.VgSlot is { } gun)
            Refresh(amount, (int)MathF.Round(gun.GetMagnitude(VariableMagnitude.Weapon_VG_ResourceCapacity)));
    }

    protected override void OnDestroy() => Bag.OnSlotChanged -= OnSlotChanged;

    bool IsWanted()
    {
        if (DiggingSand.VgSlot is null)
            return false;
        if (DiggingSand.vgAreaTrigger.HasAreas || valueChangedTime > 0 || DiggingSand.IsDigging
            || (needShowIfMaxCapacity && isMax))
            return true;
        for (int i = 0; i < activateTrigger.sandPlanes.Count; i++)
            if (activateTrigger.sandPlanes[i] is { IsDestroyed: false } plane
                && DiggingSand.HasRequiredTool(plane.Get<SandPlaneGameplay>()!.ToolRequiredLevel))
                return true;
        return false;
    }

    void Refresh(int amount, int capacity)
    {
        fillAmountImage.fillAmount = fillAmountConverter.Apply(DiggingSand.GetResourceFillProgress());
        if (amount == labelCur && capacity == labelMax)
            return;
        labelCur = amount;
        labelMax = capacity;
        SetMax(amount >= capacity && !IsUnlimited);
        counterLabel.text = IsUnlimited ? $"{amount}/∞" : $"{Math.Min(amount, capacity)}/{capacity}";
    }

    void SetMax(bool isFull)
    {
        if (isMax == isFull)
            return;
        isMax = isFull;
        var word = counterMaxLabel;
        Tweening.KillOf(word);
        Tweening.KillOf(word.transform);
        if (isFull)
        {
            word.TweenAlpha(1, 0.3f);
            counterLabel.TweenAlpha(0, 0.1f);
            word.transform.LocalScale = Vector3.One;
            word.transform.TweenScale(1.15f, 0.3f).SetEase(Ease.InSine).SetLoops(-1, LoopMode.Yoyo);
        }
        else
        {
            word.TweenAlpha(0, 0.1f);
            counterLabel.TweenAlpha(1, 0.3f);
        }
    }

    void OnSlotChanged(ChangeArgs change)
    {
        if (superHooverItem is null || change.element != superHooverItem)
            return;
        if (change.IsSlotAdded)
        {
            SetMax(false);
            uiElement.Hide();
        }
        else
        {
            labelMax = -1;
            labelCur = -1;
            valueChangedTime = SecondsAfterAChange;
        }
    }
}
