using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Session;

/// <summary>The player's session, wallet and input. They sit on one object that outlives the scenes, the user
/// layer.</summary>
public static class User
{
    const string Path = "User Session Settings";

    static UserSessionSettings? settings;
    static SceneObject? userHolder;
    static UserSession? userSession;
    static UserData? userData;
    static UserInput? userInput;

    static User() => ProcessState.OnReset(() =>
        (settings, userHolder, userSession, userData, userInput) = (null, null, null, null, null));

    /// <summary>Called once when the program starts: before the first scene, and after the save has been
    /// read.</summary>
    public static void Initialization()
    {
        settings = LoadSessionSettings();
        if (settings.autoLoggingSettings == AutoLoggingSettings.logAtApplicationLoaded)
            LogNewUserSession();
    }

    public static UserSession GetSession()
    {
        EnsureLayer();
        return userSession!;
    }

    public static UserData GetData()
    {
        EnsureLayer();
        return userData!;
    }

    public static UserInput GetInput()
    {
        EnsureLayer();
        return userInput!;
    }

    internal static UserSessionSettings LoadSessionSettings() =>
        Resources.Load<UserSessionSettings>(Path) ?? new UserSessionSettings();

    internal static void LogNewUserSession()
    {
        if (userHolder != null)
            userHolder.Destroy();
        userHolder = SceneManager.Active.Add(new SceneObject("User Layer"));
        userHolder.transform.SiblingIndex = 0;
        userSession = userHolder.AddComponent<UserSession>();
        userData = userHolder.AddComponent<UserData>();
        userInput = userHolder.AddComponent<UserInput>();
        userSession.StartSession();
        settings ??= LoadSessionSettings();
        if (settings.autoSessionLogout == AutoSessionLogout.never)
            userHolder.KeepAcrossScenes();
    }

    static void EnsureLayer()
    {
        if (userSession == null)
            LogNewUserSession();
    }
}
