/*
 * Fills the two arrays of a fighter: InitProps with the starting numbers and NowProps with the
 * current ones. The methods that build from rows, names or a side end in SetInitProp by index,
 * which writes one value to both arrays; SetInitAndNowProp and SetNowProp let them differ. The
 * writes go straight to the arrays, so no hit point rules run, no listener hears of them and the
 * AI's speed factors are not refreshed. Slots that a method does not name keep what they had.
 */
using static BattleDef;

// How a fighter gets its numbers: from the fight argument, from table rows, or as the average of a side.
public sealed partial class FighterData
{
    private static readonly EFightProp[] AveragedProps =
    [
        EFightProp.Speed, EFightProp.Hp, EFightProp.MaxHp, EFightProp.Atk, EFightProp.Def, EFightProp.Bre, EFightProp.HitRate, EFightProp.AvdRate,
        EFightProp.CriRate, EFightProp.CriRRate, EFightProp.CriDmg, EFightProp.CriDmgR, EFightProp.DmgInc, EFightProp.PsyDR, EFightProp.MagDR,
    ];

    public void SetInitProp(int index, long v) => InitProps[index] = NowProps[index] = v;

    /// <summary>Damage reductions come with their sign in the last digit.</summary>
    public void SetInitProp(EFightProp eFightProp, ulong v) => SetInitProp((int)eFightProp,
        eFightProp is EFightProp.PsyDR or EFightProp.MagDR or (>= EFightProp.ThdDR and <= EFightProp.EarthDR) ? FixProp(v) : (long)v);

    /// <summary>Drops the last digit; a 1 there makes the number negative.</summary>
    public static long FixProp(ulong v)
    {
        // The last digit is cut off before the sign is chosen: 1231 gives -123, while 1230 and
        // 1232 give 123.
        var number = Math.Abs((long)v / 10);
        return v % 10 == 1 ? -number : number;
    }

    public void SetInitAndNowProp(int index, long initValue, long nowValue)
    {
        InitProps[index] = initValue;
        NowProps[index] = nowValue;
    }

    /// <summary>
    /// The parameter hides the field of the same name, so the numbers come from the caller's array.
    /// It must be at least as long as NowProps, or Array.Copy throws. The starting numbers stay
    /// untouched.
    /// </summary>
    public void SetNowProp(long[] InitProps) => Array.Copy(InitProps, NowProps, NowProps.Length);

    /// <summary>A fighter of the fight argument.</summary>
    public void SetInitProp(i_fight_attr cfg, monster_cfg mcfg)
    {
        Set(EFightProp.Power, cfg.power);
        Set(EFightProp.MaxHp, cfg.max_hp);
        // Hp takes the maximum as well, so the fighter starts unhurt.
        Set(EFightProp.Hp, cfg.max_hp);
        Set(EFightProp.Atk, cfg.atk);
        Set(EFightProp.Bre, cfg.bre);
        Set(EFightProp.Def, cfg.def);
        Set(EFightProp.HitRate, cfg.hit_rate);
        Set(EFightProp.AvdRate, cfg.avd_rate);
        Set(EFightProp.CriRate, cfg.cri_rate);
        Set(EFightProp.CriRRate, cfg.cri_r_rate);
        Set(EFightProp.CriDmg, cfg.cri_dmg);
        Set(EFightProp.CriDmgR, cfg.cri_dmg_r);
        Set(EFightProp.DmgInc, cfg.dmg_inc);
        // These two need the overload that decodes the sign digit; Set would store the number with
        // the digit still in it.
        SetInitProp(EFightProp.PsyDR, cfg.psy_d_r);
        SetInitProp(EFightProp.MagDR, cfg.mag_d_r);
        Set(EFightProp.PvpDmg, cfg.pvp_dmg);
        Set(EFightProp.PvpDmgR, cfg.pvp_dmg_r);
        Set(EFightProp.EffDoHpPercent, cfg.recover_rate);
        Set(EFightProp.EffHpPercent, cfg.recover_suffer);
        // One number feeds the three increase slots that SpeedFactor reads; 0 leaves them as they
        // were.
        if (cfg.all_speed != 0)
        {
            Set(EFightProp.EffPublicSpeedPercent, cfg.all_speed);
            Set(EFightProp.EffEventSpeedPercent, cfg.all_speed);
            Set(EFightProp.EffSkillSpeedPercent, cfg.all_speed);
        }
        Set(EFightProp.ControlDec, cfg.control_dec);
        SetElementAtt(mcfg);
        Set(EFightProp.Speed, cfg.speed);
    }

