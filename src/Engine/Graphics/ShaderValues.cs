using System.Runtime.InteropServices;

namespace Engine.Graphics;

public sealed class ShaderValues : IShaderValues
{
    private static int lastVersion;

    private int[] ids = new int[8];
    private Entry[] entries = new Entry[8];
    private readonly List<string> keywords = [];

    internal int Count { get; private set; }

    /// <summary>Differs after every change, and between any two bags.</summary>
    internal int Version { get; private set; } = ++lastVersion;
    internal int KeywordVersion { get; private set; }
    internal List<string> Keywords => keywords;
    internal ReadOnlySpan<int> Ids => ids.AsSpan(0, Count);
    internal bool IsEmpty => Count == 0 && keywords.Count == 0;

    public void Set(ShaderProperty name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(ShaderProperty name, Color value) => Set(name, value.ToVector4());

    public void Set(ShaderProperty name, Vector4 value)
    {
        ref var entry = ref GetOrAdd(name);
        if (entry.Value == value && entry.Rows == null && entry.IsSet) return;
        (entry.Value, entry.Rows, entry.IsSet) = (value, null, true);
        Version = ++lastVersion;
    }

    public void Set(ShaderProperty name, in Matrix4x4 value) =>
        SetArray(name, MemoryMarshal.Cast<Matrix4x4, Vector4>(MemoryMarshal.CreateReadOnlySpan(in value, 1)));

    public void Set(ShaderProperty name, Texture? value)
    {
        ref var entry = ref GetOrAdd(name);
        if (ReferenceEquals(entry.Texture, value)) return;
        entry.Texture = value;
        Version = ++lastVersion;
    }

    public void SetArray(ShaderProperty name, ReadOnlySpan<Vector4> values)
    {
        ref var entry = ref GetOrAdd(name);
        if (entry.Rows?.Length != values.Length) entry.Rows = new Vector4[values.Length];
        values.CopyTo(entry.Rows);
        (entry.Value, entry.IsSet) = (values.Length > 0 ? values[0] : default, true);
        Version = ++lastVersion;
    }

    public float GetFloat(ShaderProperty name) => TryGet(name, out var entry) ? entry.Value.X : 0;
    public Vector4 GetVector(ShaderProperty name) => TryGet(name, out var entry) ? entry.Value : default;
    public Color GetColor(ShaderProperty name) => Color.From(GetVector(name));

    public Matrix4x4 GetMatrix(ShaderProperty name) =>
        TryGet(name, out var entry) && entry.Rows?.Length >= 4 ? MemoryMarshal.Cast<Vector4, Matrix4x4>(entry.Rows)[0] : default;

    public Texture? GetTexture(ShaderProperty name) => TryGet(name, out var entry) && entry.Texture != null ? entry.Texture : null;

    public void SetKeyword(string keyword, bool on)
    {
        if (keywords.Contains(keyword) == on) return;
        if (on) keywords.Add(keyword);
        else keywords.Remove(keyword);
        KeywordVersion++;
        Version = ++lastVersion;
    }

    public bool IsKeywordOn(string keyword) => keywords.Contains(keyword);

    public void Remove(ShaderProperty name)
    {
        var index = ids.AsSpan(0, Count).BinarySearch(name.Id);
        if (index < 0) return;
        Count--;
        Array.Copy(ids, index + 1, ids, index, Count - index);
        Array.Copy(entries, index + 1, entries, index, Count - index);
        entries[Count] = default;
        Version = ++lastVersion;
    }

    public void Clear()
    {
        if (IsEmpty) return;
        Array.Clear(entries, 0, Count);
        Count = 0;
        keywords.Clear();
        KeywordVersion++;
        Version = ++lastVersion;
    }

    internal bool TryGet(int id, out Entry entry)
    {
        var index = ids.AsSpan(0, Count).BinarySearch(id);
        entry = index >= 0 ? entries[index] : default;
        return index >= 0;
    }

    internal ref readonly Entry At(int index) => ref entries[index];

    /// <summary>Allocates nothing when the bags hold the same names.</summary>
    internal void CopyFrom(ShaderValues source)
    {
        if (source.IsEmpty && IsEmpty) return;
        if (!Ids.SequenceEqual(source.Ids))
        {
            Array.Clear(entries, 0, Count);
            if (ids.Length < source.Count) (ids, entries) = (new int[source.ids.Length], new Entry[source.ids.Length]);
            Count = source.Count;
            source.Ids.CopyTo(ids);
        }
        for (var i = 0; i < Count; i++)
        {
            Vector4[]? rows = entries[i].Rows, from = source.entries[i].Rows;
            entries[i] = source.entries[i];
            if (from == null) continue;
            if (rows?.Length != from.Length) rows = new Vector4[from.Length];
            from.CopyTo(rows, 0);
            entries[i].Rows = rows;
        }
        if (keywords.Count > 0 || source.keywords.Count > 0)
        {
            keywords.Clear();
            keywords.AddRange(source.keywords);
            KeywordVersion++;
        }
        Version = ++lastVersion;
    }

    private ref Entry GetOrAdd(int id)
    {
        var index = ids.AsSpan(0, Count).BinarySearch(id);
        if (index >= 0) return ref entries[index];
        index = ~index;
        if (Count == ids.Length)
        {
            Array.Resize(ref ids, Count * 2);
            Array.Resize(ref entries, Count * 2);
        }
        Array.Copy(ids, index, ids, index + 1, Count - index);
        Array.Copy(entries, index, entries, index + 1, Count - index);
        (ids[index], entries[index]) = (id, default);
        Count++;
        return ref entries[index];
    }

    /// <summary>Numbers live in one vector, matrices and arrays in rows, textures beside them.</summary>
    internal struct Entry
    {
        public Vector4 Value;
        public Vector4[]? Rows;
        public Texture? Texture;
        public bool IsSet;
    }
}
