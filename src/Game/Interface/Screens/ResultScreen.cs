using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Base class of the screens that tell how a level ended and lead to the next one, which loads
/// meanwhile.</summary>
public abstract class ResultScreen : UIElement
{
    SceneLoading? nextLevel;

    public required CanvasGroup doneButtonGroup;
    public required Label headerText;

    public override void Show()
    {
        base.Show();
        if (DiNodeExternal.TryGet(out IAsyncLevelLoader? loader))
            nextLevel = loader.LoadNextLevelAsync();
        if (DiNodeExternal.TryGet(out ILevelInfo? level))
            WriteHeader(level.currentSceneID);
    }

    private protected abstract void WriteHeader(int level);

    private protected void GoOn()
    {
        doneButtonGroup.interactable = false;
        doneButtonGroup.TweenAlpha(0, 0.35f);
        SceneExit.To(nextLevel, delay: 1, ignoreTimescale: false);
    }
}

public sealed class UIFinish : ResultScreen
{
    public void Click_Done() => GoOn();

    private protected override void WriteHeader(int level) => LevelText.WriteCompleted(headerText, level);
}

public sealed class UIFailed : ResultScreen
{
    public void Failed() => GoOn();

    private protected override void WriteHeader(int level) => LevelText.WriteFailed(headerText, level);
}
