using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Crafting;

/// <summary>Saves a craft lesson that the player hasn't finished, so that it waits for him in the next
/// session.</summary>
public sealed class UICraftTableTutorialSave : Component, ISaveable
{
    const string Key = "ui_craft_table_tutorial";

    public sealed class SaveData
    {
        public bool isTutorial;
        public bool hasFreeSkip;
        public UICraftTableTutorial.TypeTutorial typeTutorial;
        public string recipeName = "";
    }

    public required UICraftTableTutorial tutorial;

    SaveableKeySource ISaveable.Source => SaveableKeySource.ExternalSave;

    protected override void OnCreate()
    {
        if (!this.HasSave())
            this.SetKey(Key);
    }

    protected override void OnStart()
    {
        if (!this.LoadData(out SaveData? save) || !save.isTutorial)
            return;
        RootDatabase.Get<WorkbenchRecipesCollection>()!.FindElement(save.recipeName, out var recipe);
        tutorial.SetTutorial(recipe, save.hasFreeSkip, save.typeTutorial);
    }

    public object Save() => new SaveData
    {
        isTutorial = tutorial.IsTutorial, hasFreeSkip = tutorial.HasFreeSkip,
        typeTutorial = tutorial.GetTypeTutorial, recipeName = tutorial.Recipe?.name ?? "",
    };
}
