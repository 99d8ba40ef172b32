using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine.Host;

/// <summary>Small values that survive the end of the program; any thread.</summary>
public static class Preferences
{
    private const string FileName = "preferences.json";
    private const double SecondsBetweenSaves = 1;

    private static readonly Lock Gate = new();
    private static readonly Lock FileGate = new();
    private static readonly Dictionary<string, object> Values = [];
    private static string? file;
    private static bool isChanged, hasFailed;
    private static double lastSave;

    public static bool Has(string key)
    {
        lock (Gate) return Values.ContainsKey(key);
    }

    public static void Remove(string key)
    {
        lock (Gate) isChanged |= Values.Remove(key);
    }

    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);
    public static float GetFloat(string key, float fallback = 0) => Get(key, fallback);
    public static string GetText(string key, string fallback = "") => Get(key, fallback);

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value ?? "");

    public static void Save()
    {
        lock (FileGate)
        {
            byte[] text;
            string path;
            lock (Gate)
            {
                if (!isChanged || file is null) return;
                isChanged = false;
                lastSave = Clock.RealNow;
                text = Write();
                path = file;
            }
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                File.WriteAllBytes(path + ".new", text);
                File.Move(path + ".new", path, true);
                hasFailed = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                lock (Gate) isChanged |= path == file;
                if (!hasFailed) GameConsole.Error($"The preferences cannot be saved: {e.Message}");
                hasFailed = true;
            }
        }
    }

    internal static void SaveSometimes()
    {
        if (isChanged && Clock.RealNow - lastSave >= SecondsBetweenSaves) Save();
    }

    internal static void Open(string folder)
    {
        lock (Gate)
        {
            Values.Clear();
            isChanged = hasFailed = false;
            lastSave = 0;
            file = Path.Combine(folder, FileName);
            if (!File.Exists(file)) return;
            try
            {
                Read(File.ReadAllBytes(file));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException or FormatException or InvalidOperationException)
            {
                Values.Clear();
                SetAside(file, e);
            }
        }
    }

    private static T Get<T>(string key, T fallback)
    {
        lock (Gate) return Values.TryGetValue(key, out var value) && value is T fitting ? fitting : fallback;
    }

    private static void Put(string key, object value)
    {
        lock (Gate)
        {
            if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
            Values[key] = value;
            isChanged = true;
        }
    }

    /// <summary>Floats keep a mark of their own, so that 1.0 does not come back as a whole number.</summary>
    private static byte[] Write()
    {
        var root = new JsonObject();
        foreach (var (key, value) in Values)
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

    private static void Read(byte[] content)
    {
        using var document = JsonDocument.Parse(content);
        foreach (var entry in document.RootElement.EnumerateObject())
        {
            Values[entry.Name] = entry.Value.ValueKind switch
            {
                JsonValueKind.Number => entry.Value.GetInt32(),
                JsonValueKind.Object when entry.Value.TryGetProperty("float", out var text) && float.TryParse(text.GetString(), out var number) => number,
                JsonValueKind.String => entry.Value.GetString()!,
                _ => throw new FormatException($"a {entry.Value.ValueKind} under {entry.Name}"),
            };
        }
    }

    private static void SetAside(string path, Exception reason)
    {
        GameConsole.Warning($"The preferences cannot be read and start anew: {reason.Message}");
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
