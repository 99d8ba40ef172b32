/*
 * Imports the data tables at start: finds the row class a table file is named after and hands its
 * text or bytes to ConfigManager. InitAllCfgs picks one of two ways. With bundles, ReadBundle
 * yields the tables and one loop imports them under a single combiner handle; without them,
 * ImportLooseTables starts a load for each accepted file, with its own handle finished in the
 * callback. Both ways use RowType to turn away names that are no Config class and KeyType to
 * choose the type a table is filed under.
 */
namespace Game.StartUp;

/// <summary>All data tables, from their bundle or from loose files.</summary>
public sealed partial class Main
{
    private const string Animations = "AnimationConfig", DenyWords = "DenyWordConfig", LevelVariants = "ConfigLevelVar";
    private const string BinaryFolder = "ConfigByte", TextFolder = "Config", BattleTables = "BattleSystem";

    /// <summary>Not every class between a row and its key is abstract; further up it is not looked.</summary>
    private const int MostSteps = 3;

    /// <summary>
    /// ImportTable passes over these before the type lookup, so they log no error. The animation
    /// table needs no import there because InitAllCfgs calls RoleAnimatorController.Init itself.
    /// </summary>
    private static readonly HashSet<string> NoTables = ["1001", "LanguagePackage", "Language", Animations];
    /// <summary>
    /// These are text even inside the bundle, and are filed under their row type without going
    /// through KeyType.
    /// </summary>
    private static readonly HashSet<string> TextTables = ["audio_cfg", "BattleCameraCfg"];

    private void InitAllCfgs(AsyncCombiner combiner)
    {
        if (IsDebugging) Log.Info("初始化配置");
        if (!UsedAssetBundle)
        {
            ImportLooseTables(combiner);
            return;
        }
        var handle = combiner.CreateAsyncHandle();
        foreach (var table in ReadBundle(TableBundle)) ImportTable(table);
        RoleAnimatorController.Init();
        handle.Finish();
    }

    private static void ImportTable(TextFile table)
    {
        if (NoTables.Contains(table.Name)) return;
        if (table.Name == DenyWords)
        {
            DenyWordModel.Instance.Init(table.Text);
            return;
        }
        if (RowType(table.Name) is not { } row) return;
        if (TextTables.Contains(table.Name))
        {
            ConfigManager.Instance.ImportStrInfo(row, table.Text);
            return;
        }
        ConfigManager.Instance.ImportBinaryInfo(KeyType(row), table.Bytes);
        // Text tables look their level variants up under the row type itself.
        if (table.Name == LevelVariants) ConfigManager.Instance.ImportBinaryInfo(row, table.Bytes, row);
    }

    /// <summary>Only rows of tables, whatever a file is called.</summary>
    private static Type? RowType(string table)
    {
        // The level variants are looked up by the full name of their class, other tables by the
        // bare file name. The false makes an unknown name yield null instead of an exception, and
        // IsSubclassOf turns down Config itself.
        if (Runtime.GetType(table == LevelVariants ? typeof(ConfigLevelVar).FullName! : table, false) is { } type && type.IsSubclassOf(typeof(Config))) return type;
        Log.Error("Config error:" + table);
        return null;
    }

    /// <summary>Tables whose rows share an abstract base are filed under that base.</summary>
    private static Type KeyType(Type row)
    {
        var key = row.BaseType!;
        if (key == typeof(Config)) return row;
        // For a row R with the bases B, then abstract A, then Config, the walk starts at B, takes
        // one step and files R under A.
        for (var steps = 0; !key.IsAbstract && steps < MostSteps; steps++) key = key.BaseType!;
        return key;
    }

    private static void ImportLooseTables(AsyncCombiner combiner)
    {
        var isBinary = Launcher.Inst.allowBinary;
        var top = isBinary ? BinaryFolder : TextFolder;
        foreach (var file in LooseTexts(top))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (name == Animations) InitCommonCfgToText(name, combiner, static _ => RoleAnimatorController.Init());
            else if (name == DenyWords) InitCommonCfgToText(name, combiner, DenyWordModel.Instance.Init);
            else if (RowType(name) is { } row)
            {
                // Gives the path below the top folder, without extension and with forward slashes:
                // Resources/Config/sub/Foo.txt becomes sub/Foo.
                var path = Path.ChangeExtension(Path.GetRelativePath(Path.Combine(Application.DataFolder, "Resources", top), file), null).Replace('\\', '/');
                _ImportConfig(path, row, isBinary && file.Contains(BattleTables), combiner.CreateAsyncHandle().Finish);
            }
        }
    }

    private static void InitCommonCfgToText(string name, AsyncCombiner combiner, Action<string> take)
    {
        var handle = combiner.CreateAsyncHandle();
        ResourceManager.Instance.LoadText(Inst.GetConfigPath(name), (file, reference) =>
        {
            if (file != null) take(file.Text);
            // Also reached when the file is missing, since an unfinished handle would keep the
            // combiner waiting.
            handle.Finish();
            reference?.Release();
        });
    }

    private static void _ImportConfig(string path, Type row, bool isBinary, Action completed) => ResourceManager.Instance.LoadText(Inst.GetConfigPath(path), (file, reference) =>
    {
        var key = row == typeof(ConfigLevelVar) ? row : KeyType(row);
        // Null for a row directly under Config, where the key already names the row. Otherwise
        // several row types can share one key, and ConfigManager is told which one this file
        // holds.
        var derived = row.BaseType == typeof(Config) ? null : row;
        if (file == null)
        {
            if (derived is not null) Log.Error("配置错误：" + row.Name);
        }
        else if (Inst.UsedAssetBundle || isBinary) ConfigManager.Instance.ImportBinaryInfo(key, file.Bytes, derived);
        else ConfigManager.Instance.ImportStrInfo(key, file.Text, derived);
        completed();
        reference?.Release();
    });
}
