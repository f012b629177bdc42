using System.Buffers.Binary;
using System.Text;

namespace Veltrane.Game.Assets;

public enum AssetKind : byte
{
    Text,
    Picture,
    Template,
    Sound,
    Registry,
}

/// <summary>
/// One asset as it is stored. The small header lies in the bundle's index, so that a picture's size
/// or a sound's length is known without reading its data.
/// </summary>
public sealed record PackedAsset(string Path, AssetKind Kind, float[] Header, byte[] Data);

/// <summary>The bundle format: a spare byte, a signature, an index of the assets, then their data. The index and each asset have a checksum.</summary>
public static class BundleFile
{
    /// <summary>"VSB3". Change it with the format, so that every bundle is built again.</summary>
    public const uint Signature = 0x33425356;

    public sealed record Entry(string Path, AssetKind Kind, float[] Header, long Offset, int Length, uint Checksum);

    public static byte[] Pack(IReadOnlyCollection<PackedAsset> assets)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(new byte[ABUtility.AssetBundleOffset]);
        writer.Write(Signature);
        writer.Write(assets.Count);
        foreach (var asset in assets)
        {
            writer.Write(asset.Path);
            writer.Write((byte)asset.Kind);
            writer.Write((byte)asset.Header.Length);
            Array.ForEach(asset.Header, writer.Write);
            writer.Write(asset.Data.Length);
            writer.Write(ChecksumOf(asset.Data));
        }
        writer.Write(ChecksumOf(stream.ToArray()));
        foreach (var asset in assets)
            writer.Write(asset.Data);
        return stream.ToArray();
    }

    public static List<Entry> ReadIndex(Stream stream)
    {
        using var reader = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
        stream.Position = ABUtility.AssetBundleOffset;
        if (reader.ReadUInt32() != Signature)
            throw new InvalidDataException("Not a bundle.");

        List<Entry> entries = [];
        long offset = 0;
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            var path = reader.ReadString();
            var kind = (AssetKind)reader.ReadByte();
            var header = new float[reader.ReadByte()];
            for (var i = 0; i < header.Length; i++)
                header[i] = reader.ReadSingle();
            var length = reader.ReadInt32();
            entries.Add(new Entry(path, kind, header, offset, length, reader.ReadUInt32()));
            offset += length;
        }

        var index = new byte[stream.Position];
        stream.Position = 0;
        stream.ReadExactly(index);
        if (reader.ReadUInt32() != ChecksumOf(index))
            throw new InvalidDataException("The bundle's index is damaged.");

        var dataStart = stream.Position;
        if (dataStart + offset != stream.Length || entries.Exists(entry => entry.Length < 0))
            throw new InvalidDataException("The bundle's length does not match its index.");
        return entries.ConvertAll(entry => entry with { Offset = dataStart + entry.Offset });
    }

    public static byte[] ReadData(Stream stream, Entry entry)
    {
        var data = new byte[entry.Length];
        stream.Position = entry.Offset;
        stream.ReadExactly(data);
        RequireChecksum(entry, ChecksumOf(data));
        return data;
    }

    /// <summary>Checks an asset's data a piece at a time: music is too large to hold whole.</summary>
    public static void Verify(Stream stream, Entry entry)
    {
        Span<byte> buffer = stackalloc byte[32 * 1024];
        var sum = uint.MaxValue;
        stream.Position = entry.Offset;
        for (var left = entry.Length; left > 0; left -= buffer.Length)
        {
            var piece = buffer[..Math.Min(left, buffer.Length)];
            stream.ReadExactly(piece);
            sum = ChecksumOf(piece, sum);
        }
        RequireChecksum(entry, sum);
    }

    private static void RequireChecksum(Entry entry, uint sum)
    {
        if (sum != entry.Checksum)
            throw new InvalidDataException("Its data is damaged.");
    }

    /// <summary>CRC-32C, which the processor works out eight bytes at a time.</summary>
    private static uint ChecksumOf(ReadOnlySpan<byte> data, uint sum = uint.MaxValue)
    {
        for (; data.Length >= sizeof(ulong); data = data[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(data));
        foreach (var rest in data)
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
