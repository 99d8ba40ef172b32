using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.Objects;

/// <summary>Anything that exists in the running game. A destroyed object equals null.</summary>
public abstract class EngineObject
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> PlainFields = new();
    private static int lastId;
    private string name = "";

    /// <summary>Unique for the whole run, never 0.</summary>
    public int InstanceId { get; private set; } = Interlocked.Increment(ref lastId);

    public virtual string Name
    {
        get => name;
        set => name = value ?? "";
    }

    /// <summary>Grows with each object that is destroyed.</summary>
    internal static int DestroyedCount { get; private set; }

    internal bool IsGone
    {
        get;
        private protected set
        {
            field = value;
            DestroyedCount++;
        }
    }

    /// <summary>The hooks of the destruction are running.</summary>
    internal bool IsEnding { get; private protected set; }

    /// <summary>What a running clone has made of this object, to lead references to the copies.</summary>
    internal EngineObject? Copy { get; set; }

    /// <summary>At the end of this frame.</summary>
    public void Destroy() => Destruction.Add(this);

    /// <summary>At the end of the frame in which that much game time has passed.</summary>
    public void Destroy(float afterSeconds) => Destruction.Add(this, afterSeconds);

    /// <summary>At once: the hooks run inside the call.</summary>
    public void DestroyNow()
    {
        if (!IsGone && !IsEnding) End();
    }

    /// <summary>
    /// For who must go on holding something in place of a destroyed object: an equally destroyed one of its class, with its name,
    /// numbers and texts, and nothing that it kept alive.
    /// </summary>
    public EngineObject Remains()
    {
        var remains = (EngineObject)RuntimeHelpers.GetUninitializedObject(GetType());
        GC.SuppressFinalize(remains);
        foreach (var field in PlainFields.GetOrAdd(GetType(), FindPlainFields)) field.SetValue(remains, field.GetValue(this));
        (remains.name, remains.InstanceId, remains.IsGone) = (Name, InstanceId, true);
        return remains;
    }

    /// <summary>Null or destroyed; for variables whose type is an interface, object or open generic.</summary>
    public static bool IsNull([NotNullWhen(false)] object? value) => value is null or EngineObject { IsGone: true };

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (a is null || a.IsGone) && (b is null || b.IsGone);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => other is null ? IsGone : other is EngineObject that && this == that;

    public override int GetHashCode() => InstanceId;

    public override string ToString() => $"{Name} ({GetType().Name})";

    /// <summary>Once, when the object is destroyed: it gives back what it holds.</summary>
    protected virtual void OnDestroy() { }

    private static FieldInfo[] FindPlainFields(Type type)
    {
        var found = new List<FieldInfo>();
        for (; type != typeof(EngineObject); type = type.BaseType!)
        {
            found.AddRange(type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => StoredKinds.IsPlain(field.FieldType) && field.FieldType != typeof(nint) && field.FieldType != typeof(nuint)));
        }
        return [.. found];
    }

    private protected virtual void End()
    {
        IsEnding = true;
        CallOnDestroy();
        IsGone = true;
    }

    private protected void CallOnDestroy() => Boundary.Call(this, nameof(OnDestroy), static o => o.OnDestroy());

    private protected void ThrowIfGone()
    {
        if (IsGone) ThrowGone();
    }

    [DoesNotReturn]
    private void ThrowGone() => throw new NullReferenceException($"'{Name}' ({GetType().Name}) has been destroyed");
}
