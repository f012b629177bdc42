/*
 * Rebuilds a new file from an old one and a patch. Apply checks the header, opens the three
 * compressed blocks behind it and hands them to Merge, which follows the control block's
 * instructions and writes to the target as it goes. When an exception is thrown, the target may
 * therefore hold a partial file, which the caller has to discard.
 */
using System.Buffers.Binary;
using ICSharpCode.SharpZipLib;
using ICSharpCode.SharpZipLib.BZip2;

namespace Veltrane.Game.Assets;

/// <summary>Applies a patch in the "BSDIFF40" format. It comes from outside, so none of its lengths is trusted.</summary>
public static class BinaryPatch
{
    private const int HeaderLength = 32;
    private const int NumberLength = 8;

    /// <exception cref="InvalidDataException">The patch is cut short, or is not one.</exception>
    public static void Apply(ReadOnlySpan<byte> source, byte[] patch, Stream target)
    {
        if (patch.Length < HeaderLength || !patch.AsSpan().StartsWith("BSDIFF40"u8))
            throw new InvalidDataException("Not a patch.");
        // Number 0 would be the signature, so the three lengths start at index 1.
        var (controlLength, diffLength, size) = (NumberAt(patch, 1), NumberAt(patch, 2), NumberAt(patch, 3));
        var room = patch.Length - HeaderLength;
        // Subtracting from the room avoids a sum that could overflow. With 100 bytes behind the
        // header and a control block of 40, the diff block may take up to 60, and the extra block
        // gets the rest. These limits also make the casts to int in Block lossless.
        if (
            controlLength < 0
            || controlLength > room
            || diffLength < 0
            || diffLength > room - controlLength
            || size is < 0 or > Download.LargestFile
        )
            throw new InvalidDataException("The patch's header does not fit it.");

        try
        {
            using var control = Block(0, controlLength);
            using var diff = Block(controlLength, diffLength);
            using var extra = Block(controlLength + diffLength, room - controlLength - diffLength);
            Merge(source, (control, diff, extra), size, target);
        }
        catch (Exception error)
            when (error is SharpZipBaseException or EndOfStreamException or IndexOutOfRangeException)
        {
            throw new InvalidDataException("The patch is damaged or cut short.", error);
        }

        Stream Block(long start, long length) =>
            new BZip2InputStream(new MemoryStream(patch, HeaderLength + (int)start, (int)length));
    }

    /// <summary>Each instruction adds so many bytes to the source's, copies so many new ones, and moves in the source.</summary>
    private static void Merge(
        ReadOnlySpan<byte> source,
        (Stream Control, Stream Diff, Stream Extra) blocks,
        long size,
        Stream target
    )
    {
        var (instruction, buffer) = (new byte[3 * NumberLength], new byte[16 * 1024]);
        // An instruction may write nothing, but a patch of nothing else would never end.
        for (long written = 0, read = 0, allowed = size + 1; written < size; allowed--)
        {
            blocks.Control.ReadExactly(instruction);
            var (added, copied, move) = (NumberAt(instruction, 0), NumberAt(instruction, 1), NumberAt(instruction, 2));
            if (allowed < 0 || added < 0 || added > size - written || copied < 0 || copied > size - written - added)
                throw new InvalidDataException("The patch writes beyond its own length.");

            for (var left = added; left > 0; left -= buffer.Length)
            {
                var piece = Next(blocks.Diff, buffer, left);
                // Positions outside the source count as zero, since a move can take read below the
                // start or past the end. The sum keeps its low eight bits: 250 and 10 give 4.
                for (var i = 0; i < piece.Length; i++, read++)
                    piece[i] += read >= 0 && read < source.Length ? source[(int)read] : (byte)0;
                target.Write(piece);
            }
            // New bytes do not advance read. Starting from 0, an instruction of 100 added, 20
            // copied and a move of -30 leaves written at 120 and read at 70.
            for (var left = copied; left > 0; left -= buffer.Length)
                target.Write(Next(blocks.Extra, buffer, left));
            (written, read) = (written + added + copied, read + move);
        }
    }

    private static Span<byte> Next(Stream block, byte[] buffer, long left)
    {
        // 40000 bytes come as 16384, 16384 and 7232. The span is a view of the shared buffer, so
        // it must be used before the next call.
        var piece = buffer.AsSpan(0, (int)Math.Min(left, buffer.Length));
        block.ReadExactly(piece);
        return piece;
    }

    /// <summary>Numbers are stored as a magnitude with a sign bit.</summary>
    private static long NumberAt(byte[] bytes, int index)
    {
        var stored = BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(index * NumberLength));
        // Clearing the top bit leaves the magnitude: 5 with the sign bit set is -5. Plain two's
        // complement would read it as a huge negative number.
        return stored < 0 ? -(stored & long.MaxValue) : stored;
    }
}
