/*
 * Offers reflection on fields and methods under fixed names, so that callers need not build
 * binding flags. Each method adds one of four flag sets, public or not and instance or static, and
 * hands the work to getField, setField or invokeMethod. The two names of a pair pass the same
 * flags and behave alike, so a change to one belongs in the other.
 */
using System.Reflection;

namespace Game.App.Helpers;

/// <summary>Each access under both of its names.</summary>
public static partial class LumoRefExtends
{
    /// <summary>
    /// Reflection finds nothing unless the flags name both a scope and a visibility. NonPublic
    /// covers private, protected and internal members, but private ones of a base class are not
    /// found through a derived type.
    /// </summary>
    private const BindingFlags OpenInstance = BindingFlags.Instance | BindingFlags.Public, HiddenInstance = BindingFlags.Instance | BindingFlags.NonPublic;
    /// <summary>
    /// Inherited static members are found only with FlattenHierarchy. The hidden set lacks it, so
    /// it matches just the static members that the searched type itself declares.
    /// </summary>
    private const BindingFlags OpenStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy, HiddenStatic = BindingFlags.Static | BindingFlags.NonPublic;

    public static object? GetPublicField(object obj, string fieldName) => getField(obj, fieldName, OpenInstance);
    public static object? ref_GetField_Inst_Public(object obj, string fieldName) => getField(obj, fieldName, OpenInstance);
    /// <summary>
    /// The hidden set does not include public members: a field made public must be read through the
    /// public pair instead.
    /// </summary>
    public static object? GetNonPublicField(object obj, string fieldName) => getField(obj, fieldName, HiddenInstance);
    public static object? ref_GetField_Inst_NonPublic(object obj, string fieldName) => getField(obj, fieldName, HiddenInstance);
    public static object? GetPublicStaticField(object obj, string fieldName) => getField(obj, fieldName, OpenStatic);
    public static object? ref_GetField_Static_Public(object obj, string fieldName) => getField(obj, fieldName, OpenStatic);
    public static object? GetNonPublicStaticField(object obj, string fieldName) => getField(obj, fieldName, HiddenStatic);
    public static object? ref_GetField_Static_NonPublic(object obj, string fieldName) => getField(obj, fieldName, HiddenStatic);

    /// <summary>
    /// The result of setField is passed on, so callers can look at it.
    /// </summary>
    public static bool SetPublicField(object obj, string fieldName, object? value) => setField(obj, fieldName, value, OpenInstance);
    public static bool ref_SetField_Inst_Public(object obj, string fieldName, object? value) => setField(obj, fieldName, value, OpenInstance);
    public static bool SetNonPublicField(object obj, string fieldName, object? value) => setField(obj, fieldName, value, HiddenInstance);
    public static bool ref_SetField_Inst_NonPublic(object obj, string fieldName, object? value) => setField(obj, fieldName, value, HiddenInstance);
    public static bool SetPublicStaticField(object obj, string fieldName, object? value) => setField(obj, fieldName, value, OpenStatic);
    public static bool ref_SetField_Static_Public(object obj, string fieldName, object? value) => setField(obj, fieldName, value, OpenStatic);
    public static bool SetNonPublicStaticField(object obj, string fieldName, object? value) => setField(obj, fieldName, value, HiddenStatic);
    public static bool ref_SetField_Static_NonPublic(object obj, string fieldName, object? value) => setField(obj, fieldName, value, HiddenStatic);

    /// <summary>
    /// Arguments written one by one are gathered into an array, and none at all give an empty one.
    /// An object or string array passed alone becomes the whole argument list, while an int array
    /// is wrapped as one argument. To hand over an object array as a single argument, wrap it in
    /// another.
    /// </summary>
    public static object? InvokePublicMethod(object obj, string MethodName, params object?[]? parameters) => invokeMethod(obj, MethodName, parameters, OpenInstance);
    public static object? ref_InvokeMethod_Inst_Public(object obj, string MethodName, params object?[]? parameters) => invokeMethod(obj, MethodName, parameters, OpenInstance);
    public static object? InvokeNonPublicMethod(object obj, string MethodName, params object?[]? parameters) => invokeMethod(obj, MethodName, parameters, HiddenInstance);
    public static object? ref_InvokeMethod_Inst_NonPublic(object obj, string MethodName, params object?[]? parameters) => invokeMethod(obj, MethodName, parameters, HiddenInstance);
    public static object? InvokePublicStaticMethod(object obj, string MethodName, params object?[]? parameters) => invokeMethod(obj, MethodName, parameters, OpenStatic);
    public static object? ref_InvokeMethod_Static_Public(object obj, string MethodName, params object?[]? parameters) => invokeMethod(obj, MethodName, parameters, OpenStatic);
    public static object? InvokeNonPublicStaticMethod(object obj, string MethodName, params object?[]? parameters) => invokeMethod(obj, MethodName, parameters, HiddenStatic);
    public static object? ref_InvokeMethod_Static_NonPublic(object obj, string MethodName, params object?[]? parameters) => invokeMethod(obj, MethodName, parameters, HiddenStatic);
}
