using static BattleDef;

/// <summary>Takes effects of some kinds off the bearer.</summary>
public sealed class EffDispelType : BaseEffect
{
    public ESkillEffectType[]? BuffEffectTypeArr;

    public override void OnBegin()
    {
        var self = new EffectRef(this);
        var container = Bearer?.Effect;
        var kinds = BuffEffectTypeArr ?? [];
        for (var i = 0; i < kinds.Length && self.IsLive; i++)
            container?.ClearSkillEffectType(kinds[i], true, this);
    }
}
