/// <summary>The places of a stage.</summary>
public sealed class pos_cfg : Config
{
    /// <summary>Offsets from the centre; the first place also carries the facing of the side (x, z).</summary>
    public readonly double[][] AttackerPos = [];

    public readonly double[][] DefenserPos = [];
    public readonly double FightAreaWidth;
    public readonly double FightAreaHeight;
}
