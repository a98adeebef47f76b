using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Covers the game until the player begins to play.</summary>
public sealed class UIStart : UIElement
{
    public TextField? nameField;
    public Label? levelText;

    /// <summary>Begins the game without waiting for a press.</summary>
    public bool beginsAtOnce;

    protected override void OnStart()
    {
        if (levelText is not null && DiNodeExternal.TryGet(out ILevelInfo? level))
            LevelText.Write(levelText, level.currentSceneNumber);
        if (beginsAtOnce)
            RunSession();
    }

    public void SetUsername(string username)
    {
        if (nameField is not null)
            nameField.text = username;
    }

    public void RunSession() => User.GetSession().RunGame();
}
