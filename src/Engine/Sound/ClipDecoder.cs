using System;
using System.IO;
using NVorbis;

namespace Dunefall.Engine.Sound;

/// <summary>Decodes a clip's frames one after the other. What can't be read is silence, and the clip learns
/// why.</summary>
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

    /// <summary>Only for files of many pages: in a short one the decoder doesn't find its way back.</summary>
    public void Restart() => file?.SeekTo(0);
}
