/*
 * Links named cut-scene events to what they do: ending a clip, fading, shaking the camera, playing
 * sounds and changing characters. ListenStart registers handlers with CinemaSystem and ListenStop
 * removes the same ones, each calling a hook for subclasses. A handler gets the clip and a
 * message, splits the message into fields and calls the manager or component concerned. Shared
 * helpers check the message, find the effects and pair character names with switches.
 */
using System.Globalization;

namespace Game.Story.Cinema;

/// <summary>Answers the standard events of cut-scenes. The fields of a message are parted by "|".</summary>
public class CinemaEventResponser
{
    private const int UsualVibrato = 100;

    public bool isListening { get; private set; }

    public void ListenStart()
    {
        // The method's name is the event's type, so renaming a method changes what scenes must
        // send. An override in a subclass is reached through the same delegate.
        CinemaSystem.AddEventListener(nameof(DestoryClip), DestoryClip);
        CinemaSystem.AddEventListener(nameof(FadeInOut), FadeInOut);
        CinemaSystem.AddEventListener(nameof(CameraShake), CameraShake);
        CinemaSystem.AddEventListener(nameof(PlayAudio), PlayAudio);
        CinemaSystem.AddEventListener(nameof(ChangeRoleRenderqueue), ChangeRoleRenderqueue);
        // The hook runs while isListening is still false; in ListenStop it is still true when its
        // hook runs.
        onListenStart();
        isListening = true;
    }

    public void ListenStop()
    {
        // These delegates are new objects but equal those added, as delegates compare by target
        // and method. The list must match the one in ListenStart, or a handler stays registered.
        CinemaSystem.RemoveEventListener(nameof(DestoryClip), DestoryClip);
        CinemaSystem.RemoveEventListener(nameof(FadeInOut), FadeInOut);
        CinemaSystem.RemoveEventListener(nameof(CameraShake), CameraShake);
        CinemaSystem.RemoveEventListener(nameof(PlayAudio), PlayAudio);
        CinemaSystem.RemoveEventListener(nameof(ChangeRoleRenderqueue), ChangeRoleRenderqueue);
        onListenStop();
        isListening = false;
    }

    public virtual void onListenStart() { }
    public virtual void onListenStop() { }

    [CinemaEventResponseInfo("销毁剪辑", "(无参数)")]
    public virtual void DestoryClip(CinemaClip? clip, string message)
    {
        if (clip != null) ResourcesLoadBridge.UnLoadTemplate(clip.Node);
    }

    [CinemaEventResponseInfo("淡入淡出效果 (依赖GraphicsManager.GMEffect)", "行为{string<IN(淡入)/OUT(淡出)/CLEAR(移除)>}|动画长度{float(秒)}[|效果颜色{string(十六进制24位颜色代码#000000)}]")]
    public virtual void FadeInOut(CinemaClip? clip, string message)
    {
        if (FindEffects(nameof(FadeInOut), message) is not { } effects) return;
        var fields = message.Split('|');
        var mode = fields[0].ToLowerInvariant();
        // Tested before the other fields are read, because "CLEAR" may stand alone and has no
        // seconds.
        if (mode is "2" or "clear" or "del" or "delete")
        {
            effects.ClearFade();
            return;
        }
        // "OUT|0.5|#FF0000" fades out to red in half a second; without the third field the colour
        // is black. Modes other than clearing need the seconds field, and one that isn't known
        // does nothing after that.
        var (seconds, color) = (Number(fields[1]), fields.Length > 2 ? ReadColor(fields[2]) : Color.Black);
        if (mode is "0" or "in" or "fadein") effects.FadeIn(color, seconds, false, null);
        else if (mode is "1" or "out" or "fadeout") effects.FadeOut(color, seconds, false, null);
    }

