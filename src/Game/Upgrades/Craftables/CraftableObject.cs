using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Giving;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>A place to which the hero carries missing items. When all have arrived, this object is switched off, so
/// keep what was built from them outside of it.</summary>
public sealed class CraftableObject : Component, ICraftable, ISaveable
{
    public sealed class SaveStruct
    {
        public CraftRecipleExtension.SaveRange[] range = [];
        public bool done;
    }

    public required CraftRecipe recipe;
    public bool needLoadSaves = true;
    public bool disableAtComplete = true;

    /// <summary>Point to which the items fly, in metres from the object.</summary>
    public Vector3 enterOffset;

    public event Action? onCraftCompleted;
    public event Action? onRemainedChanged;
    public event Action<float>? onProgressChanged;
    public event Action<CraftRecipe.RequiredResourceInfo>? onResourcesChanged;

    /// <summary>Whether the place was already completed in an earlier session.</summary>
    public bool IsCompleteWithSaves { get; private set; }
    public bool IsCraftComplete { get; private set; }
    public bool Interactable { get; private set; } = true;
    public float Progress { get; private set; }
    public bool isDestroyed => IsDestroyed;

    protected override void OnCreate()
    {
        SetRecipe(recipe);
        if (!needLoadSaves || !this.LoadData(out SaveStruct? save))
            return;
        IsCompleteWithSaves = save.done;
        if (save.done)
            OnCraftComplete();
        else
            recipe.SetSaveData(save.range);
    }

    protected override void OnEnable() => Player_Halt.Meet(this);

    /// <summary>Asks for the items of another recipe. What was brought for it elsewhere also counts here.</summary>
    public void SetRecipe(CraftRecipe recipe)
    {
        this.recipe = recipe.Share();
        this.recipe.onRecipeComplete += OnCraftComplete;
        this.recipe.onResourcesAdded += OnResourceChanged;
        IsCraftComplete = false;
    }

    public void SetInteractable(bool isInteractable) => Interactable = isInteractable;

    public int GetRequiredResourcesNonAlloc(List<CraftRecipe.RequiredResourceInfo> resourcesInfo) =>
        recipe.GetRequiredResourcesNonAlloc(resourcesInfo);
    public void AddResource(CommonItem resource, int count) => recipe.AddResource(resource, count);
    public Transform GetResourceEnterPoint() => transform;
    public Vector3 GetOffsetEnterPoint() => enterOffset;

    /// <summary>Completes the place without raising <see cref="onCraftCompleted"/>.</summary>
    public void SetComplete() => Complete(isTold: false);

    public object Save() => new SaveStruct { range = recipe.GetSaveData(), done = IsCraftComplete };

    void OnCraftComplete() => Complete(isTold: true);

    void OnResourceChanged(CraftRecipe.RequiredResourceInfo info)
    {
        Progress = recipe.GetRecipeProgress();
        onProgressChanged?.Invoke(Progress);
        onResourcesChanged?.Invoke(info);
        onRemainedChanged?.Invoke();
    }

    void Complete(bool isTold)
    {
        if (IsCraftComplete)
            return;
        IsCraftComplete = true;
        if (isTold)
            onCraftCompleted?.Invoke();
        if (disableAtComplete)
            sceneObject.SetActive(false);
        this.ForceSave();
    }
}
