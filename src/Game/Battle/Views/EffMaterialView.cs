/// <summary>Changes the materials of the fighter's figures for as long as the effect lasts.</summary>
public abstract class EffMaterialView(BaseEffectViewDef kind, float visibleIndensity, float red, float green, float blue, bool isStill) : EffFighterView
{
    private long uid;

    protected override void Begin(FighterView view, Fighter fighter)
    {
        uid = fighter.Uid;
        if (!IsTimed || BattleManager.Inst.BattleCommonEff is not { } materials) return;
        materials.StartEffect(id, kind, view.Loaded, uid, 0, visibleIndensity, red, green, blue);
        if (view.TransLoaded != null) materials.StartEffect(id, kind, view.TransLoaded, uid, 1, visibleIndensity, red, green, blue);
        if (isStill) view.PauseAnim();
    }

    protected override void End(FighterView view)
    {
        if (BattleManager.IsBattleRun && BattleManager.Inst.BattleCommonEff is { } materials)
        {
            materials.RemoveEffect(id, view.Loaded, uid, 0);
            if (view.TransLoaded != null) materials.RemoveEffect(id, view.TransLoaded, uid, 1);
        }
        if (isStill) view.ResumeAnim();
    }
}
