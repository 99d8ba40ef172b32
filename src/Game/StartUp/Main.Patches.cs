namespace Game.StartUp;

/// <summary>
/// Code patches come before everything that they may change. Code that has run for a while keeps copies of the short methods it calls,
/// so they are put in place once, before the first frame; a version with other patches begins in a fresh process.
/// </summary>
public sealed partial class Main
{
    private const string PatchBundle = "hotpatchscripts/hotpatchscripts_bundle", PatchFolder = "Resources/HotPatchScripts";
    private const string LastPatches = "code-patches";

    private static readonly PerWorld<bool> hasStarted = new();

    /// <summary>Those that the last start has found, or else those of the installed game.</summary>
    internal static void InstallPatches()
    {
        var path = Launcher.Inst.UsedAssetBundle ? Preferences.GetText(LastPatches) : "";
        if (Launcher.Inst.UsedAssetBundle && path == "") path = PathManager.PackagedURL(PatchBundle + ResourceManager.Config?.ASSETBUNDLE_SUFFIX_NAME);
        HotPatchManager.Install(ReadPatches(path));
    }

    /// <summary>False when the program has to go on in a fresh process.</summary>
    private static bool HasPatches()
    {
        if (IsDebugging) GameConsole.Info("Prepare Load HotPatch");
        var path = Launcher.Inst.UsedAssetBundle ? StartBundlePath(PatchBundle) : "";
        if (IsDebugging) GameConsole.Info("HotPatch 1 finalPath>" + path);
        var patches = ReadPatches(path);
        // A fresh process that misses them again at once would miss them for ever.
        var isLast = FrameLoop.IsFreshProcess && !hasStarted.Value;
        hasStarted.Value = true;
        if (HotPatchManager.AreInPlace(patches)) return true;
        Preferences.Set(LastPatches, path);
        Preferences.Save();
        if (isLast) HotPatchManager.Install(patches);
        else FrameLoop.EndForFreshProcess();
        return isLast;
    }

    private static List<(string Name, byte[] Bytes)> ReadPatches(string path)
    {
        if (!Launcher.Inst.UsedAssetBundle) return ReadLoosePatches(Path.Combine(Application.DataFolder, PatchFolder));
        if (!File.Exists(path)) return [];
        if (!IsPackaged(path))
        {
            if (Launcher.Inst.PatchKey == "") GameConsole.Error($"The code patches of {path} are refused: this game has no key to check them with");
            if (Launcher.Inst.PatchKey == "" || !PathManager.IsTrusted(path)) return [];
        }
        if (Bundle.Open(path) is not { } bundle) return [];
        List<(string, byte[])> patches = [.. bundle.LoadAll(typeof(TextFile)).Select(patch => (patch.Name, ((TextFile)patch).Bytes))];
        bundle.Close(destroyAssets: true);
        return patches;
    }

    private static List<(string Name, byte[] Bytes)> ReadLoosePatches(string folder) =>
        Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder, "*.bytes", SearchOption.AllDirectories).Select(file => (file, File.ReadAllBytes(file)))] : [];

    private static bool IsPackaged(string path) =>
        !Path.GetRelativePath(Application.PackagedFolder, path).StartsWith("..", StringComparison.Ordinal);
}
