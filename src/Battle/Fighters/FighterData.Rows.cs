using static BattleDef;

public sealed partial class FighterData
{
    private const double DefaultSize = 1.5;

    private long mSid;
    private long mRealSid = -1;

    /// <summary>None for a side's own fighter.</summary>
    public monster_cfg? Cfg { get; set; }

    public monster_base_cfg? BaseCfg { get; set; }

    /// <summary>The fighter's kind. A new one loads its rows.</summary>
    public long Sid
    {
        get => mSid;
        set
        {
            if (mSid == value) return;
            mSid = value;
            Cfg = ConfigManager.Instance.GetConfigFromDic<monster_cfg>(value);
            BaseCfg = null;
            InitCfg();
        }
    }

    /// <summary>What identifies the character: the card, or for a summon the row that summoned it.</summary>
    public long RealSid
    {
        get
        {
            if (mRealSid == -1) mRealSid = (BindTarget is { Summoner: not null, SummonCfg: { } summon } ? summon.id : Cfg?.CardID) ?? -1;
            return mRealSid;
        }
    }

    public double Size { get; private set; } = DefaultSize;

    public double GlobalScale { get; private set; } = 1;

    public QVVector3d PointChest { get; private set; }

    /// <summary>MP for each percent of the hit points that the fighter loses.</summary>
    public double OnDamageMPAdd { get; set; }

    /// <summary>MP for each fighter that it kills.</summary>
    public long OnKillMPAdd { get; set; }

    public long MaxMp { get; set; }

    public ECardElements Elements { get; private set; }

    public ECardProfessional Professional { get; private set; }

    public ECardEquipmentType EquipmentType { get; private set; }

    public void InitCfg()
    {
        if (Cfg == null) return;

        BaseCfg ??= BattleUtils.GetRow<monster_base_cfg>(Cfg.MonsterID);
        var scale = BaseCfg.GlobalScale * LongToFloat;
        Size = BattleScene.Fixed(scale * BaseCfg.Size);
        GlobalScale = BattleScene.Fixed(scale);
        if (BaseCfg.PointChest is [var x, var y, var z, ..])
        {
            var chest = new QVVector3d(x, y, z) * scale;
            PointChest = BattleScene.FixPos(ref chest);
        }
        OnDamageMPAdd = QVUtils.ToDouble(Define(DefineCfg.OnDamageSPAdd));
        OnKillMPAdd = BattleScene.Round(QVUtils.ToDouble(Define(DefineCfg.OnKillSPAdd)));
        MaxMp = QVUtils.ToLong(Define(DefineCfg.MaxMp));
        var card = BattleUtils.GetRow<card_cfg>(Cfg.CardID);
        Elements = card.Elements;
        Professional = card.Professional;
        EquipmentType = card.EquipmentType;
    }

    private static string Define(DefineCfg row) => BattleUtils.GetRow<battle_define_cfg>((long)row).Value;
}
