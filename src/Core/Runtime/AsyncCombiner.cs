/*
 * Keeps one flag per handle; Finish sets it, and once no flag is false the waiting callbacks run
 * in the order they were added. Create all handles before the first Finish, or the callbacks may
 * run too early.
 */
namespace TamselCore;

/// <summary>Joins several asynchronous steps into one completion.</summary>
public class AsyncCombiner
{
    private readonly List<bool> _asyncHandles = [];
    private readonly List<CallBack> _completionCallBacks = [];

    /// <summary>Runs at the next <see cref="AsyncHandle.Finish"/> that finds every handle finished.</summary>
    public void AddCompletionCall(CallBack call) => _completionCallBacks.Add(call);

    public AsyncHandle CreateAsyncHandle()
    {
        _asyncHandles.Add(false);
        return new AsyncHandle(this, _asyncHandles.Count - 1);
    }

    public void RefreshAsyncHandles()
    {
        if (_asyncHandles.Contains(false)) return;
        while (_completionCallBacks.Count > 0)
        {
            var call = _completionCallBacks[0];
            // Removed before it runs, so a callback that finishes a handle or adds another call
            // does not start itself again.
            _completionCallBacks.RemoveAt(0);
            call();
        }
    }

    public class AsyncHandle
    {
        private readonly AsyncCombiner _combiner;
        private readonly int _handle;

        internal AsyncHandle(AsyncCombiner combiner, int handle)
        {
            _combiner = combiner;
            _handle = handle;
        }

        public AsyncCombiner Combiner => _combiner;

        public void Finish()
        {
            _combiner._asyncHandles[_handle] = true;
            _combiner.RefreshAsyncHandles();
        }
    }
}
