/*
 * Computes a CRC-32 a byte at a time with a table of 256 entries. ComputeHash of the base class
 * feeds HashCore, takes the digest from HashFinal and then calls Initialize, so one object can
 * hash several inputs in turn.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Veltrane.Game.Assets;

/// <summary>The standard CRC-32 as a hash object; its digest has the most significant byte first.</summary>
public sealed class CRC32(uint polynomial = CRC32.DefaultPolynomial, uint seed = CRC32.DefaultSeed) : HashAlgorithm
{
    /// <summary>
    /// The bit-reversed form of the polynomial, which is why the code shifts right.
    /// </summary>
    public const uint DefaultPolynomial = 0xEDB88320;
    public const uint DefaultSeed = 0xFFFFFFFF;

    private static readonly uint[] _defaultTable = MakeTable(DefaultPolynomial);

    private readonly uint[] _table = polynomial == DefaultPolynomial ? _defaultTable : MakeTable(polynomial);
    private readonly uint _seed = seed;
    private uint _hash = seed;

    public override int HashSize => 32;

    public static uint Compute(byte[] buffer, uint seed = DefaultSeed, uint polynomial = DefaultPolynomial)
    {
        using var crc = new CRC32(polynomial, seed);
        // Must match the byte order that HashFinal writes. The text "123456789" gives 0xCBF43926
        // with the defaults.
        return BinaryPrimitives.ReadUInt32BigEndian(crc.ComputeHash(buffer));
    }

    public override void Initialize() => _hash = _seed;

    protected override void HashCore(byte[] array, int ibStart, int cbSize)
    {
        foreach (var value in array.AsSpan(ibStart, cbSize))
            _hash = (_hash >> 8) ^ _table[value ^ (_hash & 0xFF)];
    }

    protected override byte[] HashFinal()
    {
        var digest = new byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32BigEndian(digest, ~_hash);
        return digest;
    }

    private static uint[] MakeTable(uint polynomial)
    {
        var table = new uint[256];
        for (var index = 0u; index < table.Length; index++)
        {
            var entry = index;
            // The product is the polynomial when the low bit is set and zero otherwise. Entry 128
            // shifts down to 1 in seven rounds, and the eighth makes it the polynomial itself.
            for (var bit = 0; bit < 8; bit++)
                entry = (entry >> 1) ^ ((entry & 1) * polynomial);
            table[index] = entry;
        }
        return table;
    }
}
