using System.Buffers.Binary;
using System.IO;
using System.IO.Compression;
using System.IO.Hashing;

namespace Dunefall.Engine.Storage;

/// <summary>Stores a square of heights as a PNG file with one channel of 16 bits. Only files
/// written by this class can be read.</summary>
public static class HeightPicture
{
    /// <summary>Number of heights along each side of the square.</summary>
    public const int Side = 128;

    /// <summary>Bytes in a stored row: its filter type, and two for each height.</summary>
    const int RowBytes = 1 + 2 * Side;

    /// <summary>PNG's filter type for rows that are stored as their difference to the row before.</summary>
    const byte UpFilter = 2;

    static readonly byte[] signature = [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];
    static readonly byte[] header = [0, 0, 0, Side, 0, 0, 0, Side, 16, 0, 0, 0, 0];

    public static byte[] Encode(ReadOnlySpan<ushort> heights)
    {
        using var packed = new MemoryStream();
        using (var packing = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            packing.Write(Filtered(heights));
        using var file = new MemoryStream();
        file.Write(signature);
        WriteChunk(file, "IHDR"u8, header);
        WriteChunk(file, "IDAT"u8, packed.GetBuffer().AsSpan(0, (int)packed.Length));
        WriteChunk(file, "IEND"u8, default);
        return file.ToArray();
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> if the file is a different
    /// picture or no picture at all.</summary>
    public static ushort[] Decode(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith(signature))
            throw new InvalidDataException("This is no PNG file");
        var rest = file[signature.Length..];
        if (!ReadChunk(ref rest, "IHDR"u8).SequenceEqual(header))
            throw new InvalidDataException($"The picture isn't {Side} × {Side} with one channel of 16 bits");
        using var unpacking =
            new ZLibStream(new MemoryStream(ReadChunk(ref rest, "IDAT"u8).ToArray()), CompressionMode.Decompress);
        var rows = new byte[RowBytes * Side];
        if (unpacking.ReadAtLeast(rows, rows.Length, throwOnEndOfStream: false) < rows.Length)
            throw new InvalidDataException("The picture is incomplete");
        return Unfiltered(rows);
    }

    static byte[] Filtered(ReadOnlySpan<ushort> heights)
    {
        var rows = new byte[RowBytes * Side];
        for (int z = 0; z < Side; z++)
        {
            rows[z * RowBytes] = UpFilter;
            for (int x = 0; x < Side; x++)
            {
                int now = heights[z * Side + x];
                int before = z == 0 ? 0 : heights[(z - 1) * Side + x];
                int at = z * RowBytes + 1 + 2 * x;
                rows[at] = (byte)((now >> 8) - (before >> 8));
                rows[at + 1] = (byte)(now - before);
            }
        }
        return rows;
    }

    static ushort[] Unfiltered(byte[] rows)
    {
        var heights = new ushort[Side * Side];
        for (int z = 0; z < Side; z++)
        {
            if (rows[z * RowBytes] != UpFilter)
                throw new InvalidDataException("The rows of the picture are stored in a foreign way");
            for (int x = 0; x < Side; x++)
            {
                int before = z == 0 ? 0 : heights[(z - 1) * Side + x];
                int at = z * RowBytes + 1 + 2 * x;
                heights[z * Side + x] = (ushort)((byte)(rows[at] + (before >> 8)) << 8 | (byte)(rows[at + 1] + before));
            }
        }
        return heights;
    }

    static void WriteChunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        WriteNumber(file, (uint)data.Length);
        file.Write(kind);
        file.Write(data);
        WriteNumber(file, Checksum(kind, data));
    }

    static void WriteNumber(Stream file, uint number)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, number);
        file.Write(bytes);
    }

    static ReadOnlySpan<byte> ReadChunk(ref ReadOnlySpan<byte> rest, ReadOnlySpan<byte> kind)
    {
        const int bytesAroundData = 12;
        if (rest.Length < bytesAroundData || !rest[4..8].SequenceEqual(kind))
            throw new InvalidDataException("A part of the picture is missing");
        uint length = BinaryPrimitives.ReadUInt32BigEndian(rest);
        if (length > rest.Length - bytesAroundData)
            throw new InvalidDataException("The picture is cut off");
        var data = rest.Slice(8, (int)length);
        if (BinaryPrimitives.ReadUInt32BigEndian(rest[(8 + (int)length)..]) != Checksum(kind, data))
            throw new InvalidDataException("The picture is damaged");
        rest = rest[(bytesAroundData + (int)length)..];
        return data;
    }

    static uint Checksum(ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        var sum = new Crc32();
        sum.Append(kind);
        sum.Append(data);
        return sum.GetCurrentHashAsUInt32();
    }
}
