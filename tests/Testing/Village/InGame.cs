using Dunefall.Content.Home;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Testing;

/// <summary>Tests in the village, or in another scene of the game. It may be closed and played on.</summary>
public abstract class InGame : OnStage
{
    readonly string scene;
    readonly double seconds;
    private protected readonly Player player;

    protected InGame(string scene = HomeScene.Name, double seconds = 0.8)
    {
        this.scene = scene;
        this.seconds = seconds;
        player = new Player(stage);
        Start();
    }

    private protected CharacterInventoryCollection Bag => player.Bag;

    /// <summary>In a new process, without a word to the running game, as after a kill.</summary>
    protected virtual void Start()
    {
        ProcessState.Reset();
        Village.Enter(folder, scene);
        stage.Run(seconds);
    }

    protected static void Save() => User.GetData().SaveData();

    protected void Restart()
    {
        Save();
        Start();
    }

    protected static SceneObject Find(string name) => SceneManager.Active.FindObject(name)!;

    /// <summary>Arrows lead to all of them now.</summary>
    protected void CallButtons()
    {
        Touches.Script.isButtonsKeyHeld = true;
        Press(MenuKey.Buttons);
        Touches.Script.isButtonsKeyHeld = false;
    }

    protected void Press(MenuKey key)
    {
        Touches.Script.PressKey(key);
        stage.Run(0.6);
    }
}
