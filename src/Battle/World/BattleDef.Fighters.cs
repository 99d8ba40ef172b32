public static partial class BattleDef
{
    /// <summary>
    /// Increase is zero, so a state that was never set reads as Increase and not as unknown.
    /// </summary>
    public enum ELXYState : uint
    {
        Increase = 0, Decrease = 1,
    }

    /// <summary>
    /// All = 3 happens to equal Horizontal | Vertical, but these aren't flags: Cross | Horizontal
    /// is 4 | 1 = 5, which is Random. Compare for equality.
    /// </summary>
    public enum ESuperType : uint
    {
        None = 0, Horizontal = 1, Vertical = 2, All = 3, Cross = 4, Random = 5, Other = 6,
    }

    /// <summary>
    /// The numbers run from 0 to 165 without a gap, so each can serve as an index. The smaller
    /// property enums below number the same names in their own way, and a cast between them picks
    /// another property.
    /// </summary>
    public enum EFightProp
    {
        None = 0, Speed = 1, Power = 2, Hp = 3, MaxHp = 4, Atk = 5, Def = 6, Bre = 7, HitRate = 8, AvdRate = 9,
        /// <summary>
        /// The five elements stand in the order of EffectFive: ThdDmg to EarthDmg are 16 plus its
        /// number, and ThdDR to EarthDR are 21 plus it. Fire = 4 thus gives FireDmg = 20 and FireDR
        /// = 25.
        /// </summary>
        CriRate = 10, CriRRate = 11, CriDmg = 12, CriDmgR = 13, DmgInc = 14, PsyDR = 15, MagDR = 16, ThdDmg = 17,
        AirDmg = 18, WaterDmg = 19, FireDmg = 20, EarthDmg = 21, ThdDR = 22, AirDR = 23, WaterDR = 24, FireDR = 25,
        EarthDR = 26, Critavianize = 27, Hematophagia = 28, Thorns = 29, Perforation = 30, PvpDmg = 31, PvpDmgR = 32,
        ControlDec = 33, LXY = 34, lxy_max = 35, lxy_inc = 36, lxy_dec = 37, LXYState = 38, Tenacity = 39, Block = 40,
        Break = 41, Hard = 42, Snap = 43, Storm = 44, Antihematophagia = 45, Antithorns = 46, Blockpintensity = 47,
        Blockavianize = 48, Damageamplify = 49, Executeamplify = 50, Executediminish = 51, Stuntamplify = 52,
        Stuntdiminish = 53, Rageamplify = 54, Ragediminish = 55, Healpintensity = 56, Hecoverypintensity = 57,
        Effecthit = 58, Effectdodge = 59, LastDefDamage = 60, LastAtkDamage = 61, LastFinalDefDamage = 62,
        /// <summary>
        /// From EffFinalDmgPercentPuTong on, the number is 64 plus the ESkillType, up to
        /// GhostSkill: Skill3 = 4 gives 68. PetSkill = 13 has no member of its own, and the same
        /// sum would give 77, which is EffFinalDmgPercentAllSkill.
        /// </summary>
        LastFinalAtkDamage = 63, TotalDefDamage = 64, EffFinalDmgPercentPuTong = 65, EffFinalDmgPercentSkill1 = 66,
        EffFinalDmgPercentSkill2 = 67, EffFinalDmgPercentSkill3 = 68, EffFinalDmgPercentSkill4 = 69,
        EffFinalDmgPercentSkill5 = 70, EffFinalDmgPercentSkill6 = 71, EffFinalDmgPercentSkill7 = 72,
        EffFinalDmgPercentSkill8 = 73, EffFinalDmgPercentSkill9 = 74, EffFinalDmgPercentMasterSkill = 75,
        /// <summary>
        /// The Dr members repeat that order at 77 plus the ESkillType: Skill3 = 4 gives 81 and
        /// GhostSkill = 12 gives 89. Here too 90 is AllSkill and not PetSkill.
        /// </summary>
        EffFinalDmgPercentGhostSkill = 76, EffFinalDmgPercentAllSkill = 77, EffFinalDrPercentPuTong = 78,
        EffFinalDrPercentSkill1 = 79, EffFinalDrPercentSkill2 = 80, EffFinalDrPercentSkill3 = 81,
        EffFinalDrPercentSkill4 = 82, EffFinalDrPercentSkill5 = 83, EffFinalDrPercentSkill6 = 84,
        EffFinalDrPercentSkill7 = 85, EffFinalDrPercentSkill8 = 86, EffFinalDrPercentSkill9 = 87,
        EffFinalDrPercentMasterSkill = 88, EffFinalDrPercentGhostSkill = 89, EffFinalDrPercentAllSkill = 90,
        EffAtkPercent = 91, EffCriPercent = 92, EffHitRate = 93, EffAvdRate = 94, EffCriRate = 95, EffCriDrRate = 96,
        /// <summary>
        /// The element order comes back twice: the damage changes are 98 plus the EffectFive
        /// number, and the DR changes are 103 plus it. Water = 3 gives 101 and 106.
        /// </summary>
        EffDefPercent = 97, EffDmgChangePercent = 98, EffThdDmgChangePercent = 99, EffAirDmgChangePercent = 100,
        EffWaterDmgChangePercent = 101, EffFireDmgChangePercent = 102, EffEarthDmgChangePercent = 103,
        EffThdDRChangePercent = 104, EffAirDRChangePercent = 105, EffWaterDRChangePercent = 106,
        EffFireDRChangePercent = 107, EffEarthDRChangePercent = 108, EffPsyDRChangePercent = 109,
        /// <summary>
        /// Aoe, Ssd, Dot and Dph follow DamageType: 110 plus its number for damage and 114 plus it
        /// for DR, so Dot = 4 gives 114 and 118. Psy and Mag have only DR members, at 109 and 110.
        /// </summary>
        EffMagDRChangePercent = 110, EffDmgPercent = 111, EffAoeDmgChangePercent = 112, EffSsdDmgChangePercent = 113,
        EffDotDmgChangePercent = 114, EffDphDmgChangePercent = 115, EffAoeDRChangePercent = 116,
        EffSsdDRChangePercent = 117, EffDotDRChangePercent = 118, EffDphDRChangePercent = 119,
        EffCriDmgChangePercent = 120, EffCriDmgRChangePercent = 121, EffBreChangePercent = 122,
        EffMoveSpeedChange = 123, EffMoveSpeedDecreasePercent = 124, EffGuardCurDmg = 125, EffGuardDmg = 126,
        EffGuardTotal = 127, EffHpPercent = 128, EffDoHpPercent = 129, EffPublicSpeedPercent = 130,
        EffPublicSpeedDecreasePercent = 131, EffSkillSpeedPercent = 132, EffSkillSpeedDecreasePercent = 133,
        EffEventSpeedPercent = 134, EffEventSpeedDecreasePercent = 135, EffMpRecoverChangePercent = 136,
        EffBuffTimePercent = 137, EffHitMpRecoverPercent = 138, EffMpCostChange = 139, LastAttackTarget = 140,
        LastAttacker = 141, LastHealTarget = 142, LastHealSource = 143, TriggerLastHealTarget = 144,
        TriggerLastHealSource = 145, LastKillAttacker = 146, LastTrigger = 147, MisslePrevHit = 148,
        MissleLocked = 149, TotalAttackDamage = 150, TotalDefenseDamage = 151, LastMpChangeNotSkill = 152,
        MissleCurHit = 153, LastEffectAuthor = 154, LastEffectTarget = 155, TriggerLastEffectAuthor = 156,
        TriggerLastEffectTarget = 157, TriggerLastAttacker = 158, TriggerLastAttackTarget = 159,
        EffAddMaxHpPercent = 160, EffBuffTimeCount = 161, EffAddGuardPercent = 162, BanHpPercent = 163,
        /// <summary>
        /// MaxCount is one past the last property, so an array of that length has a slot for each
        /// number from 0 to 165. A new property takes 166 and moves MaxCount to 167.
        /// </summary>
        VirtualHpCost = 164, VirtualHpMax = 165, MaxCount = 166,
    }

    /// <summary>
    /// MaxHp comes first here, so Atk is 1, while in EFightTransProp and EFightTurnProp Atk is 0.
    /// MaxCount = 4 is the length and not a property.
    /// </summary>
    public enum ETeamAvgProp
    {
        MaxHp = 0, Atk = 1, Def = 2, Bre = 3, MaxCount = 4,
    }

    /// <summary>
    /// No fixed offset leads to EFightProp: HitRate is 3 here and 8 there, five apart, but CriRate
    /// is 4 and 10, six apart. Map member by member.
    /// </summary>
    public enum EFightTransProp
    {
        Atk = 0, Def = 1, Bre = 2, HitRate = 3, CriRate = 4, AvdRate = 5, CriRRate = 6, CriDmg = 7, CriDmgR = 8,
        fEventFrameAccPercent = 9, fCdPublicPercent = 10, fCdSkillPercent = 11, MaxCount = 12,
    }

    public enum EFightTurnProp
    {
        Atk = 0, Def = 1, Bre = 2, MaxCount = 3,
    }

    /// <summary>
    /// God is zero, so there is no number for "no state", and a zeroed value reads as God. The 34
    /// states don't fit in a 32-bit mask: 1 &lt;&lt; 33 on an int wraps to 1 &lt;&lt; 1, the bit of
    /// Dizz.
    /// </summary>
    public enum EFightState : uint
    {
        God = 0, Dizz = 1, SuperArmor = 2, Freeze = 3, Stone = 4, Control = 5, Fear = 6, Trans = 7, Charge = 8,
        Chase = 9, DebuffDR = 10, BuffDR = 11, CustomIdDR = 12, ImmuneFromOne = 13, Flight = 14, CatchFlight = 15,
        Catch = 16, DamageImmune = 17, Disappear = 18, Hold = 19, HoldEX = 20, CannotBeSelected = 21, UnDead = 22,
        Silent = 23, Disarm = 24, BanStunt = 25, BanPassive = 26, BattleOverNoEffect = 27, Tempt = 28, LockHp = 29,
        Down = 30, ControlByAi = 31, DamageAttributeChange = 32, IgnoreImpact = 33, MaxCount = 34,
    }

    public enum EUnitType : uint
    {
        None = 0, Master = 1, Ghost = 2, Monster = 3, Elite = 4, Boss = 5, NPC = 6, Summon = 7,
        TeamVirtualFighter = 8,
    }

    public enum EVirtualUnitType : uint
    {
        None = 0, ManulPos = 1, RandomPos = 2, WallPos = 3, CenterOfScene = 4, EnemyDense = 5, WeDense = 6,
        EnemyColumnDense = 7, WeColumnDense = 8, TeamDirPos = 9, FighterDirPos = 10, SummonTest = 100,
    }

    /// <summary>
    /// The numbers rise from N to UR, so an ordinary comparison ranks two values, and None is below
    /// them all.
    /// </summary>
    public enum ECardOrder : uint
    {
        None = 0, N = 1, R = 2, SR = 3, SSR = 4, UR = 5,
    }

    public enum ECardStar : uint
    {
        Star0 = 0, Star1 = 1, Star2 = 2, Star3 = 3, Star4 = 4, Star5 = 5, Star6 = 6, Star7 = 7, Star8 = 8,
    }

    /// <summary>
    /// God = 6 has no partner in EffectFive, so a cast to that enum gives a number without a name.
    /// </summary>
    public enum ECardElements : uint
    {
        Ignore = 0, Thd = 1, Air = 2, Water = 3, Fire = 4, Earth = 5, God = 6,
    }

    public enum ECardEquipmentType : uint
    {
        None = 0, Plate = 1, Skin = 2, Cloth = 3,
    }

    public enum ECardProfessional : uint
    {
        None = 0, Tank = 1, Wrrior = 2, Mage = 3, Assists = 4, Ranger = 5,
    }

    public enum ECardOrganization : uint
    {
        None = 0, Org1 = 1, Org2 = 2, Org3 = 3, Org4 = 4,
    }

    /// <summary>
    /// Related moves aren't next to each other: the EffGoBack names are at 1, 14, 17 and 18, and
    /// the EffCharge names at 4, 6, 8, 9 and 16. A range test can't pick out a family, so list its
    /// members.
    /// </summary>
    public enum EMoveType : uint
    {
        None = 0, EffGoBack = 1, EffDrag = 2, EffPosChange = 3, EffCharge = 4, EffPosSwap = 5, EffChargeTarget = 6,
        EffPosChangeBack = 7, EffChargeEnemy = 8, EffChargePoint = 9, EffAdsorbByTime = 10, EffAdsorbBySpeed = 11,
        EffCatchByAttacker = 12, EffCatchByBullet = 13, EffGoBackByTeam = 14, EffPosChangeBorn = 15,
        EffChargeMissle = 16, EffGoBackByFace = 17, EffGoBackByDistance = 18,
    }
}
