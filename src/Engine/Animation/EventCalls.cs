/*
 * Calls by reflection the public methods marked CalledByClips that a clip event names. Call asks
 * Of for the table of a component's class, which is built once for each class and kept in Known.
 * Find looks for the overload that takes a string or an int, and Make wraps it so that every
 * component can be called through the same delegate type.
 */
using System.Reflection;

namespace Engine.Animation;

/// <summary>Calls the methods that clip events name.</summary>
internal static class EventCalls
{
    /// <summary>
    /// By class, then method name. Either half is null when there is no marked overload for that
    /// argument.
    /// </summary>
    private static readonly Dictionary<Type, Dictionary<string, (Action<Component, string>? Text, Action<Component, int>? Number)>> Known = [];

    /// <summary>On every component of the node that has such a method.</summary>
    public static void Call(Node node, ClipEvent mark)
    {
        var components = Lists<Component>.Take();
        node.GetAll(components, Reach.Self);
        foreach (var component in components)
        {
            // A method called on an earlier component of this list may have ended this one.
            if (component.IsGone) continue;
            if (!Of(component.GetType()).TryGetValue(mark.Method, out var call)) continue;
            try
            {
                // A text, even an empty one, goes to the string overload alone; the number is not
                // tried in its place.
                if (mark.Text != null) call.Text?.Invoke(component, mark.Text);
                else call.Number?.Invoke(component, mark.Number);
            }
            catch (Exception e)
            {
                // Caught for each component, so that one that throws does not keep the event from
                // the rest.
                Boundary.Report(component, mark.Method, e);
            }
        }
        Lists<Component>.Return(components);
    }

    /// <summary>By the methods that there are: clips may name any number of others.</summary>
    private static Dictionary<string, (Action<Component, string>? Text, Action<Component, int>? Number)> Of(Type type)
    {
        if (Known.TryGetValue(type, out var known)) return known;
        known = Known[type] = [];
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public))
            if (method.IsDefined(typeof(CalledByClipsAttribute))) known[method.Name] = (Find<string>(type, method.Name), Find<int>(type, method.Name));
        return known;
    }

    private static Action<Component, T>? Find<T>(Type type, string name)
    {
        var method = type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public, [typeof(T)]);
        // GetMethod also accepts a wider parameter, such as object for a string, which the typed
        // delegate is not made for.
        if (method == null || method.GetParameters()[0].ParameterType != typeof(T) || !method.IsDefined(typeof(CalledByClipsAttribute))) return null;
        var make = typeof(EventCalls).GetMethod(nameof(Make), BindingFlags.Static | BindingFlags.NonPublic)!;
        return (Action<Component, T>)make.MakeGenericMethod(method.DeclaringType!, typeof(T)).Invoke(null, [method])!;
    }

    private static Action<Component, T> Make<TClass, T>(MethodInfo method) where TClass : class
    {
        // An Action cannot be bound to a method that returns something, so this one is invoked by
        // reflection and its result dropped.
        if (method.ReturnType != typeof(void)) return (component, value) => method.Invoke(component, [value]);
        var call = method.CreateDelegate<Action<TClass, T>>();
        return (component, value) => call((TClass)(object)component, value);
    }
}
