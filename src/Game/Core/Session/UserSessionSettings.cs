using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Session;

public enum AutoLoggingSettings
{
    /// <summary>The session begins when something first asks for its data.</summary>
    logAtFirstCall = 0,
    /// <summary>The session begins before the first scene.</summary>
    logAtApplicationLoaded = 1,
}

public enum AutoSessionLogout
{
    /// <summary>The session ends with its scene, and the next scene begins a new one.</summary>
    logoutWhenSceneChanged = 0,
    never = 1,
}

/// <summary>Decides when the player's session begins and ends.</summary>
public sealed class UserSessionSettings : ConfigurationAsset
{
    public AutoLoggingSettings autoLoggingSettings = AutoLoggingSettings.logAtApplicationLoaded;
    public AutoSessionLogout autoSessionLogout = AutoSessionLogout.never;
}
