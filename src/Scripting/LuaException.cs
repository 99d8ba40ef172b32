namespace Scripting;

/// <summary>A failed script; <see cref="StackTrace"/> begins with the script's own trace.</summary>
public sealed class LuaException : Exception
{
    private readonly string trace = "";

    public LuaException(string message) : base(message) { }

    internal LuaException(string message, string trace, object? value, Exception? cause) : base(message, cause)
    {
        this.trace = trace;
        Value = value;
        IsFromScript = true;
    }

    /// <summary>What the script raised, when that was no text.</summary>
    public object? Value { get; }

    public override string StackTrace => trace.Length == 0 ? base.StackTrace ?? "" : $"{trace}\n{base.StackTrace}";

    internal bool IsFromScript { get; }
}
