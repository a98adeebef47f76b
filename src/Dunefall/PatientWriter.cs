using System;
using System.IO;
using System.Text;

namespace Dunefall;

/// <summary>A standard stream whose reader may be gone or take nothing: then the words are lost, and the game goes on.</summary>
sealed class PatientWriter(TextWriter stream) : TextWriter
{
    public override Encoding Encoding => stream.Encoding;

    public override void Write(char value) => Write([value], 0, 1);

    public override void Write(char[] buffer, int index, int count)
    {
        try
        {
            stream.Write(buffer, index, count);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
