/*
 * Holds the copy methods that MemberCopier picks by type and calls from its generated code. Arrays
 * and lists are copied flat first; then each element is replaced if Element has a function for its
 * type. That function leads back through MemberCopier, so nested values are copied in turn.
 */
using System.Runtime.CompilerServices;

namespace Engine.Templates;

/// <summary>One deep copy for each kind of stored value.</summary>
internal static class Copies
{
    /// <summary>To the copy, when the object belongs to the tree that is being cloned.</summary>
    public static T? Reference<T>(T? value) where T : EngineObject =>
        value is null ? null : value.Copy is { } copy ? Unsafe.As<T>(copy) : value;

    public static T[]? Array<T>(T[]? source)
    {
        if (source is null) return null;
        var copy = (T[])source.Clone();
        if (Element<T>.Copy is not { } copyOf) return copy;
        for (var i = 0; i < copy.Length; i++) copy[i] = copyOf(copy[i]);
        return copy;
    }

    public static List<T>? List<T>(List<T>? source)
    {
        if (source is null) return null;
        var copy = new List<T>(source);
        if (Element<T>.Copy is not { } copyOf) return copy;
        for (var i = 0; i < copy.Count; i++) copy[i] = copyOf(copy[i]);
        return copy;
    }

    /// <summary>
    /// Copy is not null here, because MemberCopier picks this method only for structs that CanShare
    /// accepts.
    /// </summary>
    public static T Struct<T>(T source) where T : struct => Element<T>.Copy!(source);

    public static T? Record<T>(T? source) where T : class
    {
        if (source is null) return null;
        // The runtime type counts, so an object of a derived class keeps its class and its
        // members.
        var type = StoredType.Of(source.GetType());
        var copy = type.Create();
        type.CopyMembers(source, copy);
        return (T)copy;
    }

    private static class Element<T>
    {
        /// <summary>Null where an assignment is a full copy.</summary>
        public static readonly Func<T, T>? Copy = Make();

        private static Func<T, T>? Make()
        {
            if (!MemberCopier.CanShare(typeof(T))) return null;
            // Structs need their function made here: CopyMethod would give Copies.Struct, which
            // calls this very delegate and would never end.
            if (typeof(T).IsValueType) return MemberCopier.MakeForStruct<T>();
            return MemberCopier.CopyMethod(typeof(T)).CreateDelegate<Func<T, T>>();
        }
    }
}
