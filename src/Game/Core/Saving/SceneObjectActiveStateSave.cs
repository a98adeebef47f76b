namespace Dunefall.Game.Core.Saving;

/// <summary>Saves whether its object is switched on or off.</summary>
public sealed class SceneObjectActiveStateSave : Component, ISaveable
{
    public sealed class SaveData
    {
        public bool IsActive;
    }

    bool isLoaded;
    bool hasKey;

    protected override void OnCreate()
    {
        Load();
        if (!hasKey)
            Enabled = false;
    }

    /// <summary>Saves the state at once, because components that are switched off aren't asked at the next
    /// save.</summary>
    protected override void OnDisable()
    {
        if (hasKey && !sceneObject.ActiveSelf)
            this.ForceSave();
    }

    public object Save() => new SaveData { IsActive = sceneObject.ActiveSelf };

    /// <summary>Restores the saved state when it is called for the first time. For an object that is switched off at
    /// the start, another component has to call it.</summary>
    public void Load()
    {
        if (isLoaded)
            return;
        isLoaded = true;
        hasKey = this.GetKey("") != "";
        if (this.LoadData(out SaveData? save))
            sceneObject.SetActive(save.IsActive);
    }
}
