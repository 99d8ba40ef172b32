namespace Game.App.Texts;

/// <summary>The texts that the player reads: by key from two tables, by number from the scripts.</summary>
public static class Lang
{
    /// <summary>Under which the scripts keep what the player has chosen, and what they speak without a choice.</summary>
    public const string LanguageKey = "game.language", NativeKey = "game.native";

    private const string ScriptFunction = "TryGetLangValue";

    private static Dictionary<string, string>? LanguageDic;
    private static Dictionary<string, string>? LanguagePackageDic;
    private static GetLangValue? GetFunc;

    /// <summary>For what is said before the scripts and their texts are there.</summary>
    public static bool IsEnglish => Preferences.GetText(LanguageKey, Preferences.GetText(NativeKey)) == "en";

    public static void InitLanguage(string text) => ParsetLang(text, LanguageDic = []);

    public static void InitLanguagePackage(string text) => ParsetLang(text, LanguagePackageDic = []);

    /// <summary>Lines of the form "key=text", where "\n" breaks the line. Empty ones and those that begin with "//" say nothing.</summary>
    public static void ParsetLang(string lang, Dictionary<string, string> dir)
    {
        foreach (var full in lang.Split('\n'))
        {
            var line = full.Trim();
            if (line.Length == 0 || line.StartsWith("//", StringComparison.Ordinal)) continue;
            var equals = line.IndexOf('=');
            if (equals < 0)
            {
                Log.Error("配置出错:", line);
                continue;
            }
            var key = line[..equals].Trim();
            if (!dir.TryAdd(key, line[(equals + 1)..].Replace("\\n", "\n"))) Log.Error("配置出错，已经包含Key为", key, "的文本配置！");
        }
    }

    public static string get(string key, params object?[] args) => Format(LanguagePackageDic, key, args);

    public static string getLang(string key, params object?[] args) => Format(LanguageDic, key, args);

    public static string getLangValue(string key) => LanguageDic?.GetValueOrDefault(key) ?? Missing(key);

    public static bool IsExistLanguagePackageKey(string key) => LanguagePackageDic?.ContainsKey(key) ?? false;

    public static bool IsExistLanguageKey(string key) => LanguageDic?.ContainsKey(key) ?? false;

    /// <summary>Asks the scripts. Empty as long as there are none.</summary>
    public static bool TryGetLanguageValue(long key, out string value, params object?[] args)
    {
        if (GetFunc is null && LuaManager.Existing != null) GetFunc = LuaManager.Existing.GetLuaEnv()?.Globals.Get<GetLangValue>(ScriptFunction);
        value = GetFunc?.Invoke(key, args) ?? "";
        return value.Length > 0;
    }

    /// <summary>The present scripts end: the next ones bring their own texts.</summary>
    public static void ForgetScripts() => GetFunc = null;

    private static string Format(Dictionary<string, string>? texts, string key, object?[] args) =>
        texts is not null && texts.TryGetValue(key, out var text) ? string.Format(text, args) : Missing(key);

    private static string Missing(string key) => $"({key})cannot find";
}
