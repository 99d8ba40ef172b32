/*
 * LoadObject starts a load and queues it, and Update must be called repeatedly to deliver the
 * finished ones. An empty path is reported and gets no callback.
 */
namespace Game.Scenery.Detail;

/// <summary>Models that the program carries itself.</summary>
public sealed class CResourceLoadAction : ILoadAction
{
    private readonly List<AsyncRequest> m_listAsyncRequests = [];

    public void LoadObject(string asset_path, ObjectLoaded? callback)
    {
        if (string.IsNullOrEmpty(asset_path)) GameConsole.Error("CResourceLoadAction.LoadObject() failed.");
        else m_listAsyncRequests.Add(new(asset_path, BuiltIn.LoadAsync(asset_path, typeof(Node)), callback));
    }

    public void Update()
    {
        for (var i = m_listAsyncRequests.Count - 1; i >= 0; i--)
        {
            var (path, request, callback) = m_listAsyncRequests[i];
            if (!request.IsDone) continue;
            // Taken out before the call, so a callback that throws is not called again. Counting
            // down keeps the remaining places valid, even if the callback queues another load.
            m_listAsyncRequests.RemoveAt(i);
            // True tells the receiver to clone the result; one that is not a Node arrives as null.
            callback?.Invoke(path, request.Result as Node, true);
        }
    }

    private readonly record struct AsyncRequest(string Path, AssetLoad<EngineObject> Request, ObjectLoaded? Callback);
}