    [CinemaEventResponseInfo("摄像机抖动 (依赖GraphicsManager.GMEffect)", "时间{float(秒)}|力度{float}[|频率{float(默认100)}]")]
    public virtual void CameraShake(CinemaClip? clip, string message)
    {
        if (FindEffects(nameof(CameraShake), message) is not { } effects) return;
        var fields = message.Split('|');
        // "0.5|2" shakes for 0.5 seconds with strength 2 and a frequency of 100. A third field
        // must be a whole number, since int.Parse throws on "50.5".
        effects.CameraShake(Number(fields[0]), Number(fields[1]), fields.Length > 2 ? int.Parse(fields[2], CultureInfo.InvariantCulture) : UsualVibrato);
    }

    [CinemaEventResponseInfo("播放声音", "加载路径{string(Resources路径格式)}")]
    public virtual void PlayAudio(CinemaClip? clip, string message)
    {
        // The message is the path as a whole and is not split.
        if (HasMessage(nameof(PlayAudio), message)) AudioManager.Instance.PlaySound(message);
    }

    [CinemaEventResponseInfo("石化效果", "角色名(string)|开关(bool)|...")]
    public virtual void BeFossilised(CinemaClip? clip, string message)
    {
        foreach (var (character, isOn) in Characters(clip, message))
        {
            if (isOn) CommonEffect.Instance.StartRoleStoneEffect(character);
            else CommonEffect.Instance.StopRoleStoneEffect(character);
        }
    }

    [CinemaEventResponseInfo("大招调整动态获取角色Renderqueue", "角色名(string)|开关(bool)|...")]
    public virtual void ChangeRoleRenderqueue(CinemaClip? clip, string message)
    {
        foreach (var (character, isOn) in Characters(clip, message))
        {
            // Switching on adds the component when it is missing; switching off only looks for it,
            // so a character that was never lifted doesn't gain one. The component's own enabling
            // and disabling do the work.
            if (isOn) character.GetOrAdd<CinemaRoleRenderqueue>().Enabled = true;
            else if (character.Get<CinemaRoleRenderqueue>() is { } lifted) lifted.Enabled = false;
        }
    }

    private static bool HasMessage(string type, string message)
    {
        if (!string.IsNullOrEmpty(message)) return true;
        GameConsole.Error($"*** CinemaEventResponser.{type} Error :: 参数无效.");
        return false;
    }

    private static GMEffect? FindEffects(string type, string message)
    {
        // The message is checked first, so only one error is logged even when the graphics manager
        // is missing too.
        if (!HasMessage(type, message)) return null;
        if (GraphicsManager.IsInit()) return GraphicsManager.Instance.Effect;
        GameConsole.Error($"*** CinemaEventResponser.{type} Error :: 找不到依赖组件GraphicsManager.");
        return null;
    }

    /// <summary>The loaded characters that a message names, each with its switch.</summary>
    private static IEnumerable<(Node Character, bool IsOn)> Characters(CinemaClip? clip, string message)
    {
        if (clip == null) yield break;
        var fields = message.Split('|');
        // "Hero|true|Wolf|false" gives two pairs, and a last name without a switch is ignored.
        // Names that are unknown or not loaded are skipped. Only "true", in any case, switches on;
        // "1" counts as off.
        for (var i = 0; i + 1 < fields.Length; i += 2)
            if (clip.GetSubNodeByName<CinemaCharacter>(fields[i]) is { LoadedObject: { } loaded } && loaded != null)
                yield return (loaded, fields[i + 1].ToLowerInvariant() == "true");
    }

    /// <summary>
    /// The fixed culture makes "0.5" read the same on a device that writes decimals with a comma.
    /// Text that is no number throws.
    /// </summary>
    private static float Number(string field) => float.Parse(field, CultureInfo.InvariantCulture);

    /// <summary>"#RRGGBB"; anything else is black.</summary>
    private static Color ReadColor(string text) =>
        text.StartsWith('#') && text.Length >= 7 && int.TryParse(text.AsSpan(1, 6), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var rgb)
            ? new Color32((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb) : Color.Black;
}
