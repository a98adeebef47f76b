using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Production;

/// <summary>Shows what a machine makes and what it needs for that, the progress of the current piece, and how much
/// material is left.</summary>
public sealed class UIFactoryProgress : Component
{
    bool isCrafting;

    public required ResourcesFactory factory;
    public Slider? slider;
    public Image? sliderImage;
    public Image? resourceInputIcon;
    public Image? resourceOutputIcon;

    /// <summary>Amount of material that is left. It is hidden if there is none.</summary>
    public Label? factoryStatus;

    public event Action? OnProgressStarted;
    public event Action? OnProgressEnded;

    protected override void OnStart()
    {
        transform.Rotation = CameraHandler.GetInstance().mainCamera.transform.Rotation;
        factory.onCraftStarted += () => SetCrafting(true);
        factory.onCraftCompleted += () => SetCrafting(false);
        factory.input.cargo.onResourceAdded += UpdateText;
        factory.input.cargo.onSlotsChanges += UpdateText;
        Show(resourceInputIcon, factory.input.cargo);
        Show(resourceOutputIcon, factory.output.cargo);
        UpdateText();
    }

    protected override void Update()
    {
        if (isCrafting && !factory.canCraft)
            SetCrafting(false);
        if (isCrafting)
            CraftProgress();
    }

    /// <summary>Ends the progress, so that nothing that belongs to it goes on unseen.</summary>
    protected override void OnDisable()
    {
        if (isCrafting)
            SetCrafting(false);
    }

    public void UpdateText()
    {
        if (factoryStatus is null)
            return;
        int waiting = factory.input.cargo.count;
        factoryStatus.text = waiting.ToString(CultureInfo.InvariantCulture);
        factoryStatus.sceneObject.SetActive(waiting != 0);
    }

    public void CraftProgress() => Fill(factory.CraftProgress);

    public void SetCrafting(bool enable)
    {
        isCrafting = enable;
        if (enable)
        {
            OnProgressStarted?.Invoke();
            return;
        }
        Fill(0);
        OnProgressEnded?.Invoke();
    }

    void Fill(float progress)
    {
        slider?.SetSilently(progress);
        if (sliderImage is not null)
            sliderImage.fillAmount = progress;
    }

    static void Show(Image? icon, ResourcesCargo pile)
    {
        if (icon is not null)
            icon.sprite = pile.GetResourceSprite() ?? pile.cargoResourceType?.icon;
    }
}
