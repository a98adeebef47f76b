using Dunefall.Content.People;
using Dunefall.Engine.Assets;

namespace Dunefall.Content.Configuration;

/// What the rules look up by path: shared settings and templates.
public static class Settings
{
    public static void Register()
    {
        Resources.Register("Core Configurations/prefabs/Camera Setup", () => CameraRig.Template);
    }
}
