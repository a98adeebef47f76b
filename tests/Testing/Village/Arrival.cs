using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Data;
using Xunit;

namespace Dunefall.Testing;

/// <summary>Puts the hero right at the beginning of a level.</summary>
static class Arrival
{
    /// <summary>With the visit that the story has there, if any.</summary>
    public static void At(ExpeditionData place, int level, string visit, Stage stage, string folder)
    {
        Village.Enter(folder, place.scene);
        place.SetLevel(level);
        place.EnableEvent(visit);
        place.Save();
        stage.Run(1.5);
        Assert.Equal(place.scene, SceneManager.Active.Name);
    }
}
