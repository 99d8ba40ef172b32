/*
 * Joins the steps of a load with the function that picks its result. If the steps are done, the
 * constructor ends the load; otherwise it joins PendingLoads and is taken on by Advance, or
 * finished at once by Result.
 */
namespace Engine.Assets;

/// <summary>Something that is being read. Asking for the result finishes it inside the call.</summary>
public sealed class AssetLoad<T> : IWaitable, IPendingLoad where T : class
{
    private readonly ILoadSteps steps;
    private Func<T?>? finish;
    private T? result;

    internal AssetLoad(ILoadSteps steps, Func<T?> finish)
    {
        this.steps = steps;
        this.finish = finish;
        if (steps.IsDone) End();
        else PendingLoads.Add(this);
    }

    public bool IsDone => finish is null;

    public T? Result
    {
        get
        {
            if (finish is null) return result;
            steps.Finish();
            End();
            return result;
        }
    }

    bool IPendingLoad.Advance()
    {
        if (finish is null) return false;
        if (!steps.IsDone) return steps.Advance();
        End();
        return true;
    }

    private void End()
    {
        // Cleared before the call, so the function runs once even if it asks for this load's
        // result.
        var last = finish!;
        finish = null;
        result = last();
    }
}
