/*
 * Builds the list of program types that scripts can use, once, when Types is first asked for. Fill
 * adds whole assemblies with IsClosed as the filter, then narrows the types in Parts to the
 * members named there, and last adds single types and helper classes. ScriptFences.NewEnvironment
 * hands the result to the runtimes it makes. The rule is open unless closed: a new type in one of
 * these assemblies can be reached by scripts until it is named in Closed or lies in one of
 * ClosedSpaces.
 */
using Game.Downloads;

namespace Game.Script;

/// <summary>
/// What scripts can reach of the program: all that a screen may want. What steers the engine, runs code by name or moves files of its
/// own choice is left out; where the rest takes a path, it asks the fence.
/// </summary>
public static class ScriptClasses
{
    /// <summary>
    /// An entry covers the namespace itself and those below it: "Engine.Web" also closes
    /// "Engine.Web.Inner" but not "Engine.WebTools", because IsClosed adds a dot before it compares
    /// beginnings.
    /// </summary>
    private static readonly string[] ClosedSpaces =
        ["Engine.Assets", "Engine.Templates", "Engine.Web", "Game.Downloads", "Game.StartUp.Developer", "VantaSpace"];

    /// <summary>
    /// For single types whose namespace may otherwise stay open. The match is by the exact type, so
    /// a derived or nested type needs an entry of its own.
    /// </summary>
    private static readonly HashSet<Type> Closed =
    [
        typeof(EngineServices), typeof(FrameLoop), typeof(UiSystem), typeof(HotPatchManager), typeof(ResourceLoadConfig), typeof(ResourceLoadConfigRef),
        typeof(RecordingDevice), typeof(LumoRefExtends), typeof(QVRuntime), typeof(Runtime), typeof(ScriptClasses),
    ];

    /// <summary>Of these only some members, also where their namespace is closed.</summary>
    private static readonly Dictionary<Type, string[]> Parts = new()
    {
        [typeof(AssetLoad<>)] = [nameof(AssetLoad<>.IsDone), nameof(AssetLoad<>.Result)],
        [typeof(Bundle)] = [nameof(Bundle.Load), nameof(Bundle.LoadAll), nameof(Bundle.LoadAsync), nameof(Bundle.Close)],
        [typeof(Film)] = [nameof(Film.File), nameof(Film.Length)],
        [typeof(IGraphicsDevice)] = [nameof(IGraphicsDevice.Info), nameof(IGraphicsDevice.Supports)],
        [typeof(RenderPipeline)] = [nameof(RenderPipeline.Device), nameof(RenderPipeline.Picture), nameof(RenderPipeline.Add), nameof(RenderPipeline.Remove)],
        [typeof(TextFile)] = [nameof(TextFile.Text), nameof(TextFile.Bytes)],
        [typeof(TimerManager)] =
        [
            nameof(TimerManager.AddTimer), nameof(TimerManager.RemoveTimer), nameof(TimerManager.RemoveAllTimer), nameof(TimerManager.ContainsTimer),
        ],
        [typeof(LauncherReflection)] = [nameof(LauncherReflection.SetLauncherProgress), nameof(LauncherReflection.LauncherComplete)],
        [typeof(DownloadManager)] = [nameof(DownloadManager.OnSpeedChanged)],
        [typeof(VantaSpace.ToolsAndroid)] = [nameof(VantaSpace.ToolsAndroid.SDKCall)],
        [typeof(PackageGroup)] =
        [
            nameof(PackageGroup.Name), nameof(PackageGroup.Progress), nameof(PackageGroup.IsComplete), nameof(PackageGroup.TotalCount),
            nameof(PackageGroup.DownloadedCount), nameof(PackageGroup.TotalLength), nameof(PackageGroup.DownloadedLength), nameof(PackageGroup.Start),
            nameof(PackageGroup.Stop), nameof(PackageGroup.Pause), nameof(PackageGroup.Resume), nameof(PackageGroup.OnCompleted),
            nameof(PackageGroup.OnError), nameof(PackageGroup.OnProgressChanged), nameof(PackageGroup.OnSpeedChanged),
        ],
        [typeof(PackageManager)] =
        [
            nameof(PackageManager.Instance), nameof(PackageManager.GetGroup), nameof(PackageManager.GetGroupByPath), nameof(PackageManager.IsGroupDownloaded),
            nameof(PackageManager.TryLoadGroup), nameof(PackageManager.PauseGroupDownload), nameof(PackageManager.ResumeGroupDownload),
            nameof(PackageManager.GetGroupTotalSize), nameof(PackageManager.GetGroupDownloadSize), nameof(PackageManager.ABRemoteState),
            nameof(PackageManager.IsABDownloaed), nameof(PackageManager.IsInRemotePackage), nameof(PackageManager.ClearCache),
            nameof(PackageManager.Speed), nameof(PackageManager.OnSpeedChanged), nameof(PackageManager.RequestMissingList),
            nameof(PackageManager.OnLoadAssetBundleFailed), nameof(PackageManager.TryCancleLoadAssetBundle),
            nameof(PackageManager.BeginSampleLoadAbs), nameof(PackageManager.EndSampleLoadAbs),
        ],
        [typeof(BatchDownloadPackageListener)] = [nameof(BatchDownloadPackageListener.Progress), nameof(BatchDownloadPackageListener.OnProgressChanged)],
    };

    /// <summary>
    /// Fill runs once even when several threads ask together. Should it throw, the same exception
    /// comes back at each later use of Types.
    /// </summary>
    private static readonly Lazy<ScriptTypes> types = new(Fill);

    public static ScriptTypes Types => types.Value;

    private static ScriptTypes Fill()
    {
        var filled = new ScriptTypes();
        // These types only point to their assemblies. ScriptClasses is named here for that reason,
        // although Closed keeps the class itself from the scripts.
        foreach (var start in (Type[])[typeof(EngineObject), typeof(QVEvent), typeof(BaseBattle), typeof(ScriptClasses)]) filled.Add(start.Assembly, IsClosed);
        // IsClosed lets the types in Parts through whole, so this step is what holds them to their
        // listed members.
        foreach (var (type, members) in Parts) filled.Narrow(type, members);
        foreach (var wanted in (Type[])[typeof(Log), typeof(StringUtils), typeof(Widgets.Texts.TextUtils), typeof(CinemaCharacterType)]) filled.Prefer(wanted);
        // These two belong to the .NET library and not to the assemblies added above, so they are
        // named one by one.
        foreach (var date in (Type[])[typeof(DateTime), typeof(DayOfWeek)]) filled.Add(date);
        foreach (var helpers in (Type[])[
            typeof(EngineObjectExtends), typeof(EngineObjectExtention), typeof(TransformExtends), typeof(NodeExtends),
            typeof(AnimatorExtends), typeof(AnimationExtends), typeof(TransformTweens)]) filled.AddHelpers(helpers);
        return filled;
    }

    /// <summary>
    /// Parts is asked first and wins over both other lists: VantaSpace.ToolsAndroid gives false
    /// although "VantaSpace" is a closed space. A type without a namespace matches no space, so
    /// only an entry in Closed can close it.
    /// </summary>
    private static bool IsClosed(Type type) => !Parts.ContainsKey(type)
        && (Closed.Contains(type) || Array.Exists(ClosedSpaces, space => type.Namespace == space || type.Namespace?.StartsWith(space + ".", StringComparison.Ordinal) == true));
}
