using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine.Host;

/// <summary>
/// Small values that survive the end of the program; any thread. Games that run side by side share them: each writes only what it has
/// changed itself, and takes over what the others have written.
/// </summary>
public static class Preferences
{
    private const string FileName = "preferences.json";
    private const double SecondsBetweenSaves = 1;
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(2);

    /// <summary>What the system answers as long as another program has a file for itself.</summary>
    private const int HeldByAnother = 11;

    private static readonly Lock Gate = new();
    private static readonly Lock FileGate = new();
    private static Dictionary<string, object> values = [];

    /// <summary>Set or removed here since the last save.</summary>
    private static HashSet<string> changed = [];

    private static string? file;
    private static DateTime knownTime;
    private static bool hasFailed;
    private static double lastSave;

    public static bool Has(string key)
    {
        lock (Gate) return values.ContainsKey(key);
    }

    public static void Remove(string key)
    {
        lock (Gate)
        {
            values.Remove(key);
            changed.Add(key);
        }
    }

    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);
    public static float GetFloat(string key, float fallback = 0) => Get(key, fallback);
    public static string GetText(string key, string fallback = "") => Get(key, fallback);

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value ?? "");

    public static void Save() => Save(mayWait: true);

    /// <summary>Once a frame.</summary>
    internal static void SaveSometimes()
    {
        if (changed.Count > 0 && Clock.RealNow - lastSave >= SecondsBetweenSaves) Save(mayWait: false);
    }

    /// <summary>Once a frame: what another game has saved counts here, too.</summary>
    internal static void Refresh()
    {
        if (file is null || File.GetLastWriteTimeUtc(file) == knownTime) return;
        lock (FileGate)
        {
            knownTime = File.GetLastWriteTimeUtc(file);
            try
            {
                if (!File.Exists(file)) return;
                var stored = Read(file);
                lock (Gate) Merge(stored);
            }
            catch (Exception e) when (IsUnreadable(e))
            {
                // Somebody may be writing it by hand. The next save sees to it.
            }
        }
    }

    internal static void Open(string folder)
    {
        lock (FileGate)
        {
            file = Path.Combine(folder, FileName);
            (hasFailed, lastSave, knownTime) = (false, 0, File.GetLastWriteTimeUtc(file));
            var stored = ReadOrSetAside(file) ?? [];
            lock (Gate) (values, changed) = (stored, []);
        }
    }

    private static void Save(bool mayWait)
    {
        lock (FileGate)
        {
            if (changed.Count == 0 || file is null) return;
            lastSave = Clock.RealNow;
            HashSet<string> written = [];
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                using var turn = TakeTurn(file + ".lock", mayWait);
                var stored = ReadOrSetAside(file);
                bool isNew;
                byte[] text;
                lock (Gate)
                {
                    isNew = stored is null ? values.Count > 0 : Merge(stored);
                    text = isNew ? Write() : [];
                    (written, changed) = (changed, []);
                }
                if (isNew) Replace(file, text);
                hasFailed = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                lock (Gate) changed.UnionWith(written);
                // Another game is just writing: next time.
                if (!mayWait && e.HResult == HeldByAnother) return;
                if (!hasFailed) GameConsole.Error($"The preferences cannot be saved: {e.Message}");
                hasFailed = true;
            }
        }
    }

    /// <summary>One game writes at a time. The system takes the turn back from a program that has ended, however it ended.</summary>
    private static FileStream? TakeTurn(string path, bool mayWait)
    {
        var start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (UnauthorizedAccessException)
            {
                // Somebody else's file: whether the preferences can be written is seen with them.
                return null;
            }
            catch (IOException e) when (mayWait && e.HResult == HeldByAnother && Stopwatch.GetElapsedTime(start) < LongestWait)
            {
                Thread.Sleep(1);
            }
        }
    }

    private static void Replace(string path, byte[] text)
    {
        File.WriteAllBytes(path + ".new", text);
        // The others see by the time that it is new, and the system's own steps are coarse.
        File.SetLastWriteTimeUtc(path + ".new", DateTime.UtcNow);
        File.Move(path + ".new", path, true);
        knownTime = File.GetLastWriteTimeUtc(path);
    }

    /// <summary>What is stored, with what has changed here over it. Tells whether the file lacks any of that.</summary>
    private static bool Merge(Dictionary<string, object> stored)
    {
        var isNew = false;
        foreach (var key in changed)
        {
            var own = values.GetValueOrDefault(key);
            isNew |= !Equals(own, stored.GetValueOrDefault(key));
            if (own is null) stored.Remove(key);
            else stored[key] = own;
        }
        values = stored;
        return isNew;
    }

    private static T Get<T>(string key, T fallback)
    {
        lock (Gate) return values.TryGetValue(key, out var value) && value is T fitting ? fitting : fallback;
    }

    private static void Put(string key, object value)
    {
        lock (Gate)
        {
            values[key] = value;
            changed.Add(key);
        }
    }

    /// <summary>Floats keep a mark of their own, so that 1.0 does not come back as a whole number.</summary>
    private static byte[] Write()
    {
        var root = new JsonObject();
        foreach (var (key, value) in values)
        {
            root[key] = value switch
            {
                int number => number,
                float number => new JsonObject { ["float"] = number.ToString("R") },
                _ => (string)value,
            };
        }
        return JsonSerializer.SerializeToUtf8Bytes(root);
    }

    /// <summary>Null when there is no file, or none that can be read.</summary>
    private static Dictionary<string, object>? ReadOrSetAside(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            return Read(path);
        }
        catch (Exception e) when (IsUnreadable(e))
        {
            SetAside(path, e);
            return null;
        }
    }

    private static Dictionary<string, object> Read(string path)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(path));
        var stored = new Dictionary<string, object>();
        foreach (var entry in document.RootElement.EnumerateObject())
        {
            stored[entry.Name] = entry.Value.ValueKind switch
            {
                JsonValueKind.Number => entry.Value.GetInt32(),
                JsonValueKind.Object when entry.Value.TryGetProperty("float", out var text) && float.TryParse(text.GetString(), out var number) => number,
                JsonValueKind.String => entry.Value.GetString()!,
                _ => throw new FormatException($"a {entry.Value.ValueKind} under {entry.Name}"),
            };
        }
        return stored;
    }

    private static bool IsUnreadable(Exception e) =>
        e is IOException or UnauthorizedAccessException or JsonException or FormatException or InvalidOperationException;

    private static void SetAside(string path, Exception reason)
    {
        GameConsole.Warning($"The preferences cannot be read and are set aside: {reason.Message}");
        try
        {
            File.Move(path, path + ".unreadable", true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            GameConsole.Warning($"{path} cannot be set aside: {e.Message}");
        }
    }
}
