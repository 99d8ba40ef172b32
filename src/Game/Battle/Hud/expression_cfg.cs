/// <summary>A face that a team shows to the other one.</summary>
public sealed class expression_cfg : Config
{
    /// <summary>A texture or an effect.</summary>
    public readonly string img_path = "";

    /// <summary>1: <see cref="img_path"/> is an effect.</summary>
    public readonly long gif;
}
