/*
 * Checks how SpeedLimiter shares out a second's amount among those registered with it: alone,
 * below a common limiter, and without a limit. Under a limit an item's first ask gives 0; later
 * asks draw on the budget, which Tick fills again.
 */
using Game.Downloads;

namespace Game.Tests.Downloads;

public sealed class SpeedLimiterTests
{
    [Theory]
    [InlineData(1000, 333, 1000)]
    [InlineData(2, 1, 2)]
    public void ThreeShareASecond(int speed, int most, int together)
    {
        var limiter = new SpeedLimiter { Speed = speed };
        var items = Register(limiter, 3);
        foreach (var item in items) Assert.Equal(0, limiter.GetQuota(item, int.MaxValue));

        for (var second = 0; second < 3; second++)
        {
            var sum = 0;
            for (var i = 0; i < 30; i++)
            {
                // 1000 / 3 gives 333 each and leaves one over, 2 / 3 gives nothing each and leaves
                // two; ten asks per item are enough to hand out the rest, so the sum is exact.
                var quota = limiter.GetQuota(items[i % 3], int.MaxValue);
                Assert.InRange(quota, 0, most);
                sum += quota;
            }
            Assert.Equal(together, sum);
            limiter.Tick(1);
        }
    }

    [Fact]
    public void AQueueGetsNoMoreThanTheQueuesTogether()
    {
        var all = new SpeedLimiter { Speed = 100 };
        SpeedLimiter[] queues = [new() { SpeedLimit = all }, new() { SpeedLimit = all }];
        var item = Register(queues[0], 1)[0];
        // With one level more than above, two asks come back empty before the share of 100 / 2 =
        // 50.
        for (var i = 0; i < 2; i++) Assert.Equal(0, queues[0].GetQuota(item, int.MaxValue));
        Assert.Equal(50, queues[0].GetQuota(item, int.MaxValue));

        // The second queue's 50 now fall to the first, and then the 100 are spent.
        queues[1].SpeedLimit = null;
        Assert.Equal(50, queues[0].GetQuota(item, int.MaxValue));
        Assert.Equal(0, queues[0].GetQuota(item, int.MaxValue));
    }

    /// <summary>Small reads must not use up what has no limit.</summary>
    [Fact]
    public void WithoutALimitNothingRunsOut()
    {
        var limiter = new SpeedLimiter { Speed = 0 };
        var item = Register(limiter, 1)[0];
        limiter.GetQuota(item, 1);
        // 5000 times 1 << 20 is 5,242,880,000, more than an int can count.
        for (var i = 0; i < 5000; i++) Assert.Equal(1 << 20, limiter.GetQuota(item, 1 << 20));
    }

    private static ISpeedRestricted[] Register(SpeedLimiter limiter, int count)
    {
        ISpeedRestricted[] items = [.. Enumerable.Range(0, count).Select(_ => new SpeedLimiter())];
        foreach (var item in items) limiter.AddSpeedRestricted(item);
        return items;
    }
}
