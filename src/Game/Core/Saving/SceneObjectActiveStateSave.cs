using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Saving;

/// <summary>Keeps its object on or off, as it was left, in the next game too.</summary>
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

    /// <summary>Whoever is off isn't asked at a save, so it stores that itself.</summary>
    protected override void OnDisable()
    {
        if (hasKey && !sceneObject.ActiveSelf)
            this.ForceSave();
    }

    public object Save() => new SaveData { IsActive = sceneObject.ActiveSelf };

    /// <summary>The first time only. For objects that begin switched off somebody else calls it.</summary>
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
