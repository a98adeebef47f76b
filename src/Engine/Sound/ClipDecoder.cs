using System.IO;
using NVorbis;

namespace Dunefall.Engine.Sound;

/// <summary>Decodes a clip's frames one after the other. Parts that can't be read become
/// silence, and the clip is told why.</summary>
sealed class ClipDecoder(AudioClip clip)
{
    VorbisReader? file;

    public void Read(Span<float> to)
    {
        try
        {
            file ??= new VorbisReader(new MemoryStream(File.ReadAllBytes(clip.Path)));
            while (to.Length > 0 && file.ReadSamples(to) is > 0 and var count)
                to = to[count..];
            if (to.Length > 0)
                clip.Fail("some of it can't be decoded");
        }
        catch (Exception error)
        {
            clip.Fail(error.Message);
        }
        to.Clear();
    }

    /// <summary>Goes back to the beginning. This works only for long files, because the decoder can't
    /// find its way back in a short one.</summary>
    public void Restart() => file?.SeekTo(0);
}
