/*
 * Cuts interleaved samples into blocks and packs each to whole bytes, behind a table that says
 * where each block lies. For each block, Channel picks out one channel with its low bits rounded
 * away, and Write turns the values into differences and then variable-length codes through
 * BitWriter. Each run of values starts a fresh ValueCoder, so a reader can start at any block but
 * must note the same codes in the same order.
 */
using System.Buffers.Binary;

namespace Veltrane.ContentBuild.Sounds;

/// <summary>Stores samples as <see cref="PackedSamples"/> reads them.</summary>
public static class SamplePacker
{
    private const int HighestOrder = 4;

    public static byte[] Pack(short[] samples, int channels)
    {
        var blocks = samples.Chunk(PackedSamples.BlockFrames * channels).ToList();
        List<byte> packed = [.. new byte[(blocks.Count + 2) * sizeof(int)]];
        // Frame count, start of the first block, then the end of each block: block i lies between
        // numbers i + 1 and i + 2. Three blocks make five ints, so the first starts at byte 20.
        List<int> numbers = [samples.Length / channels, packed.Count];
        foreach (var block in blocks)
        {
            var bits = new BitWriter(packed);
            var left = Channel(block, channels, 0);
            Write(bits, left);
            if (channels == 2)
                Write(bits, [.. Channel(block, channels, 1).Zip(left, (right, other) => right - other)]);
            bits.Finish();
            numbers.Add(packed.Count);
        }

        var bytes = packed.ToArray();
        foreach (var (index, number) in numbers.Index())
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(index * sizeof(int)), number);
        return bytes;
    }

    private static int[] Channel(short[] block, int channels, int channel)
    {
        // Half a step, so that the shift rounds to the nearest. With two dropped bits, 32767 would
        // become 8192, so Highest caps it at 8191.
        const int Rounding = 1 << PackedSamples.DroppedBits >> 1;
        const int Highest = short.MaxValue >> PackedSamples.DroppedBits;
        var values = new int[PackedSamples.BlockFrames];
        for (var i = 0; i * channels < block.Length; i++)
            values[i] = Math.Min(block[i * channels + channel] + Rounding >> PackedSamples.DroppedBits, Highest);
        return values;
    }

    private static void Write(BitWriter bits, int[] values)
    {
        var order = 0;
        for (var size = Size(values); order < HighestOrder; order++)
        {
            var next = Differences(values);
            var nextSize = Size(next);
            if (nextSize >= size)
                break;
            (values, size) = (next, nextSize);
        }

        bits.Write(order, PackedSamples.OrderBits);
        var coder = new ValueCoder();
        foreach (var value in values)
        {
            // Moves the sign to the lowest bit, so that small values of either sign get small
            // codes: 0, -1, 1, -2 become 0, 1, 2, 3. With two low bits, -3 is code 5, written as
            // 01 and 01.
            var code = value << 1 ^ value >> 31;
            var low = coder.LowBits;
            var row = code >> low;
            if (row < ValueCoder.LongestRow)
            {
                bits.Write(1, row + 1);
                bits.Write(code & (1 << low) - 1, low);
            }
            else
            {
                bits.Write(0, ValueCoder.LongestRow);
                bits.Write(code, ValueCoder.WholeBits);
            }
            coder.Note(code);
        }
    }

    private static int[] Differences(int[] values)
    {
        var differences = new int[values.Length];
        differences[0] = values[0];
        for (var i = 1; i < values.Length; i++)
            differences[i] = values[i] - values[i - 1];
        return differences;
    }

    // The first values have nothing before them, and are large whatever the order.
    private static long Size(int[] values)
    {
        var sum = 0L;
        foreach (var value in values.AsSpan(HighestOrder))
            sum += Math.Abs(value);
        return sum;
    }

    private sealed class BitWriter(List<byte> bytes)
    {
        private ulong pending;
        private int count;

        public void Write(int value, int bits)
        {
            // The value must fit in its bits, or it would change those before it. Bits already
            // written out stay above the pending ones until the cast to byte drops them.
            pending = pending << bits | (uint)value;
            for (count += bits; count >= 8; count -= 8)
                bytes.Add((byte)(pending >> (count - 8)));
        }

        public void Finish() => Write(0, (8 - count) % 8);
    }
}
