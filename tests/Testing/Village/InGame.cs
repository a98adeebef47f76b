using Dunefall.Content.Home;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Testing;

/// <summary>Base class of tests in the village or another scene of the game. A test can restart the game and play
/// on.</summary>
public abstract class InGame : OnStage
{
    readonly string scene;
    readonly double seconds;
    private protected readonly Player player;

    protected InGame(string scene = HomeScene.Name, double seconds = 0.8, bool startsAtOnce = true)
    {
        this.scene = scene;
        this.seconds = seconds;
        player = new Player(stage);
        if (startsAtOnce)
            Start();
    }

    private protected CharacterInventoryCollection Bag => player.Bag;

    /// <summary>Starts the game as if its process had been killed: a game that is running can't save
    /// anything.</summary>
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

    /// <summary>Holds the key that lets the player reach all buttons with the arrow keys.</summary>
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
