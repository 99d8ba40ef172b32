namespace VantaSpace;

/// <summary>Small texts that survive the end of the program. They are written within a second, many at a time.</summary>
public sealed class DBUtl
{
    private static readonly DBUtl instance = new();

    public static DBUtl Instance() => instance;

    public void insert(string key, string value) => Preferences.Set(key, value);
    public string query(string key) => Preferences.GetText(key);
    public void delete(string key) => Preferences.Remove(key);
}
