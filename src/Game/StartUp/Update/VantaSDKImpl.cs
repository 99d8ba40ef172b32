/*
 * Carries out the update operations by handing them to one IAssetsUpdate, which Init makes; before
 * Init there is no handler and the calls have no effect on updates. Requests for update
 * information go through the base class's executor, the other update calls straight to the
 * handler.
 */
namespace VantaSpace;

public sealed class VantaSDKImpl : VantaSdkBaseImpl<VantaSDKImpl>
{
    private const int SecondsBetweenQuestions = 3;

    private static string systemTag = "pc";
    private IAssetsUpdate? _assetsUpdate;

    /// <summary>Each loading window calls it; the first handler stays, or results would come several times.</summary>
    public override void Init(bool isDebug, string initUrl)
    {
        _assetsUpdate ??= new AssetsUpdateHandler();
        systemTag = getSystemTag();
    }

    public override void SetListener(VantaSDKListener listener) => VantaListenerHandler.Instance.SetListener(listener, false);
    public override void RemoveListener(VantaSDKListener listener) => VantaListenerHandler.Instance.RemoveListener(listener);

    public override void GetHotUpdateInfo2(string url) => SerialExecutor("GetHotUpdateInfo2", () =>
    {
        Log.i("GetHotUpdateInfo2");
        // The handler is looked up when the action runs. Trailing slashes go first, so "a/b//" and
        // "a/b" both become "a/b/android" once Init has set the tag.
        _assetsUpdate?.GetHotUpdateInfo2(url.TrimEnd('/') + "/" + systemTag);
    }, SecondsBetweenQuestions);

    public override void StartHotUpdate2()
    {
        Log.i("StartHotUpdate2");
        _assetsUpdate?.StartHotUpdate2();
    }

    public override void ForceUpdate()
    {
        Log.i("ForceUpdate");
        _assetsUpdate?.ForceUpdate();
    }

    public void ClearCache2() => _assetsUpdate?.ClearCache2();

    private static string getSystemTag() => "android";
}
