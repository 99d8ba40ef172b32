
namespace Game.StartUp;

/// <summary>Code patches come before everything that they may change.</summary>
public sealed partial class Main
{
    private const string PatchBundle = "hotpatchscripts/hotpatchscripts_bundle", PatchFolder = "Resources/HotPatchScripts";

    private static void LoadHotPatchAB()
    {
        if (IsDebugging) GameConsole.Info("Prepare Load HotPatch");
        if (!Launcher.Inst.UsedAssetBundle)
        {
            LoadLoosePatches(Path.Combine(Application.DataFolder, PatchFolder));
            return;
        }
        var path = StartBundlePath(PatchBundle);
        if (IsDebugging) GameConsole.Info("HotPatch 1 finalPath>" + path);
        if (!File.Exists(path)) return;
        if (Launcher.Inst.PatchKey == "" && !IsPackaged(path))
        {
            GameConsole.Error($"The code patches of {path} are refused: this game has no key to check them with");
            return;
        }
        if (Bundle.Open(path) is not { } bundle) return;
        foreach (var patch in bundle.LoadAll(typeof(TextFile))) HotPatchManager.LoadScriptPatch(patch.Name, ((TextFile)patch).Bytes);
        bundle.Close(destroyAssets: true);
    }

    private static void LoadLoosePatches(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.bytes", SearchOption.AllDirectories))
            HotPatchManager.LoadScriptPatch(file, File.ReadAllBytes(file));
    }

    private static bool IsPackaged(string path) =>
        !Path.GetRelativePath(Application.PackagedFolder, path).StartsWith("..", StringComparison.Ordinal);
}
