/*
 * Checks the binary form of the package list, the two packers, the checksum helpers and the stream
 * that joins several files. The tests work with real files in a temporary folder, where Pack
 * writes its sources and Unpack its results. Lists and packages with paths that lead out of the
 * target folder must be refused with an InvalidDataException.
 */
using System.IO.Compression;
using System.Text;
using Game.Downloads.Packages;

namespace Game.Tests.Downloads;

public sealed class PackageFormatTests : IDisposable
{
    /// <summary>
    /// xUnit creates an instance for each test case, so each case has a folder of its own, and
    /// Dispose removes it with all that was unpacked.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("packages").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AConfigurationKeepsItsForm()
    {
        const uint crc = 0xC2412435;
        var config = new RemoteResConfig();
        Assert.Equal("00 00 00 00 00 00", Hex(config.ToBytes()));
        var single = config.AddRemotePackage(new SingleABPackageInfo { Path = "a", Size = 3, Crc = crc });
        var multi = config.AddRemotePackage(new MultiABPackageInfo { Path = "m.bytes", Size = 3, Crc = crc, Priority = 5, AbList = ["x", "y"] });
        config.AddGroup("g").AbList.AddRange([single, multi]);

        var bytes = config.ToBytes();

        // The bytes are written out because a changed order or width of a field would go unnoticed
        // if only the round trip below were checked.
        Assert.Equal("03 00 02 00 00 01 61 35 24 41 C2 03 00 00 00 00 00 00 00 01 07 6D 2E 62 79 74 65 73 35 24 41 C2 03 00 00 00 05 00 00 00 "
            + "02 00 01 78 01 79 01 00 01 67 02 00 00 00 00 00 01 00 00 00 00 00", Hex(bytes));
        var read = RemoteResConfig.From(bytes);
        Assert.Equal(bytes, read.ToBytes());
        Assert.Equal(config.ToString(), read.ToString());
        Assert.Equal((1, "m.bytes"), (read.GetRemotePackageByABName("y")!.Id, read.GetRemotePackageByABName("x")!.Path));
        // A packed package is found by the names of the bundles in it, not by its own path.
        Assert.Null(read.GetRemotePackageByABName("m.bytes"));
    }

    [Theory]
    [InlineData(128, true)]
    [InlineData(129, false)]
    public void GroupsHaveAGreatestDepth(int levels, bool isRead)
    {
        var config = new RemoteResConfig();
        // The first AddGroup gives level 1 and the loop adds levels - 1 more, so 128 makes a chain
        // of 128 groups, the deepest that is still read.
        for (var group = config.AddGroup("g"); levels > 1; levels--) group = group.AddGroup("g");
        var error = Record.Exception(() => RemoteResConfig.From(config.ToBytes()));
        Assert.Equal(isRead, error is null);
        Assert.True(error is null or InvalidDataException);
    }

    public static TheoryData<IPackagePacker> Packers => new() { new PackageDefaultPacker(), new PackageZIPPacker() };

    [Theory]
    [MemberData(nameof(Packers))]
    public void APackageGivesItsFilesBackOrFails(IPackagePacker packer)
    {
        // The files cover an empty one, one in a subfolder and one of 200,000 characters.
        var package = Pack(packer, ("a", "abc"), ("b/c", ""), ("d", new string('d', 200_000)));
        var names = new List<string>();
        packer.Unpack(new MemoryStream(package), folder + "/out", names);

        Assert.Equal(["a", "b/c", "d"], names);
        Assert.Equal(["abc", "", new string('d', 200_000)], names.Select(name => File.ReadAllText($"{folder}/out/{name}")));
        // The last 100 bytes are missing. The kind of exception is left open, but a cut package
        // must not pass as complete.
        Assert.ThrowsAny<Exception>(() => packer.Unpack(new MemoryStream(package[..^100]), folder + "/cut", []));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(9 << 20, true)]
    public void OnlyALargePackageUnpacksToVeryMuch(int packed, bool isUnpacked)
    {
        using var package = new MemoryStream();
        using (var archive = new ZipArchive(package, ZipArchiveMode.Create, leaveOpen: true))
        {
            // Stored without compression, this entry sets the size of the package: 1 byte or 9
            // MiB. It has to be closed before the next one opens, since a ZipArchive being created
            // allows one open entry at a time.
            using (var noise = archive.CreateEntry("noise", CompressionLevel.NoCompression).Open()) noise.Write(new byte[packed]);
            using var zeros = archive.CreateEntry("zeros", CompressionLevel.Fastest).Open();
            var piece = new byte[1 << 20];
            // The loop runs 513 times and so writes 513 MiB, which shrink to very little in the
            // package.
            for (var i = 0; i <= 512; i++) zeros.Write(piece);
        }
        var names = new List<string>();
        var error = Record.Exception(() => new PackageZIPPacker().Unpack(package, folder + "/out", names));
        // A refused package names no file at all, not even the small first entry.
        Assert.Equal(isUnpacked ? ["noise", "zeros"] : [], names);
        Assert.Equal(isUnpacked, error is null);
    }

