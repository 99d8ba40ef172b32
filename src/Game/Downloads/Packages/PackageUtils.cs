using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Game.Downloads.Packages;

public static class PackageUtils
{
    private static readonly SimpleObjectPool<Crc32> crcPool = new(1, static () => new());

    /// <summary>The check value of all that is left of the stream: its CRC-32 with the bytes in reverse.</summary>
    public static uint StreamCrc(Stream stream)
    {
        var crc = crcPool.Spwan();
        try
        {
            return BinaryPrimitives.ReadUInt32LittleEndian(crc.ComputeHash(stream));
        }
        finally
        {
            crcPool.Recycle(crc);
        }
    }

    /// <summary>Of the contents one after the other, as eight digits.</summary>
    public static string GetHashString(List<KeyValuePair<string, string>> files)
    {
        using var crc = new Crc32();
        using var all = new MultiFileReadStream(files);
        return Convert.ToHexStringLower(crc.ComputeHash(all));
    }

    public static bool IsNetResultError(HttpRequest request) => request.IsHttpError || request.IsNetworkError;

    /// <summary>"Disk full" has three numbers on Windows and one elsewhere.</summary>
    public static bool IsDiskFullIOException(IOException ex) => (ex.HResult & 0xFFFF) is 28 or 39 or 112 or 314;

    /// <summary>The file for an entry of a package, which must lie below the folder.</summary>
    internal static FileStream CreateUnpacked(string outputDir, string name, List<string> outputFiles)
    {
        if (!SafePath.TryCombine(outputDir, name, out var path)) throw new InvalidDataException($"'{name}' leads out of the package folder");
        outputFiles.Add(name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return File.Create(path);
    }

    public sealed class Crc32 : HashAlgorithm
    {
        public const uint DefaultPolynomial = 0xEDB88320;
        public const uint DefaultSeed = 0xFFFFFFFF;

        private static uint[]? defaultTable;

        private readonly uint[] table;
        private readonly uint seed;
        private uint hash;

        public Crc32() : this(DefaultPolynomial, DefaultSeed) { }

        public Crc32(uint polynomial, uint seed)
        {
            HashSizeValue = 32;
            table = InitializeTable(polynomial);
            this.seed = seed;
            Initialize();
        }

        public static uint[] InitializeTable(uint polynomial)
        {
            if (polynomial == DefaultPolynomial && defaultTable is not null) return defaultTable;
            var table = new uint[256];
            for (uint i = 0; i < table.Length; i++)
            {
                var entry = i;
                for (var bit = 0; bit < 8; bit++) entry = (entry & 1) == 1 ? (entry >> 1) ^ polynomial : entry >> 1;
                table[i] = entry;
            }
            if (polynomial == DefaultPolynomial) defaultTable = table;
            return table;
        }

        public static uint CalculateHash(uint[] table, uint seed, byte[] buffer, int start, int size)
        {
            foreach (var value in buffer.AsSpan(start, size)) seed = table[(byte)(seed ^ value)] ^ (seed >> 8);
            return seed;
        }

        public override void Initialize() => hash = seed;

        protected override void HashCore(byte[] array, int ibStart, int cbSize) => hash = CalculateHash(table, hash, array, ibStart, cbSize);

        protected override byte[] HashFinal()
        {
            HashValue = new byte[4];
            BinaryPrimitives.WriteUInt32BigEndian(HashValue, ~hash);
            return HashValue;
        }
    }
}
