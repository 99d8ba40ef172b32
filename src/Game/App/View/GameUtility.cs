namespace Game.App.View;

/// <summary>Small services for battle, widgets and scripts.</summary>
public static partial class GameUtility
{
    public const string launchLoadingTemplatePath = "Launcher/Loading";

    private const int LongestShortValue = 255;

    /// <summary>The scripts show a skill's tips.</summary>
    public static CallBack<long>? CallLuaSkillTips, CallLuaCloseSkillTips;

    /// <summary>As much of the text as fits, with the suffix behind it when something is cut off. The suffix's own width does not count.</summary>
    public static string FilterTextByPixelWidth(string message, Font myFont, int curFontSize, float maxLen, string subfix)
    {
        GameConsole.Warning("处理参数");
        GameConsole.Warning("处理字体");
        myFont.Request(message, curFontSize, FontStyle.Normal);
        GameConsole.Warning("过滤参数");
        var fitting = FittingLength(message, myFont, curFontSize, maxLen);
        GameConsole.Warning("返回结果");
        return fitting < message.Length ? message[..fitting] + subfix : message;
    }

    /// <summary>Two bytes for a number up to 255, five above. A negative one keeps its lowest byte only.</summary>
    public static byte[] IntToBytes(int[] src, int offset)
    {
        var bytes = new List<byte>(src.Length * 5);
        foreach (var value in src)
        {
            if (value <= LongestShortValue) bytes.AddRange([1, (byte)value]);
            else bytes.AddRange([4, (byte)value, (byte)(value >> 8), (byte)(value >> 16), (byte)(value >> 24)]);
        }
        return [.. bytes];
    }

    /// <summary>The result has half as many numbers as there are bytes; what is left over is 0.</summary>
    public static int[] BytesToInt(byte[] src, int offset)
    {
        var values = new int[src.Length / 2];
        for (var count = 0; offset < src.Length && count < values.Length; count++)
        {
            var isShort = src[offset] < 4;
            values[count] = isShort ? src[offset + 1] : BitConverter.ToInt32(src, offset + 1);
            offset += isShort ? 2 : 5;
        }
        return values;
    }

    /// <summary>In the player's language, as long as there are scripts that know it.</summary>
    public static string GetLanguageString(int id) =>
        Lang.TryGetLanguageValue(id, out var text) ? text : ConfigManager.Instance.GetConfigFromDic<battle_language_cfg>(id)?.CN ?? "";

    /// <summary>A copy with at least so many items.</summary>
    public static List<T?> SetListSize<T>(List<T> list, int needSize) => [.. list, .. new T?[Math.Max(0, needSize - list.Count)]];

    /// <summary>Points of the curve from start to end that is pulled towards the control point.</summary>
    public static Vector3[] GetBeizerList(Vector3 startPoint, Vector3 controlPoint, Vector3 endPoint, int segmentNum)
    {
        var points = new Vector3[segmentNum + 1];
        points[0] = startPoint;
        for (var i = 1; i <= segmentNum; i++) points[i] = CalculateCubicBezierPoint(i / (float)segmentNum, startPoint, controlPoint, endPoint);
        return points;
    }

    public static void VectorClamp(ref Vector3 value, ref Vector3 min, ref Vector3 max) => value = new(
        MathEx.Clamp(value.X, min.X, max.X), MathEx.Clamp(value.Y, min.Y, max.Y), MathEx.Clamp(value.Z, min.Z, max.Z));

    public static Vector4 ToHdrColor(Color baseColor, float exposure) =>
        new Vector4(baseColor.R, baseColor.G, baseColor.B, baseColor.A) * MathF.Pow(2, exposure);

    /// <summary>In seconds; 0 when there is no such clip.</summary>
    public static float GetAnimationClipLength(Animator? Anim, string? animName)
    {
        if (Anim == null || string.IsNullOrEmpty(animName) || Anim.Controller == null) return 0;
        foreach (var clip in Anim.Controller.Clips)
            if (clip != null && clip.Name == animName) return clip.Length;
        return 0;
    }

    public static string GetPath(Transform trans) => trans.Node.Path;

    public static void NewEventTriggers(EventTrigger trigger) => trigger.Entries = [];

    /// <summary>While the node is on, the world behind it is not drawn.</summary>
    public static void AddObstruction(Node? obj)
    {
        if (obj != null) obj.GetOrAdd<GraphicDrawObstruction>();
    }

    private static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2)
    {
        var u = 1 - t;
        return u * u * p0 + u * 2 * t * p1 + t * t * p2;
    }

    /// <summary>Never cuts a pair of units apart.</summary>
    private static int FittingLength(string message, Font myFont, int curFontSize, float maxLen)
    {
        var width = 0;
        for (var i = 0; i < message.Length;)
        {
            var units = char.IsHighSurrogate(message[i]) && i + 1 < message.Length && char.IsLowSurrogate(message[i + 1]) ? 2 : 1;
            for (var unit = 0; unit < units; unit++) width += myFont.GetAdvance(message[i + unit], curFontSize, FontStyle.Normal);
            if (width > maxLen) return i;
            i += units;
        }
        return message.Length;
    }
}
