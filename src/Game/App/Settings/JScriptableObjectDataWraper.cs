namespace Game.App.Settings;

/// <summary>Carries one reference to an engine object into a JSON text and back. The text is good for this run only.</summary>
public sealed class JScriptableObjectDataWraper : DataAsset
{
    public EngineObject? Value;

    public static JScriptableObjectDataWraper CreateInstance() => Create<JScriptableObjectDataWraper>();

    public static string EncodeJSON(EngineObject? obj)
    {
        if (obj == null) return "";
        var holder = CreateInstance();
        holder.Value = obj;
        var json = StoredText.WriteFields(holder);
        holder.Dispose();
        return json;
    }

    public static EngineObject? CreateObjectFromJSON(string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        var holder = CreateInstance();
        StoredText.ReadFields(holder, json);
        var value = holder.Value;
        holder.Dispose();
        return value;
    }

    public static T? CreateObjectFromJSON<T>(string? json) where T : EngineObject => CreateObjectFromJSON(json) as T;

    public void Dispose() => DestroyNow();
}
