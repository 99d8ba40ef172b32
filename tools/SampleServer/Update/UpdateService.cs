using System.IO.Compression;
using System.Text.Json;
using SampleServer.Files;

namespace SampleServer.Update;

/// <summary>
/// Offers the newest version of a folder: each version is a folder of that name, and numbers count up. It holds "listsetting", its signature
/// "listsetting.sig" when the game asks for one, and the listed files.
/// </summary>
public sealed class UpdateService
{
    private const string List = "listsetting", Signature = "listsetting.sig", Archive = "listsetting.zip";
    private const string Files = "/files/";

    private readonly FileServer server;
    private readonly string folder;

    public UpdateService(FileServer server, string folder)
    {
        (this.server, this.folder) = (server, folder);
        server.Answer("/update/android", _ => Tell());
        server.Answer(Files, Find);
    }

    /// <summary>What the game is told as address of its update service.</summary>
    public string Url => server.Url + "/update";

    /// <summary>Nothing newer is out yet.</summary>
    public bool IsHeldBack { get; set; }

    private string[] Versions() =>
        !IsHeldBack && Directory.Exists(folder) ? [.. Directory.GetDirectories(folder).Select(d => Path.GetFileName(d)).OrderBy(d => int.TryParse(d, out var n) ? n : 0)] : [];

    private byte[] Tell() => JsonSerializer.SerializeToUtf8Bytes(new
    {
        status = 1,
        msg = "",
        data = new
        {
            new_force_update_version = "",
            new_force_update_url = "",
            new_res_cdn = server.Url + Files,
            new_res_version = Versions().LastOrDefault(""),
            new_update_ext = "",
        },
    });

    /// <summary>A file has one address in all versions.</summary>
    private byte[]? Find(string name)
    {
        foreach (var version in Versions().Reverse())
        {
            if (name == $"{List}/{version}/{Archive}") return Zip(Path.Combine(folder, version));
            if (FileServer.Read(Path.Combine(folder, version), name) is { } content) return content;
        }
        return null;
    }

    private static byte[] Zip(string version)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var name in (string[])[List, Signature])
            {
                var file = Path.Combine(version, name);
                if (File.Exists(file)) archive.CreateEntryFromFile(file, name);
            }
        }
        return bytes.ToArray();
    }
}
