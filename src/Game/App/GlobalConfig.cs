/// <summary>Settings of the whole game.</summary>
public class GlobalConfig : Config
{
    public readonly string value = "";
    public readonly string desc = "";

    /// <summary>Empty when there is no such row.</summary>
    public static string get(long id) => ConfigManager.Instance.GetConfigFromDic<GlobalConfig>(id)?.value ?? "";
}
