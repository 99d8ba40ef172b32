using static BattleDef;

/// <summary>The configuration of an effect that hurts, with the switches that all of them know.</summary>
public abstract class DamageCfg<T>(battle_effect_cfg row, int needs) : EffectCfg<T>(row, needs) where T : BaseDamageEffect
{
    /// <summary>Sets the switches only; a damage effect clears them when it ends.</summary>
    protected override void Fill(T effect)
    {
        effect.Element = Element;
        effect.IsTrueDamage = IsTrueDamage;
        effect.IsDmgDispatchEvent = IsDmgDispatchEvent;
        foreach (var rule in IsFixedDamage)
        {
            switch (rule)
            {
                case DamageFixedType.NoDamageUp: effect.IsNoDamageUp = true; break;
                case DamageFixedType.NoDamageDr: effect.IsNoDamageDr = true; break;
                case DamageFixedType.NoCrit: effect.IsNoCrit = true; break;
                case DamageFixedType.IgnoreShield: effect.IsIgnoreShield = true; break;
                case DamageFixedType.MustHit: effect.IsMustHit = true; break;
                case DamageFixedType.MustCrit: effect.IsMustCrit = true; break;
            }
        }
    }
}
