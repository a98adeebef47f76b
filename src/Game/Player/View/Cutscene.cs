using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Player.View;

/// <summary>A scene that the player only watches. Until it ends, the hero stands still, the counters on the screen are
/// hidden, and an open window stops time.</summary>
public sealed class Cutscene : Component
{
    static UIGame? Counters => UIManager.GetModule<UIGame>();

    public static Cutscene Begin()
    {
        var cutscene = new Cutscene();
        SceneManager.Active.Add(new SceneObject("Cutscene") { cutscene, new StopsForWindows() });
        return cutscene;
    }

    public void End()
    {
        sceneObject.SetActive(false);
        sceneObject.Destroy();
    }

    protected override void OnEnable()
    {
        PlayerRoot.Hold();
        Counters?.Hide();
    }

    /// <summary>Gives the controls back to the player, even if he leaves in the middle of the scene, because the input
    /// outlives the scene.</summary>
    protected override void OnDisable()
    {
        Counters?.Show();
        User.GetInput().inputEnabled = true;
    }
}
