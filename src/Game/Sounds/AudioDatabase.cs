using Dunefall.Engine.Assets;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Sounds;

/// <summary>Music and sounds that the rules of the game play by name.</summary>
public sealed class AudioDatabase : ConfigurationAsset
{
    public ListBackedDictionary<string, AudioClip> music = [];
    public ListBackedDictionary<string, AudioClip> clips = [];
}
