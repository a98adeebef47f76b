using System.IO;
using Dunefall.Engine.Storage;
using Xunit;

namespace Dunefall.Engine.Tests.Storage;

public sealed class HeightPictureTests
{
    static readonly ushort[] heights = Heights();

    static readonly Dictionary<string, Func<byte[]>> foreign = new()
    {
        ["nothing"] = () => [],
        ["a text"] = () => "a heap of sand, and then some more of it"u8.ToArray(),
        ["cut off"] = () => HeightPicture.Encode(heights)[..^40],
        ["one bit wrong"] = () =>
        {
            var file = HeightPicture.Encode(heights);
            file[file.Length / 2] ^= 1;
            return file;
        },
        ["1 × 1"] = () => Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABEAAAAABq7kcWAAAAC0lEQVR42"
            + "mNgYAAAAAMAASsJTYQAAAAASUVORK5CYII="),
        ["8 bits"] = () => Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAIAAAACACAAAAADmVT4XAAAAJklEQVR42"
            + "u3BAQEAAACCIP+vbkhAAQAAAAAAAAAAAAAAAAAAAO8GQIAAAR6FpxMAAAAASUVORK5CYII="),
    };

    public static TheoryData<string> Foreign => [.. foreign.Keys];

    [Fact]
    public void Heights_written_to_a_picture_can_be_read_back_unchanged()
    {
        byte[] file = HeightPicture.Encode(heights);
        Assert.Equal(heights, HeightPicture.Decode(file));
        Assert.InRange(file.Length, 100, 33_200);
    }

    [Theory]
    [MemberData(nameof(Foreign))]
    public void A_file_that_is_not_such_a_picture_is_refused(string kind) =>
        Assert.Throws<InvalidDataException>(() => HeightPicture.Decode(foreign[kind]()));

    /// <summary>Returns heights whose differences from row to row overflow in both bytes.</summary>
    static ushort[] Heights()
    {
        var all = new ushort[HeightPicture.Side * HeightPicture.Side];
        for (int i = 0; i < all.Length; i++)
            all[i] = (ushort)(i % 7 == 0 ? 0 : i * 977);
        return all;
    }
}
