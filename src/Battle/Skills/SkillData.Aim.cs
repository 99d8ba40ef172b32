public sealed partial class SkillData
{
    /// <summary>Where the cast points: the first point that it has chosen, else the first fighter that stood there when it began.</summary>
    public Fighter? FirstAim => lstVirtualFighter.Count > 0 ? lstVirtualFighter[0] : lstBeginPositionFighter.Count > 0 ? lstBeginPositionFighter[0] : null;
}
