using System.Collections;

namespace Scripting.Tests;

public enum Mood { Calm, Merry = 5, Grim = -2 }

public abstract class Single<T> where T : new()
{
    public static T Instance { get; } = new();
}

/// <summary>What the test scripts call: one member for each kind of thing that crosses the border.</summary>
public class Workshop : Single<Workshop>
{
    public static Func<int, string>? Hook;
    public static int Count;
    public const int Limit = 12;

    public int Number = 7;
    public readonly int Fixed = 3;
    public string? Title { get; set; } = "shop";
    public float Speed { get; set; }
    public Vector3 Place { get; set; }
    public Mood Mood { get; set; }
    public Node? Shown { get; set; }
    public object? Anything { get; set; }
    public int Broken => throw new InvalidOperationException("the gauge is broken");
    public List<int> Numbers { get; } = [1, 2, 3];
    public Dictionary<string, int> Prices { get; } = new() { ["nail"] = 2 };
    public string[] Names { get; set; } = ["Ada", "Bo"];
    public event Action<int>? Rang;

    public class Drawer
    {
        public int Depth = 4;
    }

    public Workshop() { }

    public Workshop(int number)
    {
        if (number < 0) throw new ArgumentException("no shop has a negative number");
        Number = number;
    }

    // Conversions: each gives back what it got.
    public bool Bool(bool v) => v;
    public sbyte SByte(sbyte v) => v;
    public byte Byte(byte v) => v;
    public ushort UShort(ushort v) => v;
    public int Int(int v) => v;
    public uint UInt(uint v) => v;
    public long Long(long v) => v;
    public ulong ULong(ulong v) => v;
    public float Float(float v) => v;
    public double Double(double v) => v;
    public string? Text(string? v) => v;
    public byte[]? Bytes(byte[]? v) => v;
    public Mood MoodOf(Mood v) => v;
    public Vector2 Point(Vector2 v) => v;
    public Quaternion Turn(Quaternion v) => v;
    public Color Paint(Color v) => v;
    public Color32 Paint32(Color32 v) => v;
    public Rect Frame(Rect v) => v;
    public Ray Beam(Ray v) => v;
    public int? Maybe(int? v) => v;
    public int Known(StateName v) => v.Hash;
    public float Most(ValueRange v) => v.Max;
    public Type? Class(Type? v) => v;
    public object? Any(object? v) => v;
    public string KindOf(object? v) => v?.GetType().Name ?? "null";
    public Drawer? Open(Drawer? v) => v;
    public TimeSpan Wait(int seconds) => TimeSpan.FromSeconds(seconds);
    public double Seconds(TimeSpan v) => v.TotalSeconds;
    public int Sum(int[] v) => v.Sum();
    public int SumList(IReadOnlyList<int> v) => v.Sum();
    public int Total(Dictionary<string, int> v) => v.Values.Sum();
    public LuaTable Table(LuaTable v) => v;
    public (int Wide, int High) Measure() => (3, 4);
    public Stream Secret() => new MemoryStream();
    public bool IsShown(Node? node) => node != null;

    // Calls.
    public string Divide(int a, int b, out int quotient, out int rest)
    {
        quotient = a / b;
        rest = a % b;
        return "done";
    }

    public void Double(ref int a) => a *= 2;
    public string Join(string separator, params object?[] parts) => string.Join(separator, parts);
    public string Greet(string name, string greeting = "Hello", int times = 1) => string.Concat(Enumerable.Repeat($"{greeting} {name}", Math.Clamp(times, 0, 9)));
    public string Make<T>(int size) where T : class => $"{typeof(T).Name} {size}";
    public void Fail(string text) => throw new InvalidOperationException(text);
    public double Add(double a, double b) => a + b;

    public string Take(int v) => "int";
    public string Take(float v) => "float";
    public string Take(bool v) => "bool";
    public string Take(string v) => "text";
    public string Take(Node? v) => "node";

    public string Size(Vector2 v) => "2";
    public string Size(Vector3 v) => "3";
    public string Size(Rect v) => "4";

    // Calls back into scripts.
    public int Ask(Func<int, int> question, int value) => question(value);
    public string AskTwice(Halving halve, int value) => halve(value, out var rest) + "/" + rest;
    public string Spread(Reporter reporter) => reporter("a", 1, true);
    public void Ring(int times) => Rang?.Invoke(times);
    public Func<int, int> Tripler() => v => v * 3;
    public string Visit(IVisitor visitor)
    {
        visitor.Visits++;
        return visitor.Greet("shop") + visitor.Visits;
    }

    public IVisitor Same(IVisitor visitor) => visitor;

    public int Steps(IEnumerator routine)
    {
        var steps = 0;
        while (routine.MoveNext()) steps += routine.Current is IEnumerator inner ? 1 + Steps(inner) : Convert.ToInt32(routine.Current ?? 1);
        return steps;
    }

    public delegate string Halving(int value, out int rest);
    public delegate string Reporter(params object[] parts);
}

public interface IVisitor
{
    int Visits { get; set; }
    string Greet(string place);
}

public static class WorkshopHelpers
{
    public static string Describe(this Workshop shop, string word) => $"{word} {shop.Number}";
    public static string Label(this Node? node) => node == null ? "gone" : node.Name;
}
