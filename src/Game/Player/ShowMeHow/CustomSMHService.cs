using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Holds pictures of the people with a trade, who are shown by a custom hint
/// (<see cref="ICustomSMH"/>).</summary>
public sealed class CustomSMHService : Component
{
    public sealed record SMHInfo(SMHType type = SMHType.None, Sprite? icon = null);

    public List<SMHInfo> typeInfos = [];

    public SMHInfo GetInfo(SMHType type)
    {
        if (type == SMHType.None)
            return new SMHInfo();
        foreach (var info in typeInfos)
            if (info.type == type)
                return info;
        Log.Error($"Nobody has told where to find a {type}, so FIND leads nowhere", this);
        return new SMHInfo();
    }
}
