using static BattleDef;

public sealed class EffHematophagiaFromAllCfg : EffectCfg<EffHematophagiaFromAll>
{
    public readonly double UpValue;

    public EffHematophagiaFromAllCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagiaFromAll effect) => effect.UpValue = UpValue;
}

/// <summary>The author lives on everybody's hits on the bearer.</summary>
public sealed class EffHematophagiaFromAll() : LifeStealEffect(EFightProp.LastFinalDefDamage)
{
    protected override Fighter? FindHealed(Fighter author, Fighter? other) => author.IsDie ? null : author;

    /// <summary>Here the whole heal counts as too much, and the bearer hears of it.</summary>
    protected override void TellExcess(Fighter? author, Fighter target, long heal, long excess, long sid) =>
        base.TellExcess(author, Defense ?? target, heal, heal, sid);
}
