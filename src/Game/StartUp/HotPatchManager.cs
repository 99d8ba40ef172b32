using System.Security.Cryptography;

namespace Game.StartUp;

/// <summary>Hands patches to the runtime. One that fails leaves the game as it is.</summary>
public static class HotPatchManager
{
    /// <summary>The sum of what this process runs with.</summary>
    private static readonly PerWorld<string> inPlace = new(static () => "");

    internal static bool AreInPlace(IEnumerable<(string Name, byte[] Bytes)> patches) => inPlace.Value == SumOf(patches);

    internal static void Install(IReadOnlyCollection<(string Name, byte[] Bytes)> patches)
    {
        inPlace.Value = SumOf(patches);
        foreach (var (name, bytes) in patches) LoadScriptPatch(name, bytes);
    }

    public static void LoadScriptPatch(string name, byte[] bytes)
    {
        var tells = Log.IsDebug();
        if (tells) GameConsole.Info("load: " + name);
        try
        {
            EngineServices.Patcher.Install(new MemoryStream(bytes, writable: false));
            if (tells) GameConsole.Info("load success: " + name);
        }
        catch (CryptographicException e)
        {
            GameConsole.Error($"The code patch {name} is refused: {e.Message}");
        }
        catch (Exception e)
        {
            if (!tells) return;
            GameConsole.Error(e.Message);
            GameConsole.Error(e.StackTrace ?? "");
        }
    }

    private static string SumOf(IEnumerable<(string Name, byte[] Bytes)> patches) =>
        string.Concat(patches.Select(static patch => Convert.ToHexString(SHA256.HashData(patch.Bytes))));
}
