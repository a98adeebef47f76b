using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Session;

public enum AutoLoggingSettings
{
    /// The user layer is made when somebody first asks for a part of it.
    logAtFirstCall = 0,
    /// It is made before the first scene.
    logAtApplicationLoaded = 1,
}

public enum AutoSessionLogout
{
    /// The layer goes with its scene; the next scene begins a new session.
    logoutWhenSceneChanged = 0,
    never = 1,
}

/// When the user layer comes and goes.
public sealed class UserSessionSettings : ConfigurationAsset
{
    public AutoLoggingSettings autoLoggingSettings = AutoLoggingSettings.logAtApplicationLoaded;
    public AutoSessionLogout autoSessionLogout = AutoSessionLogout.never;
}
