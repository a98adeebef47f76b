using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Leaves the scene for one that is being made ready: the screen goes black, everything is saved, the other
/// begins.</summary>
static class SceneExit
{
    const float SecondsToBlack = 0.25f;

    public static void To(SceneLoading? next, float delay, bool ignoreTimescale) =>
        UIManager.GetModule<UITransition>()!.FadeIn(SecondsToBlack, delay, ignoreTimescale, () =>
        {
            User.GetData().SaveData();
            if (next is not null)
                next.AllowActivation = true;
        });
}
