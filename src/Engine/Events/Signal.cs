namespace Engine.Events;

/// <summary>Listeners that are called in the order of adding. Changes during a call take effect with the next one, and one that fails stops nobody.</summary>
public class Signal
{
    private Listeners<Action> listeners;

    public void Add(Action a) => listeners.Add(a);
    public void Remove(Action a) => listeners.Remove(a);
    public void Clear() => listeners.Clear();

    public void Raise()
    {
        foreach (var listener in listeners.Present) Boundary.Call("Listener", listener);
    }
}

public class Signal<T>
{
    private Listeners<Action<T>> listeners;

    public void Add(Action<T> a) => listeners.Add(a);
    public void Remove(Action<T> a) => listeners.Remove(a);
    public void Clear() => listeners.Clear();

    public void Raise(T value)
    {
        foreach (var listener in listeners.Present) Boundary.Call("Listener", listener, value);
    }
}

public class Signal<T1, T2>
{
    private Listeners<Action<T1, T2>> listeners;

    public void Add(Action<T1, T2> a) => listeners.Add(a);
    public void Remove(Action<T1, T2> a) => listeners.Remove(a);
    public void Clear() => listeners.Clear();

    public void Raise(T1 first, T2 second)
    {
        foreach (var listener in listeners.Present) Boundary.Call("Listener", listener, first, second);
    }
}
