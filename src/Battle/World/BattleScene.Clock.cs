using static BattleDef;

public sealed partial class BattleScene
{
    /// <summary>Battle frames run; still frames count too.</summary>
    public uint Frame { get; set; }

    /// <summary>Seconds of battle; stands while a master skill holds everything still.</summary>
    public double Time { get; set; }

    /// <summary>Seconds of battle in the bouts before this one.</summary>
    public double FormerTime { get; set; }

    public void ReInitTime()
    {
        FormerTime += Time;
        Time = 0;
    }

    public void AddFrameTime() => Time += FrameDelta;

    /// <summary>One battle frame: commands, rules, objects, moves, distances.</summary>
    public void OnUpdate()
    {
        Frame++;
        if (!Battle.IsInStillFrame()) AddFrameTime();

        Cmd.OnUpdate();
        if (!Battle.OnUpdate() || IsStopped) return;

        // What joins during the walk is updated from the next frame on.
        var objects = AllSceneObjects.Values;
        var count = objects.Count;
        for (var i = 0; i < count && i < objects.Count; i++) objects[i]?.OnUpdate();
        for (var i = 0; i < count && i < objects.Count; i++)
        {
            if (objects[i] is not (null or VirtualFighter)) objects[i].OnMovePos();
        }

        UpdateDistPosChange();
        if (DebugLog) AddFrameLogString(Frame);
    }

    private bool IsStopped => IsWeb ? Battle.BattleOver : Battle.BattleSettlement;
}
