namespace Engine.Loop;

/// <summary>Something a routine can wait for with yield return.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}
