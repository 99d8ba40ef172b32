using System.Collections;
using static BattleDef;

/// <summary>A damage panel that also shows the boss's guard, and counts up to see whether the old record falls.</summary>
public abstract class RecordBossPanel : BossDamagePanel
{
    private const string TotalLabel = "ui_zd_boss_zongshanghai_txt", RecordLabel = "ui_zd_boss_xinjilu_txt";
    private const float StepSeconds = 0.1f;
    private const int Steps = 8;

    private LumoImage? SliderGuard, ImgDes;
    private LumoText? TxtRecord;
    private long RecordDmg, LastDmgOut;
    private bool isNewRecord;
    private Routine? mRoutine;

    /// <summary>What the side has dealt in this battle.</summary>
    protected long CurTotalDmgOut { get; set; }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        StopCounting();
    }

    protected override void BindParts()
    {
        base.BindParts();
        SliderGuard = Transform.Part<LumoImage>("DmgBar/SliderGuard");
        ImgDes = Transform.Part<LumoImage>("DmgBar/RecordContent/imgDes");
        TxtRecord = Transform.Part<LumoText>("DmgBar/RecordContent/txtRecord");
    }

    protected override void Forget()
    {
        base.Forget();
        CurTotalDmgOut = 0;
    }

    protected override void InitCard()
    {
        ShowRecord(CurTotalDmgOut);
        LastDmgOut = 0;
        if (ImgDes != null) ImgDes.SpriteName = TotalLabel;
        RecordDmg = Manager.RecordDamage;
        isNewRecord = RecordDmg == 0;
        StopCounting();
        TimerManager.AddTimer(1, OnTimer, once: false, ignoreScale: false, 0);
        if (SliderGuard != null) Tweens.Kill(SliderGuard);
        SliderGuard.Fill(0);
    }

    protected override void Hear()
    {
        base.Hear();
        heard.Add(Manager.Scene, EBattleStateView.EndFight, OnEndFight);
        heard.Add<PropChange>(BindSceneObject, ESceneObjectViewEvent.Prop, OnPropChange);
    }

    protected void Record(long damage)
    {
        LastDmgOut = CurTotalDmgOut;
        CurTotalDmgOut += damage;
    }

    private void OnPropChange(PropChange change)
    {
        if (change.Prop is not (EFightProp.EffGuardDmg or EFightProp.EffGuardTotal) || BindSceneObject?.Data is not { } data) return;
        Glide(SliderGuard, Share(Math.Max(data[EFightProp.EffGuardTotal] - data[EFightProp.EffGuardDmg], 0), totalLimitDmg));
    }

    private void OnEndFight()
    {
        StopCounting();
        CountTo(CurTotalDmgOut);
    }

    private void OnTimer()
    {
        StopRoutine(mRoutine);
        LastDmgOut = CurTotalDmgOut;
        if (Node.ActiveInScene) mRoutine = StartRoutine(ShowRecordTxt());
    }

    private void StopCounting()
    {
        TimerManager.RemoveTimer(OnTimer);
        StopRoutine(mRoutine);
        mRoutine = null;
    }

    /// <summary>Blows that fall meanwhile are counted in.</summary>
    private IEnumerator ShowRecordTxt()
    {
        for (var step = 1; step <= Steps; step++)
        {
            var way = CurTotalDmgOut - LastDmgOut;
            CountTo(LastDmgOut + way / Steps * step + (way % Steps * step + Steps - 1) / Steps);
            yield return Wait.Seconds(StepSeconds);
        }
        CountTo(CurTotalDmgOut);
    }

    private void CountTo(long damage)
    {
        ShowRecord(damage);
        if (isNewRecord || damage <= RecordDmg) return;
        isNewRecord = true;
        if (ImgDes != null) ImgDes.SpriteName = RecordLabel;
    }

    private void ShowRecord(long damage) => TxtRecord.Write(Manager.NumberToUnitWord(damage));
}