    /// <summary>
    /// One path climbs at once, one is absolute, and one first steps into a folder and then climbs
    /// two levels.
    /// </summary>
    public static TheoryData<string> BadPaths => new("../x", "/x", "a/../../x");

    [Theory]
    [MemberData(nameof(BadPaths))]
    public void NoPathLeadsOutOfTheFolder(string path)
    {
        var config = new RemoteResConfig();
        config.AddRemotePackage(new MultiABPackageInfo { Path = "m.bytes", AbList = [path] });
        Assert.Throws<InvalidDataException>(() => RemoteResConfig.From(config.ToBytes()));

        // The target lies two levels below the temporary folder, so a file that climbed out by one
        // level would land in deep, where the search below finds it.
        foreach (var packer in (IPackagePacker[])[new PackageDefaultPacker(), new PackageZIPPacker()])
            Assert.Throws<InvalidDataException>(() => packer.Unpack(new MemoryStream(Pack(packer, (path, "evil"))), folder + "/deep/out", []));
        Assert.Empty(Directory.GetFiles(folder, "x", SearchOption.AllDirectories));
    }

    [Fact]
    public void CheckValuesAndJoinedFiles()
    {
        Assert.Equal(0u, PackageUtils.StreamCrc(new MemoryStream()));
        Assert.Equal(0xC2412435, PackageUtils.StreamCrc(new MemoryStream("abc"u8.ToArray())));
        var (x, y) = (Write("x", "ab"), Write("y", "c"));
        // The files hold "ab" and "c", so the sum is that of "abc". The text gives the bytes of
        // 0xC2412435 from the lowest up: 35 24 41 c2.
        Assert.Equal("352441c2", PackageUtils.GetHashString([new("1", x), new("2", y)]));

        using var all = new MultiFileReadStream([x, y]);
        var buffer = new byte[5];
        // One read goes across the border of the files and returns 3 of the 4 bytes wanted; the
        // buffer before and after them stays zero.
        Assert.Equal(3, all.Read(buffer, 1, 4));
        Assert.Equal("\0abc\0", Encoding.ASCII.GetString(buffer));
        using var one = new MultiFileReadStream([x, y], autoReadNextFile: false);
        // Without moving on by itself, the stream ends the read at the end of the first file,
        // after 2 bytes.
        Assert.Equal(2, one.Read(buffer, 0, 5));
        Assert.Equal("文件列表中有重复文件", Assert.Throws<ArgumentException>(() => new MultiFileReadStream([x, x])).Message);
    }

    private static string Hex(byte[] bytes) => BitConverter.ToString(bytes).Replace('-', ' ');

    /// <summary>
    /// The sources are named source0, source1 and so on, so a bad name stands only inside the
    /// package and never touches the disk here.
    /// </summary>
    private byte[] Pack(IPackagePacker packer, params (string Name, string Text)[] files)
    {
        var output = new MemoryStream();
        packer.Pack([.. files.Select((file, i) => KeyValuePair.Create(file.Name, Write("source" + i, file.Text)))], output);
        return output.ToArray();
    }

    private string Write(string name, string text)
    {
        File.WriteAllText($"{folder}/{name}", text);
        return $"{folder}/{name}";
    }
}
