using System.Collections.Concurrent;
using System.Reflection;

namespace TamselCore;

/// <summary>The key of a row's variant: variants with equal public fields are the same.</summary>
public class VaryingExtension
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    /// <summary>The variant of ordinary lookups.</summary>
    public static VaryingExtension DefaultEx { get; } = new DummyVaryingExtension();

    public override bool Equals(object? obj) => obj != null && obj.GetType() == GetType()
        && FieldsOf(GetType()).All(field => Equals(field.GetValue(this), field.GetValue(obj)));

    public override int GetHashCode() =>
        FieldsOf(GetType()).Aggregate(17, (hash, field) => unchecked((hash * 3) + field.GetValue(this)!.GetHashCode()));

    private static FieldInfo[] FieldsOf(Type type) => Fields.GetOrAdd(type, key => key.GetFields());

    public class DummyVaryingExtension : VaryingExtension
    {
        public override bool Equals(object? obj) => true;

        public override int GetHashCode() => 9527;
    }
}
