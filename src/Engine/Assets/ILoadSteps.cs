namespace Engine.Assets;

/// <summary>The work of one load, cut into pieces that are small beside a frame.</summary>
internal interface ILoadSteps
{
    bool IsDone { get; }

    /// <summary>Does one piece; false when it would have to wait.</summary>
    bool Advance();

    /// <summary>Does all that is left, waiting where it must.</summary>
    void Finish();
}

/// <summary>Work that is all done on a pool thread.</summary>
internal sealed class TaskStep(Task task) : ILoadSteps
{
    public bool IsDone => task.IsCompleted;
    public bool Advance() => false;
    public void Finish() => task.Wait();
}
