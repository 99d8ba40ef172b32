using static BattleDef;

/// <summary>One skill of a boss: its picture, the seconds until it is ready, and for the greatest one the boss's energy.</summary>
public sealed class BossSkillItem : Component
{
    private const double LongestCoolDown = 998;

    private Fighter? bindSceneObject;
    private SkillData? skill;
    private LumoImage? BG, MpIcon;
    private LumoRawImage? Icon;
    private Node? CDobj, MpBG;
    private SecondsText CdTime;
    private bool isInit;
    private long CSid;

    public void SetData(Fighter? f, SkillData? s, long id)
    {
        Init();
        if (f is not null)
        {
            bindSceneObject?.Unhear(ESceneObjectViewEvent.Prop, OnPropChange);
            bindSceneObject = f;
            f.Hear(ESceneObjectViewEvent.Prop, OnPropChange);
            OnPropChange();
        }
        if (s is not null)
        {
            skill = s;
            CDobj.Show(false);
            ShowKind(s.Cfg);
        }
        CSid = id;
        if (Icon != null && ConfigManager.Instance.GetConfigFromDic<card_skills_cfg>(id) is { } row) Icon.LoadImage(row.icon);
    }

    protected override void OnUpdate()
    {
        if (skill is not { SkillCD: <= LongestCoolDown }) return;
        var isReady = skill.RunningTime > skill.SkillCD;
        CDobj.Show(!isReady);
        if (!isReady) CdTime.Show(skill.SkillCD - skill.RunningTime);
    }

    protected override void OnDestroy()
    {
        bindSceneObject?.Unhear(ESceneObjectViewEvent.Prop, OnPropChange);
        (bindSceneObject, skill) = (null, null);
    }

    private void Init()
    {
        if (isInit) return;
        isInit = true;
        BG = Transform.Part<LumoImage>("BG");
        Icon = Transform.Part<LumoRawImage>("Icon");
        CDobj = Transform.NodeAt("CD");
        CdTime = new(Transform.Part<LumoText>("CD/value"));
        MpBG = Transform.NodeAt("MpBG");
        MpIcon = Transform.Part<LumoImage>("MpBG/MasterSkillValue");
        MpBG.Show(false);
        CDobj.Show(false);
        if (Transform.Part<LumoButton>("Btn") is { } button) button.Clicked.Add(OnClick);
    }

    private void ShowKind(battle_skill_cfg? cfg)
    {
        var isMaster = cfg?.SkillPos == ESkillType.MasterSkill;
        var isActive = !isMaster && cfg?.ReleaseMode is ESkillType3.Queue1 or ESkillType3.Queue2;
        if (BG != null) BG.SpriteName = isActive ? "ui-zd-bar-zhudong" : "ui-zd-bar-beidong";
        MpBG.Show(isMaster);
    }

    private void OnPropChange()
    {
        if (bindSceneObject is { } boss) MpIcon.Fill((float)boss.Mp / boss.MaxMp);
    }

    private void OnClick() => GameUtility.CallLuaSkillTips?.Invoke(CSid);
}
