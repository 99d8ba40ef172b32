using System.Collections;

namespace Game.Assets.Facades;

/// <summary>Loads built-in assets one after the other.</summary>
[OwnContentOnly]
public sealed class LoadAsyncHandler : Component
{
    private readonly Queue<(string Path, Type Type, Action<EngineObject?, object?[]?>? Callback, object?[] Parameters)> requests = new();
    private Routine? loading;

    public void LoadAsync(string path, Type objectType, Action<EngineObject?, object?[]?>? finishCallback, params object?[] param)
    {
        requests.Enqueue((path, objectType, finishCallback, param));
        Kick();
    }

    protected override void OnEnable() => Kick();

    protected override void OnDestroy() => requests.Clear();

    private void Kick()
    {
        if (requests.Count > 0 && loading is null or { IsDone: true } && Running) loading = StartRoutine(LoadNext());
    }

    private IEnumerator LoadNext()
    {
        while (requests.TryDequeue(out var request))
        {
            var load = BuiltIn.LoadAsync(request.Path, request.Type);
            yield return load;
            request.Callback?.Invoke(load.Result, request.Parameters);
        }
    }
}