    /// <summary>A monster or summon of the tables.</summary>
    public void SetInitProp(monster_cfg cfg)
    {
        // Three rows make the numbers: Grow multiplies all three for power, hit points, attack,
        // bre and defence, the other fighting numbers add kind and level, and speed comes from the
        // kind alone.
        var kind = BattleUtils.GetRow<monster_base_cfg>(cfg.MonsterID);
        var level = BattleUtils.GetRow<monster_level_cfg>(cfg.Level);
        var rate = BattleUtils.GetRow<monster_rate_cfg>(cfg.rate);

        Set(EFightProp.Power, Grow(level.Power, kind.Power, rate.Power));
        var maxHp = Grow(level.max_hp, kind.max_hp, rate.max_hp);
        Set(EFightProp.MaxHp, maxHp);
        Set(EFightProp.Hp, maxHp);
        Set(EFightProp.Atk, Grow(level.atk, kind.atk, rate.atk));
        Set(EFightProp.Bre, Grow(level.bre, kind.bre, rate.bre));
        Set(EFightProp.Def, Grow(level.def, kind.def, rate.def));
        Set(EFightProp.HitRate, kind.hit_rate + level.hit_rate);
        Set(EFightProp.AvdRate, kind.avd_rate + level.avd_rate);
        Set(EFightProp.CriRate, kind.cri_rate + level.cri_rate);
        Set(EFightProp.CriRRate, kind.cri_r_rate + level.cri_r_rate);
        Set(EFightProp.CriDmg, kind.cri_dmg + level.cri_dmg);
        Set(EFightProp.CriDmgR, kind.cri_dmg_r + level.cri_dmg_r);
        Set(EFightProp.DmgInc, kind.dmg_inc + level.dmg_inc);
        // Plain sums, stored as they are: no sign digit is decoded here, unlike with the fight
        // argument.
        Set(EFightProp.PsyDR, kind.psy_d_r + level.psy_d_r);
        Set(EFightProp.MagDR, kind.mag_d_r + level.mag_d_r);
        SetElementAtt(cfg);
        Set(EFightProp.Speed, kind.Speed);
    }

    /// <summary>What an element is good and bad against.</summary>
    public void SetElementAtt(long id)
    {
        var element = BattleUtils.GetRow<elements_att_cfg>(id);
        Set(EFightProp.ThdDmg, element.thd_dmg);
        Set(EFightProp.AirDmg, element.air_dmg);
        Set(EFightProp.WaterDmg, element.water_dmg);
        Set(EFightProp.FireDmg, element.fire_dmg);
        Set(EFightProp.EarthDmg, element.earth_dmg);
        Set(EFightProp.ThdDR, element.thd_d_r);
        Set(EFightProp.AirDR, element.air_d_r);
        Set(EFightProp.WaterDR, element.water_d_r);
        Set(EFightProp.FireDR, element.fire_d_r);
        Set(EFightProp.EarthDR, element.earth_d_r);
    }

    /// <summary>A side's own fighter is the average of the others.</summary>
    public void SetInitVirtualFighterProp(Fighter[] allFighters)
    {
        // The first fighter answers for the whole side. An empty side counts as true and keeps its
        // other numbers.
        IsPlayerLv = allFighters.Length == 0 || allFighters[0].Data.IsPlayerLv;
        if (allFighters.Length == 0) return;

        foreach (var prop in AveragedProps)
        {
            var sum = 0L;
            // Starting values are summed, not current ones, so wounds and passing effects do not
            // shift the average. The division drops the remainder: 10, 10 and 11 give 31 / 3 = 10.
            foreach (var fighter in allFighters) sum += fighter.Data.InitProps[(int)prop];
            Set(prop, sum / allFighters.Length);
        }
    }

    /// <summary>Slots by the names of <see cref="EFightProp"/>; an unknown name is an error.</summary>
    public void SetInitProp(Dictionary<string, long> PropDic)
    {
        // Enum.Parse throws at an unknown name, and entries handled before it are already written
        // by then. Values go in unchanged, without sign decoding.
        foreach (var (name, value) in PropDic) SetInitProp((int)Enum.Parse<EFightProp>(name), value);
    }

    /// <summary>
    /// The element is taken from the card of the monster row, and its number serves as the id of
    /// the element row.
    /// </summary>
    private void SetElementAtt(monster_cfg cfg) => SetElementAtt((long)BattleUtils.GetRow<card_cfg>(cfg.CardID).Elements);

    private void Set(EFightProp prop, long value) => SetInitProp((int)prop, value);

    private void Set(EFightProp prop, ulong value) => SetInitProp((int)prop, (long)value);

    /// <summary>
    /// A level value of 200 with a factor and a rate that scale to 1.5 and 0.5 gives 150. Rounding
    /// happens once, at the end, so fractions are not lost between the two scalings.
    /// </summary>
    private static long Grow(long level, long factor, long rate) =>
        BattleScene.Round((double)(level * factor) * LongToFloat * rate * LongToFloat);
}
