/// <summary>A sound of the scripts and of battle effects.</summary>
public class audio_cfg : Config
{
    public readonly string note = "";
    public readonly long audio_type;
    /// <summary>The template that plays it.</summary>
    public readonly string audio_res = "";
    public readonly bool button;
    public readonly bool isLoop;
}
