namespace TamselCore;

/// <summary>
/// All data tables of the client. Tables are imported once and stay raw; a row is built when it is first looked up, once
/// for each variant, and shared from then on. One lock covers everything, so headless battles may read from any thread.
/// </summary>
public partial class ConfigManager
{
    private static readonly Lock _iLock = new();
    private static ConfigManager? _instance;

    private readonly Lock gate = new();
    private readonly Dictionary<Type, ConfigTable> tables = [];
    private readonly Dictionary<Type, string[]> columnNames = [];

    // Rows that refer to each other in a circle must not build each other without end.
    private readonly HashSet<(Type, long, VaryingExtension)> rowsInWork = [];

    public static ConfigManager Instance
    {
        get
        {
            if (_instance is { } store) return store;
            lock (_iLock)
            {
                return _instance ??= new ConfigManager();
            }
        }
    }

    /// <summary>Gates the store's own diagnostics.</summary>
    public static bool IsDebug { get; set; } = true;

    /// <summary>Either of the two lets ordinary lookups read binary rows.</summary>
    public bool UsedAssetBundle { get; set; }

    public bool AllowBinary { get; set; }

    /// <summary>Lets the text import fill fields that are not read-only.</summary>
    public bool DebugMode { get; set; }

    public static void Reset() => _instance = null;

    public static bool IsConfigClass(Type type) => !type.IsInterface && typeof(Config).IsAssignableFrom(type);

    public void Destroy()
    {
        lock (gate)
        {
            tables.Clear();
            columnNames.Clear();
        }
        Reset();
    }

    public T? GetConfigFromDic<T>(long id, VaryingExtension? variant = null) where T : Config =>
        (T?)GetConfigFromDic(typeof(T), id, variant);

    public Config? GetConfigFromDic(Type type, long id, VaryingExtension? variant = null) =>
        Find(type, id, variant ?? VaryingExtension.DefaultEx, UsedAssetBundle || AllowBinary);

    public T? GetCfg<T>(long id, VaryingExtension? variant = null) where T : Config =>
        (T?)GetConfigByteFromDic(typeof(T), id, variant);

    /// <summary>Reads binary rows whatever the store's switches say.</summary>
    public Config? GetConfigByteFromDic(Type type, long id, VaryingExtension? variant = null) =>
        Find(type, id, variant ?? VaryingExtension.DefaultEx, true);

    /// <summary>All rows in the order of their import, null where one does not build.</summary>
    public Config?[]? GetConfigDic(Type type)
    {
        lock (gate)
        {
            return IsExistDic(type) ? [.. RawIds(type).Select(id => GetConfigFromDic(type, id))] : null;
        }
    }

    public T?[]? GetConfigDic<T>() where T : Config
    {
        lock (gate)
        {
            return IsExistDic(typeof(T)) ? [.. RawIds(typeof(T)).Select(id => GetConfigFromDic<T>(id))] : null;
        }
    }

    public bool Contains<T>(long id) => Contains(typeof(T), id);

    public bool Contains(Type type, long id)
    {
        lock (gate)
        {
            return tables.TryGetValue(type, out var table)
                && (table.BinaryRows?.ContainsKey(id) ?? table.TextRows?.ContainsKey(id) ?? false);
        }
    }

    public bool IsExistDic(Type type)
    {
        lock (gate)
        {
            if (tables.ContainsKey(type)) return true;
            Debug("不存在类名为", type.FullName, "的配置表！");
            return false;
        }
    }

    public bool IsExistDic<T>()
    {
        lock (gate)
        {
            return tables.ContainsKey(typeof(T));
        }
    }

    /// <summary>Whether the row is already built for that variant.</summary>
    public bool IsExistConfigFromDic<T>(long id, VaryingExtension? variant = null)
    {
        lock (gate)
        {
            return FindBuilt(typeof(T), id, variant ?? VaryingExtension.DefaultEx) != null;
        }
    }

    /// <summary>Drops the built row; the next lookup builds it again.</summary>
    public bool removeConfigFromDic<T>(long id)
    {
        lock (gate)
        {
            return tables.TryGetValue(typeof(T), out var table) && table.Built.Remove(id);
        }
    }

