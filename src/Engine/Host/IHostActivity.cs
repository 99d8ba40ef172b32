namespace Engine.Host;

/// <summary>The phone's side of the program, or what answers for it.</summary>
public interface IHostActivity
{
    /// <summary>Gives what the method returns; most return nothing and answer later. Throws for a method that the host does not have.</summary>
    object? Call(string method, object?[] arguments);

    /// <summary>An answer as text: {"head": ..., "body": ...}. Never inside a call.</summary>
    event Action<string>? Message;
}
