/// <summary>The automatic switch of one joint skill slot.</summary>
public sealed class AutoGhostSkillData
{
    /// <summary>The slot holds no usable joint skill.</summary>
    public bool isNull;

    public bool isAuto;
}
