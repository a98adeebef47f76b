using System.Linq;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Start;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;

namespace Dunefall.Game.Quests.Intro;

/// <summary>Reminds a returning player of the current goal once the hero has taken the first steps.</summary>
public sealed class LaunchTutor : Component
{
    const string SaveKey = "Can_Start_Launch_Turor";

    UIQuestInfo? questInfo;
    UserInput? userInput;

    protected override void OnCreate()
    {
        if (SaveServicePrefs.ReadInt(SaveKey) != 0)
        {
            questInfo = UIManager.GetModule<UIQuestInfo>();
            questInfo?.OnShowTutorial += Leave;
            AppInit.OnAppStarted += CheckInput;
            userInput = User.GetInput();
        }
        SaveServicePrefs.SetInt(SaveKey, 1);
    }

    protected override void OnDestroy() => Leave();

    void CheckInput()
    {
        AppInit.OnAppStarted -= CheckInput;
        userInput!.onJoystick += ShowTutor;
    }

    void ShowTutor(bool hasInput, Vector2 direction)
    {
        if (!hasInput)
            return;
        userInput!.onJoystick -= ShowTutor;
        var tutorial = DiNodeExternal.Get<ConditionTutorial>();
        Vector3? Goal() => tutorial?.Sights.Select(static one => (Vector3?)one.Sight).FirstOrDefault();
        Spotlight.Await(new Act(Rank.Flight)
        {
            // The player needs a moment until he has seen a goal that is before him.
            place = Goal, canBegin = () => Goal() is not { } place || !FreeScreen.Shows(place),
            // The player may have asked for the way, or for something else, in the meantime, or found the goal.
            isPointless = () => questInfo is null || DiNodeExternal.TryGet(out Guide? guide)
                && (guide.Heard == Guide.Voice.Player || guide.IsAtGoal()),
            begin = () =>
            {
                Leave();
                tutorial?.ShowConditionTutorial(isAsked: false);
            },
        });
    }

    /// <summary>Cancels the reminder. Also called when the player asks for the way without it.</summary>
    void Leave()
    {
        AppInit.OnAppStarted -= CheckInput;
        userInput?.onJoystick -= ShowTutor;
        questInfo?.OnShowTutorial -= Leave;
        questInfo = null;
    }
}
