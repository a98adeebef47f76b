using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Session;

public enum AutoLoggingSettings
{
    /// <summary>The user layer is made when somebody first asks for a part of it.</summary>
    logAtFirstCall = 0,
    /// <summary>It is made before the first scene.</summary>
    logAtApplicationLoaded = 1,
}

public enum AutoSessionLogout
{
    /// <summary>The layer goes with its scene; the next scene begins a new session.</summary>
    logoutWhenSceneChanged = 0,
    never = 1,
}

/// <summary>When the user layer comes and goes.</summary>
public sealed class UserSessionSettings : ConfigurationAsset
{
    public AutoLoggingSettings autoLoggingSettings = AutoLoggingSettings.logAtApplicationLoaded;
    public AutoSessionLogout autoSessionLogout = AutoSessionLogout.never;
}
