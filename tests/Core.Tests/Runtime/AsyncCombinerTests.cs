/*
 * Checks that AsyncCombiner runs its callbacks once, after the last open handle finishes, even
 * when handles finish twice or a callback throws.
 */
namespace Core.Tests.Runtime;

public class AsyncCombinerTests
{
    [Fact]
    public void Completes_once_when_every_handle_is_finished()
    {
        var combiner = new AsyncCombiner();
        var calls = new List<int>();
        var (first, second) = (combiner.CreateAsyncHandle(), combiner.CreateAsyncHandle());
        // The inner callback is added while the callbacks are running, so it lands behind the one
        // already waiting and 2 follows 1.
        combiner.AddCompletionCall(() => combiner.AddCompletionCall(() => calls.Add(2)));
        combiner.AddCompletionCall(() => calls.Add(1));
        first.Finish();
        // A repeated Finish must not count for the second handle.
        first.Finish();
        Assert.Empty(calls);
        second.Finish();
        second.Finish();
        Assert.Equal([1, 2], calls);
    }

    [Fact]
    public void Failing_callback_reaches_the_caller_and_never_runs_again()
    {
        var combiner = new AsyncCombiner();
        var (failed, ran) = (0, 0);
        var handle = combiner.CreateAsyncHandle();
        combiner.AddCompletionCall(() => throw new InvalidOperationException($"{++failed}"));
        combiner.AddCompletionCall(() => ran++);
        Assert.Throws<InvalidOperationException>(handle.Finish);
        handle.Finish();
        // After two calls of Finish, the failing callback was not retried and the other one was
        // not lost.
        Assert.Equal((1, 1), (failed, ran));
    }
}
