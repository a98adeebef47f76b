using Dunefall.Engine.Assets;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Sounds;

/// <summary>The music and the sounds that rules ask for by name.</summary>
public sealed class AudioDatabase : ConfigurationAsset
{
    public ListBackedDictionary<string, AudioClip> music = [];
    public ListBackedDictionary<string, AudioClip> clips = [];
}
