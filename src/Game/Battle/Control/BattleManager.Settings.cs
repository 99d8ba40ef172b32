// What the scripts and the player have chosen for this battle.
public sealed partial class BattleManager
{
    private const long SpeedRow = 28;
    private const string AutoKey = "IsAutoBattle", HideFloatKey = "HideFloat_", SpeedKey = "RunSpeed";

    /// <summary>The player's role: each one keeps its own settings.</summary>
    public long uid;

    /// <summary>Stands at the top of the screen; empty for none.</summary>
    public string TopDescribe = "";

    /// <summary>The damage to beat; 0 when there is no record.</summary>
    public long RecordDamage;

    /// <summary>Speed levels beyond the first two.</summary>
    public int ExSpeedIndex;

    public bool PauseBtn1Enabled = true, PauseBtn2Enabled = true, PauseBtn3Enabled = true;

    /// <summary>False only for the defender of a battle between players.</summary>
    public bool IsObserverLeft = true;

    /// <summary>The interface has turned camera and stage for a player on the right.</summary>
    public bool HasTurnCamera;

    public bool IsLoadScne;
    public bool IsCreatePlayer;
    public bool isServerAutoBattle;
    public bool isAutoJointSkillOpen;
    public bool isForceAutoJointSkill;
    public EAppointAutoSkillType appointAutoSkillType;

    private BattleType _battleType = BattleType.NormalBattle;
    private float[]? _Speed;
    private bool _HideFloat, isAutoBattle;
    private float runSpeed;

    /// <summary>The levels of the speed button.</summary>
    public float[] Speeds => _Speed ??= QVUtils.ToFloatArray(ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(SpeedRow)?.Value ?? "1", '|');

    /// <summary>The last fight is shown again.</summary>
    public bool IsRecord { get; set; }

    /// <summary>The battle's interface takes no clicks.</summary>
    public bool DisableClick { get; set; }

    /// <summary>No numbers float over the fighters. What is chosen during a replay holds only for it.</summary>
    public bool HideFloat
    {
        get => _HideFloat;
        set
        {
            _HideFloat = value;
            if (!IsRecord) Preferences.Set(HideFloatKey + uid, value ? 1 : 0);
        }
    }

    public float RunSpeed
    {
        get => runSpeed;
        set
        {
            runSpeed = value;
            if (!IsRecord) Preferences.Set(SpeedKey + uid, value);
        }
    }

    /// <summary>An imposed mode and a replay leave the player's own choice alone.</summary>
    public bool IsAutoBattle
    {
        get => isAutoBattle;
        set
        {
            isAutoBattle = value;
            TellAutoBattle();
            if (!IsRecord && !isServerAutoBattle && appointAutoSkillType == EAppointAutoSkillType.None) Preferences.Set(AutoKey + uid, value ? 1 : 0);
        }
    }

    private static bool IsSet(string key) => Preferences.GetInt(key) != 0;

    private void TellAutoBattle()
    {
        if (View != null && View.SkillView != null) View.SkillView.OnAutoBattleChange();
    }
}
