using System.Buffers.Binary;

namespace Veltrane.Engine.Audio;

/// <summary>
/// Reads sounds as they are stored: in blocks that are read one by one, each as differences between its samples, which
/// are small in anything soft. That takes a sixth of the room. The content build writes them.
/// </summary>
/// <remarks>
/// The number of frames and the positions of the blocks and of the end come first. A block has its channels one after the other, the right one
/// less the left: three bits tell how often differences were taken, and each value is a <see cref="ValueCoder"/> code.
/// </remarks>
public static class PackedSamples
{
    public const int BlockFrames = 2048;

    /// <summary>Bits that are not stored. What they hold is 80 dB below the loudest sound.</summary>
    public const int DroppedBits = 3;
    public const int OrderBits = 3;

    public static int FramesIn(Stream stream, long start) => ReadNumber(stream, start);

    /// <summary>Fills the span with samples from one of them on; the stored sound starts at a place in the stream.</summary>
    public static void Read(Stream stream, long start, int channels, int first, Span<short> samples)
    {
        Span<int> block = stackalloc int[BlockFrames * channels];
        while (!samples.IsEmpty)
        {
            var (index, skipped) = Math.DivRem(first, block.Length);
            ReadBlock(stream, start, index, block);
            var count = Math.Min(block.Length - skipped, samples.Length);
            for (var i = 0; i < count; i++)
            {
                var (frame, channel) = Math.DivRem(skipped + i, channels);
                samples[i] = (short)(block[channel * BlockFrames + frame] << DroppedBits);
            }
            first += count;
            samples = samples[count..];
        }
    }

    private static void ReadBlock(Stream stream, long start, int index, Span<int> block)
    {
        var from = ReadNumber(stream, start + (index + 1) * sizeof(int));
        var length = ReadNumber(stream, start + (index + 2) * sizeof(int)) - from;
        var bytes = new byte[length + BitReader.Margin];
        stream.Position = start + from;
        stream.ReadExactly(bytes, 0, length);
        var bits = new BitReader(bytes);
        for (var at = 0; at < block.Length; at += BlockFrames)
            ReadChannel(ref bits, block.Slice(at, BlockFrames));
        for (var i = BlockFrames; i < block.Length; i++)
            block[i] += block[i - BlockFrames];
    }

    private static int ReadNumber(Stream stream, long position)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        stream.Position = position;
        stream.ReadExactly(bytes);
        return BinaryPrimitives.ReadInt32LittleEndian(bytes);
    }

    private static void ReadChannel(ref BitReader bits, Span<int> values)
    {
        var order = bits.Read(OrderBits);
        var coder = new ValueCoder();
        foreach (ref var value in values)
            value = coder.Read(ref bits);
        for (; order > 0; order--)
        for (var i = 1; i < values.Length; i++)
            values[i] += values[i - 1];
    }
}

/// <summary>
/// Codes of few bits for values like the last ones: the part above the usual size as a row of zeros and a one, then the
/// rest as it is. A row that would be too long announces the whole value.
/// </summary>
public struct ValueCoder()
{
    public const int LongestRow = 20;
    public const int WholeBits = 24;
    private const int Memory = 16;

    private int recent = Memory;

    /// <summary>The number of bits that the next value's lower part has.</summary>
    public readonly int LowBits => BitOperations.Log2((uint)recent / Memory | 1);

    public void Note(int code) => recent += code - recent / Memory;

    internal int Read(ref BitReader bits)
    {
        var row = bits.ReadZeros(LongestRow);
        var code = row == LongestRow ? bits.Read(WholeBits) : row << LowBits | bits.Read(LowBits);
        Note(code);
        return code >> 1 ^ -(code & 1);
    }
}

internal ref struct BitReader(ReadOnlySpan<byte> bytes)
{
    /// <summary>Bytes that must follow the last one that is read.</summary>
    public const int Margin = 4;

    private readonly ReadOnlySpan<byte> bytes = bytes;
    private int position;

    // At least 25 of its bits are the next ones.
    private readonly uint Next => BinaryPrimitives.ReadUInt32BigEndian(bytes[(position >> 3)..]) << (position & 7);

    public int Read(int count)
    {
        var read = (int)((ulong)Next >> (32 - count));
        position += count;
        return read;
    }

    /// <summary>Passes a row of zeros and the one that ends it. A row of the greatest length has no end.</summary>
    public int ReadZeros(int most)
    {
        var zeros = Math.Min(BitOperations.LeadingZeroCount(Next), most);
        position += zeros < most ? zeros + 1 : most;
        return zeros;
    }
}
