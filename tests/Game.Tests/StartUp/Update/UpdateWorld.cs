/*
 * Runs the hot update of a started game against a live update service that serves numbered version
 * folders out of a temporary directory. A test writes a version with Offer, may then sign, alter
 * or pack it, and calls Ask and Fetch, or Update for both. The answers come back through the
 * listener: OnResult appends them to results, and After runs the world until a final one is there.
 * Restart keeps the server, the folders and the results, so Codes spans the starts.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using SampleServer.Files;
using SampleServer.Update;
using VantaSpace;

namespace Game.Tests.StartUp.Update;

/// <summary>A fresh game beside a real update service, whose versions the test writes.</summary>
internal sealed class UpdateWorld : VantaSDKListener, IDisposable
{
    private readonly string versions = Directory.CreateTempSubdirectory("versions").FullName;
    private readonly List<(int Code, string Data)> results = [];

    public UpdateWorld()
    {
        // Server and versions are set by initializers, which run before this body, so the service
        // can take both here.
        Service = new(Server, versions);
        Begin();
    }

    public TestWorld World { get; } = new();
    public FileServer Server { get; } = new();
    public UpdateService Service { get; }

    public int[] Codes => [.. results.Select(r => r.Code)];
    public string KeptList => File.ReadAllText(VantaSDK.GetHotCacheDir2() + "list-setting-backup");

    /// <summary>The program is started again.</summary>
    public void Restart()
    {
        World.Start();
        Begin();
    }

    /// <summary>Gives the list, which may name more than the files.</summary>
    public string Offer(int version, string moreLines, params (string Name, string Content)[] files)
    {
        var folder = Path.Combine(versions, version.ToString());
        var list = new StringBuilder(moreLines);
        foreach (var (name, content) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, name))!);
            File.WriteAllText(Path.Combine(folder, name), content);
            // One line reads hash|name|length: the content "hi" in a.txt ends in "|a.txt|2". The
            // length counts characters, which equals the size of the file while the content is
            // ASCII.
            list.Append($"{Sum(content)}|{name}|{content.Length}\n");
        }
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "listsetting"), list.ToString());
        return list.ToString();
    }

    /// <summary>
    /// Offer must have written the list first. The signature covers the bytes now on disk, so a
    /// later ChangeList leaves it belonging to the old text.
    /// </summary>
    public void Sign(int version, ECDsa key)
    {
        var list = Path.Combine(versions, version.ToString(), "listsetting");
        File.WriteAllBytes(list + ".sig", key.SignData(File.ReadAllBytes(list), HashAlgorithmName.SHA256));
    }

    public void ChangeList(int version, Func<string, string> change)
    {
        var list = Path.Combine(versions, version.ToString(), "listsetting");
        File.WriteAllText(list, change(File.ReadAllText(list)));
    }

    /// <summary>The archive of a list holds more than the list.</summary>
    public void Enclose(int version, params (string Name, string Content)[] files)
    {
        var folder = Path.Combine(versions, version.ToString());
        using var bytes = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block has to end before
        // the bytes are served; leaveOpen keeps the stream usable until then.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            // The pattern also takes in listsetting.sig, provided Sign ran before.
            foreach (var file in Directory.GetFiles(folder, "listsetting*")) archive.CreateEntryFromFile(file, Path.GetFileName(file));
            foreach (var (name, content) in files)
            {
                // Closed at the end of each round, because an archive being created allows one
                // open entry at a time.
                using var entry = new StreamWriter(archive.CreateEntry(name).Open());
                entry.Write(content);
            }
        }
        // ToArray still works on a disposed MemoryStream, so the answer may be asked for after
        // this method has returned.
        Server.Answer($"/files/listsetting/{version}/listsetting.zip", _ => bytes.ToArray());
    }

    /// <summary>Gives the last result: 1001 when there is something to fetch.</summary>
    public int Ask() => After(() => VantaSDK.GetHotUpdateInfo2(Service.Url));

    /// <summary>Gives 1101 or 1103.</summary>
    public int Fetch() => After(VantaSDK.StartHotUpdate2);

    public int Update() => Ask() == 1001 ? Fetch() : results[^1].Code;

    /// <summary>What the last result says.</summary>
    public string Told(string member) => JsonSerializer.Deserialize<JsonElement>(results[^1].Data).GetProperty(member).ToString();

    public string? Read(string name) => File.Exists(PathOf(name)) ? File.ReadAllText(PathOf(name)) : null;

    public void Write(string name, string content) => File.WriteAllText(PathOf(name), content);

    public string PathOf(string name) => VantaSDK.GetHotCacheDir2() + name;

    /// <summary>The files that have been asked for since the last look, with their ranges.</summary>
    public string[] TakeRequests()
    {
        // Sorted, so that a test need not depend on the order of arrival; Trim drops the blank
        // left when a request has no range.
        string[] names = [.. Server.Requests.Select(r => $"{r.Path.Replace("/files/", "")} {r.Range}".Trim()).Order()];
        Server.ForgetRequests();
        return names;
    }

    void VantaSDKListener.OnResult(int code, string data) => results.Add((code, data));

    public void Dispose()
    {
        World.Dispose();
        Server.Dispose();
        Directory.Delete(versions, recursive: true);
    }

    public static string Sum(string content) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(content)));

    private int After(Action call)
    {
        const int progress = 1102;
        // Results from earlier calls stay in the list, so only those added from here on may end
        // the wait. Progress reports are passed over.
        var before = results.Count;
        call();
        World.RunUntil(() => results.Skip(before).Any(r => r.Code != progress));
        return results[^1].Code;
    }

    private void Begin()
    {
        VantaSDK.Init(false, "");
        VantaSDK.SetListener(this);
    }
}
