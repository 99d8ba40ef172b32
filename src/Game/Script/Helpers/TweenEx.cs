namespace Game.Script.Helpers;

/// <summary>Red comes back as the result.</summary>
public delegate float Tween_Color_Value_Getter(out float g, out float b, out float a);

public delegate void Tween_Color_Value_Setter(float r, float g, float b, float a);

public static class TweenEx
{
    /// <summary>Moves any colour that scripts can read and write.</summary>
    public static Tween To_Color(Tween_Color_Value_Getter getter, Tween_Color_Value_Setter setter, Color endValue, float duration)
    {
        ArgumentNullException.ThrowIfNull(getter);
        ArgumentNullException.ThrowIfNull(setter);
        return Tweens.To(null, Get, value => setter(value.R, value.G, value.B, value.A), endValue, duration);

        Color Get()
        {
            var red = getter(out var green, out var blue, out var alpha);
            return new(red, green, blue, alpha);
        }
    }
}
