/*
 * Checks that registered save components are written as one JSON text per level and get their text
 * back from a later resolver. The local function Begin replaces the resolver while both keepers
 * live on, which imitates coming back to the level. Saving goes through the user data, so the test
 * reads the result from the preferences under a key that ends in the level number.
 */
using System.Linq;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Spare.Core.Saving.ByLevel;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Core.Save;

public sealed class SaveComponentTests : OnStage
{
    [Fact]
    public void Save_components_keep_a_state_of_their_own_for_each_level()
    {
        var level = new Level();
        Keeper one = new();
        Keeper other = new();
        Begin().RegisterSaveComponent("", one);
        SceneManager.Find<SaveComponentsResolver>()!.RegisterSaveComponent("lamp", other);
        Assert.True(SceneManager.Find<SaveComponentsResolver>()!.IsNewSave());
        one.state = "open";
        other.state = "lit";
        User.GetData().SaveData();
        Assert.Equal(
            """{"saveStage":3,"newSave":false,"saveDatas":""" +
            """[{"key":"Keeper_0","data":"open","addedRuntime":true},""" +
            """{"key":"lamp","data":"lit","addedRuntime":true}]}""",
            Preferences.GetText("Save Data_3"));

        // The keeper now differs from its saved text, so only a load during the registration that
        // follows can turn it back to "lit".
        other.state = "dark";
        Begin().RegisterSaveComponent("lamp", other);
        Assert.Equal("lit", other.state);

        SaveComponentsResolver Begin()
        {
            SceneManager.Find<SaveComponentsResolver>()?.sceneObject.Destroy();
            stage.Frames();
            // A null state marks the first call. Later calls find both states filled, so neither
            // the level nor a keeper is added twice.
            if (one.state is null)
                DiNodeExternal.Add(level, "");
            foreach (var keeper in new[] { one, other }.Where(static keeper => keeper.state is null))
                stage.Add(keeper, "Keeper");
            return stage.Add(new SaveComponentsResolver());
        }
    }

    sealed class Level : ILevelInfo
    {
        public int currentSceneNumber => 3;
        public int currentSceneID => 3;
        public int currentPackID => 0;
        public int loopsCount => 0;
        public bool sceneValid => true;
    }

    sealed class Keeper : Component, ISaveComponent
    {
        public string? state;

        public Component GetComponent() => this;
        /// <summary>
        /// At saving time "open" gives 0 and "lit" gives 1, which agrees with the order of the
        /// entries in the expected JSON.
        /// </summary>
        public int GetSaveOrder() => state == "lit" ? 1 : 0;
        public bool IsSaveable() => true;
        public string Save() => state!;
        public void Load(string data) => state = data;
    }
}