    /// <summary>Drops all built rows of the type. Always answers false.</summary>
    public bool ClearConfigDic<T>()
    {
        lock (gate)
        {
            if (IsExistDic(typeof(T))) tables[typeof(T)].Built.Clear();
            return false;
        }
    }

    /// <summary>Files a row that was built elsewhere.</summary>
    public void addConfigToDic(Config row)
    {
        lock (gate)
        {
            var table = TableOf(row.GetType());
            if (table.Built.ContainsKey(row.id))
            {
                Debug("类名为", row.GetType().FullName, "的配置表中已存在对应的实例！");
                return;
            }
            table.Add(row.id, VaryingExtension.DefaultEx, row);
        }
    }

    /// <summary>The column names of the type's latest import.</summary>
    public string[]? getFieldInfoByType(Type type)
    {
        lock (gate)
        {
            return columnNames.GetValueOrDefault(type);
        }
    }

    public Type[]? GetConfigTypePriorityArray<T>() => GetConfigTypePriorityArray(typeof(T));

    /// <summary>The row types that the type's fields refer to, the deepest references first.</summary>
    public Type[]? GetConfigTypePriorityArray(Type type)
    {
        if (!IsConfigClass(type)) return null;
        var types = new List<Type>();
        var waiting = new Queue<Type[]>([[type]]);
        while (waiting.TryDequeue(out var path))
        {
            types.Add(path[^1]);
            foreach (var reference in ReferencedTypes(path[^1]))
            {
                if (!path.Contains(reference)) waiting.Enqueue([.. path, reference]);
            }
        }
        types.RemoveAt(0);
        types.Reverse();
        return [.. types];
    }

    private static IEnumerable<Type> ReferencedTypes(Type type) =>
        RowField.Of(type).Select(field => ItemType(field.DeclaredType)).Where(IsConfigClass);

    private static Type ItemType(Type type)
    {
        type = ConfigTools.GetArrayElementType(type);
        return type.IsGenericType ? type.GetGenericArguments()[0] : type;
    }

    public static void Debug(params string?[] parts)
    {
        if (IsDebug) Log.Error(parts);
    }

    private Config? Find(Type type, long id, VaryingExtension variant, bool readsBinary)
    {
        lock (gate)
        {
            if (FindBuilt(type, id, variant) is { } built) return built;
            try
            {
                Build(type, id, variant, readsBinary);
                return FindBuilt(type, id, variant) ?? ReportMissing(type, id, variant);
            }
            catch (Exception exception)
            {
                Debug(type.Name, " id: ", id.ToString(), " parse error! Because ", exception.ToString());
                return null;
            }
        }
    }

    private Config? FindBuilt(Type type, long id, VaryingExtension variant) =>
        tables.TryGetValue(type, out var table) && table.Built.TryGetValue(id, out var variants) ? variants.Find(variant) : null;

    private void Build(Type type, long id, VaryingExtension variant, bool readsBinary)
    {
        if (!tables.TryGetValue(type, out var table)) return;
        var key = (type, id, variant);
        if (!rowsInWork.Add(key))
        {
            Debug(type.Name, " id: ", id.ToString(), " refers to itself");
            return;
        }
        try
        {
            if (!readsBinary || !BinaryInfoChangeToDic(table, type, id, variant)) StrInfoChangeToDic(table, id, variant);
        }
        finally
        {
            rowsInWork.Remove(key);
        }
    }

    private Config? ReportMissing(Type type, long id, VaryingExtension variant)
    {
        if (!IsExistDic(type) || id == 0) return null;
        if (tables[type].Built.ContainsKey(id))
        {
            Debug($"带附加参数的key值Config不存在！  configName = {type.FullName} , id = {id} , key = {variant}");
            return null;
        }
        Debug("类名为", type.FullName, "的配置表中不存在ID为", id.ToString(), "的配置！");
        return null;
    }

    private ConfigTable TableOf(Type type)
    {
        if (!tables.TryGetValue(type, out var table)) tables.Add(type, table = new ConfigTable());
        return table;
    }

    private IEnumerable<long> RawIds(Type type)
    {
        var table = tables[type];
        return [.. table.BinaryRows?.Keys ?? Enumerable.Empty<long>(), .. table.TextRows?.Keys ?? Enumerable.Empty<long>()];
    }
}
