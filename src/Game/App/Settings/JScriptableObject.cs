using System.Reflection;

namespace Game.App.Settings;

/// <summary>A settings asset whose data travels as JSON text inside it and fills its fields when it is switched on.</summary>
public class JScriptableObject : DataAsset
{
    [Stored] protected JScriptableObjectStatus _status;
    [Stored] protected string _innerJsonValue = "";

    public static JScriptableObject? CreateFormJson(string jsonText, Type type)
    {
        if (Create(type) is not JScriptableObject asset) return null;
        asset.SetupFormJson(jsonText);
        return asset;
    }

    public static T? CreateFormJson<T>(string jsonText) where T : JScriptableObject => CreateFormJson(jsonText, typeof(T)) as T;

    /// <summary>All or nothing: with one name that is no field, none is set.</summary>
    public virtual void SetupFormJson(string jsonText)
    {
        var members = JSONParser.DecodeToDic(jsonText);
        var fields = members.Keys.Select(FindField).ToArray();
        if (Array.Exists(fields, static field => field is null))
        {
            GameConsole.Error("*** JScriptableObject.SetupFormJson Error :: JSON Text to Object Faild", this);
            return;
        }
        foreach (var (field, value) in fields.Zip(members.Values)) field!.SetValue(this, JSONParser.ParseValue(field.FieldType, value));
    }

    public virtual void ClearInnerJsonData() => _innerJsonValue = "";

    /// <summary>The text counts again at the next switching on.</summary>
    public virtual void ClearSerializeData() => _status = default;

    protected override void OnEnable()
    {
        if (_status.isInit) return;
        if (!string.IsNullOrEmpty(_innerJsonValue))
        {
            ClearSerializeData();
            SetupFormJson(_innerJsonValue);
        }
        _status = new(this);
    }

    private FieldInfo? FindField(string name)
    {
        if (GetType().GetField(name, BindingFlags.Instance | BindingFlags.Public) is { } open) return open;
        for (var level = GetType(); level is not null; level = level.BaseType)
            if (level.GetField(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is { } hidden) return hidden;
        return null;
    }
}
