public static partial class BattleDef
{
    /// <summary>
    /// Subtract is zero, so a value that was never set reads as Subtract. EffectType numbers the
    /// same words differently, with Add = 1 and Subtract = 2.
    /// </summary>
    public enum EEffectTransType : uint
    {
        Subtract = 0, Add = 1, Force_Soft = 2,
    }

    public enum ETransDamageType : uint
    {
        ImmuneTrans = 1, Ignore = 2,
    }

    public enum ECopyHealType : uint
    {
        HealAttacker = 1, HealDefender = 2,
    }

    public enum EExtraDamageSourceType : uint
    {
        OnlyAuthor = 1, AllAttacker = 2,
    }

    public enum ERecordPointType : uint
    {
        Defender = 1, Attacker = 2,
    }

    /// <summary>
    /// Defender is 0 here but 1 in ERecordPointType, where 0 has no name, so a number can't be
    /// carried from one to the other.
    /// </summary>
    public enum ERecordPointTargetType : uint
    {
        Defender = 0, Target = 1,
    }

    public enum EShareMpType : uint
    {
        DefenderToAttacker = 1, AttackerToDefender = 2,
    }

    public enum EShareMpType2 : uint
    {
        Normal = 1, Lose = 2,
    }

    public enum ENeedHealCalculateType : uint
    {
        DefenderMapHp = 1, AttackerAtk = 2,
    }

    public enum ENeedHealResultType : uint
    {
        Block = 1, Ignore = 2,
    }

    public enum ESaveType : uint
    {
        Out = 1, In = 2, SkillTriggerIn = 3, OverOut = 4, OverIn = 5,
    }

    public enum ESaveEndType : uint
    {
        None = 0, CallByChild = 1,
    }

    public enum ESaveParamType : uint
    {
        None = 0, MaxHp = 1, Atk = 2, ConstantNum = 3,
    }

    /// <summary>
    /// The names and numbers match ESaveParamType one for one. EHarmType shares 1 to 3 but has no
    /// None.
    /// </summary>
    public enum ESaveTriggerType : uint
    {
        None = 0, MaxHp = 1, Atk = 2, ConstantNum = 3,
    }

    public enum EHarmType : uint
    {
        MaxHp = 1, Atk = 2, ConstantNum = 3,
    }

    public enum EImmuneDispelType : uint
    {
        EffectType = 1, SubtractAddControl = 2,
    }

    /// <summary>
    /// EffectId takes 1, which moves the two members shared with EImmuneDispelType up by one:
    /// EffectType is 2 here and 1 there.
    /// </summary>
    public enum EBuffLifeChangeType : uint
    {
        EffectId = 1, EffectType = 2, SubtractAddControl = 3,
    }

    /// <summary>
    /// The number is the one in the name, from 0 to 10, so a cast from a count is exact in that
    /// range and has no name above it.
    /// </summary>
    public enum EBufMaxType : uint
    {
        Add0 = 0, Add1 = 1, Add2 = 2, Add3 = 3, Add4 = 4, Add5 = 5, Add6 = 6, Add7 = 7, Add8 = 8, Add9 = 9,
        Add10 = 10,
    }

    public enum EBufTimeType : uint
    {
        None = 0, OnDamage = 1, OnTime = 2, ActionStart = 3, OnSKillEnd = 4, EffectBegin = 5, ActionEnd = 6,
        TriggerBegin = 7,
    }

    public enum EffectAdd : uint
    {
        Alone = 0, Overlays = 1, Override = 2, Ignore = 3, Extend = 4, OverlaysAlone = 5, ExtendAlone = 6,
    }

    /// <summary>
    /// The numbers 0 to 5 agree with ECardElements, which adds God = 6. The element members of
    /// EFightProp keep the same order.
    /// </summary>
    public enum EffectFive : uint
    {
        Ignore = 0, ThdDmg = 1, AirDmg = 2, WaterDmg = 3, FireDmg = 4, EarthDmg = 5,
    }

    /// <summary>
    /// The values are a plain sequence and not bits: Mag | Aoe is 1 | 2 = 3, which is Ssd. One
    /// value can't hold two kinds of damage.
    /// </summary>
    public enum DamageType : uint
    {
        Psy = 0, Mag = 1, Aoe = 2, Ssd = 3, Dot = 4, Dph = 5,
    }

    public enum EffectType : uint
    {
        PuTong = 0, Add = 1, Subtract = 2, DamageUp = 3, DamageDown = 4, Missle = 5, Summon = 6,
    }

    public enum EffectControlType : uint
    {
        Ignore = 0, Force = 1, Soft = 2,
    }

    public enum EffectLastType : uint
    {
        TimeOver = 0, CountOver = 1, HitOver = 2, DieRetain = 3, SkillOver = 4,
    }

    public enum StateOfClearBindEffect : uint
    {
        None = 0, ClearOnParentEnd = 1, ClearOnAllChildEnd = 2,
    }

    public enum EffectViewLastType : uint
    {
        DependedParent = 0, Independent = 1,
    }

    public enum DamageEffectType : uint
    {
        Base = 0, Bleed = 1, Poisoning = 2, Fire = 3,
    }

    /// <summary>
    /// One value carries one rule. Combining them as bits gives another member, as NoDamageUp |
    /// NoDamageDr is 3, which is NoCrit.
    /// </summary>
    public enum DamageFixedType : uint
    {
        None = 0, NoDamageUp = 1, NoDamageDr = 2, NoCrit = 3, IgnoreShield = 4, MustHit = 5, MustCrit = 6,
    }

    /// <summary>
    /// Bleed, Poisoning and Fire have the numbers of DamageEffectType, but 4 to 6 exist only here,
    /// and zero is None here and Base there.
    /// </summary>
    public enum IgniteDotType : uint
    {
        None = 0, Bleed = 1, Poisoning = 2, Fire = 3, Other = 4, All = 5, BuffId = 6,
    }
}
