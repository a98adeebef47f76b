using Dunefall.Game.Expeditions.Data;

namespace Dunefall.Testing;

/// <summary>Starts a test at the beginning of a journey's level.</summary>
static class Arrival
{
    /// <summary>Starts a level of a place. <paramref name="visit"/> names what the story has the hero do there, or is
    /// empty.</summary>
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
