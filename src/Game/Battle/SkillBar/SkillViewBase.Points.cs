using static BattleDef;

// Skill points: a digit and two flames for whole marks, a dial and a bar for the way to the next one.
public abstract partial class SkillViewBase
{
    private const float DialStart = 0.75f, DialLength = 0.25f, LightTurn = -352;

    private static readonly string[] Digits = ["ui_zd_hjj_shuzhi0", "ui_zd_hjj_shuzhi1", "ui_zd_hjj_shuzhi2", "ui_zd_hjj_shuzhi3"];

    private double sp;

    /// <summary>Seconds since the side last gained a point by waiting.</summary>
    private double IdleTime;

    private LumoImage? CostSp1, CostSpImage, SpBarImage;
    private Node? Fire1, Fire2;

    /// <summary>Follows the edge of the dial; the template may bring one along.</summary>
    public Transform? SpLight;

    public double Sp
    {
        get => sp;
        set
        {
            sp = value;
            var marks = (int)(value / AveSp);
            if (CostSp1 != null) CostSp1.SpriteName = GetSpSpriteName(marks);
            if (marks < 0) return;
            Fire1.Show(marks >= 1);
            Fire2.Show(marks >= 2);
        }
    }

    public string GetSpSpriteName(int sp) => sp switch
    {
        0 => Digits[0],
        2 => Digits[2],
        >= 3 and <= 8 => Digits[3],
        _ => Digits[1],
    };

    public string GetMpSpriteName(int mp) => "ui_Battle_img_txt_006_" + (mp is >= 0 and <= 8 ? mp : 9);

    protected virtual void ChangeSp(SpChange change)
    {
        if (mTeam is not { } team || change.Change == 0 && sp == team.Sp) return;
        Sp = team.Sp;
        foreach (var button in JointSkills) button.SetSp((int)sp);
        if (change.UpdateTime) IdleTime = 0;
    }

    private void BindSp(Transform? group)
    {
        CostSp1 = group.Part<LumoImage>("CostCount");
        CostSpImage = group.Part<LumoImage>("CostImage");
        Fire1 = group.NodeAt("BG/fire1");
        Fire2 = group.NodeAt("BG/fire2");
        SpBarImage = group != null && group.Find("BG/BG3") is { } bar ? FirstChild(FirstChild(FirstChild(bar)))?.Node.Get<LumoImage>() : null;
    }

    private static Transform? FirstChild(Transform? parent) => parent is { ChildCount: > 0 } ? parent.Child(0) : null;

    private void ShowProgress()
    {
        if (!BattleManager.IsBattleRun || CostSpImage == null || mTeam is not { } team) return;
        if (Manager.Scene is not { Battle: { BattleOver: false } battle } || battle.IsInStillFrame()) return;
        if (sp >= team.MaxSp) ShowDial(1, 1);
        else if (team.mSpResumeTime > 0)
        {
            var progress = IdleTime / team.mSpResumeTime / AveSp + sp % AveSp / AveSp;
            ShowDial((float)(DialStart + DialLength * progress), (float)progress);
        }
        if (!Manager.Pause && battle.IsRunnig) IdleTime += FrameDelta * Clock.Scale;
    }

    private void ShowDial(float dial, float bar)
    {
        CostSpImage.Fill(dial);
        SpBarImage.Fill(bar);
        if (SpLight == null || dial is 1 or DialStart) return;
        SpLight.Show(true);
        SpLight.LocalEuler = new(0, 0, (dial - DialStart) * LightTurn);
    }
}
