using System.Globalization;
using System.Reflection;

/// <summary>
/// One thing that happens to the battle from outside, at a given frame. Its public properties are its data; the debug text
/// names them in their order.
/// </summary>
public abstract class BattleCommandHandler
{
    public long Frame;

    public abstract void Do(BattleScene scene);

    public virtual void SetFrame(long frame) => Frame = frame;

    public virtual string Serialize()
    {
        var args = "";
        foreach (var property in Properties)
            args += $"{property.Name}={Convert.ToString(property.GetValue(this), CultureInfo.InvariantCulture)}_";
        return GenerateSerialize(args);
    }

    /// <summary>Reads back what stands behind the "%" of a debug text.</summary>
    public virtual void UnSerialize(string proper)
    {
        var values = GenerateUnSerializeDic(proper);
        foreach (var property in Properties)
        {
            if (values.TryGetValue(property.Name, out var text)) property.SetValue(this, Parse(property.PropertyType, text));
        }
    }

    protected string GenerateSerialize(string argsBuilder) => $"{GetType().Name}&{Frame}%{argsBuilder}"[..^1];

    protected static Dictionary<string, string> GenerateUnSerializeDic(string proper)
    {
        var values = new Dictionary<string, string>();
        foreach (var piece in proper.Split('_'))
        {
            var parts = piece.Split('=');
            values.Add(parts[0], parts[1]);
        }
        return values;
    }

    private PropertyInfo[] Properties => GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance);

    private static object Parse(Type type, string text)
    {
        if (type == typeof(QVVector3d))
        {
            var parts = Array.ConvertAll(text[1..^1].Split(','), part => QVUtils.ToDouble(part.Trim()));
            return new QVVector3d(parts[0], parts[1], parts[2]);
        }
        if (type.IsEnum) return Enum.Parse(type, text);
        return type == typeof(bool) ? bool.Parse(text) : Convert.ChangeType(QVUtils.ToLong(text), type, CultureInfo.InvariantCulture);
    }
}
