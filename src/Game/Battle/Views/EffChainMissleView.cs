/// <summary>Draws a chain from its caster to the first fighter hit, and on from each to the next.</summary>
public sealed class EffChainMissleView : EffLineView
{
    private long PenetrationNum;
    private int count;

    public override void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        bDelaying = EffectMissleView.IsWaiting(battleTarget);
        PenetrationNum = battleTarget is EffMissle { Cfg: { } missile } ? missile.PenetrationNum : 0;
        count = 0;
        base.SetData(battleTarget, viewTarget, cfg);
    }

    public override void OnLoadResComplete(Node? obj)
    {
        if (IsGone)
        {
            PutInPool();
            Return(obj);
            return;
        }
        if (obj == null) return;
        count++;
        if (count < PenetrationNum)
        {
            LoadChainObjs.Add(obj);
            return;
        }
        base.OnLoadResComplete(obj);
        obj.Active = false;
        foreach (var link in LoadChainObjs) link.Active = false;
        Draw();
    }

    protected override void Begin(base_effect_view_cfg row, string path)
    {
        if (row.EffNodeSelf.Length > 0 && fighterView is { } view)
        {
            ParentNodeOff = view.Find(row.EffNodeSelf);
            Anchor(view, ParentNodeOff);
            Transform.LocalScale = Vector3.One;
        }
        for (var i = 0; i < PenetrationNum; i++) Load(path);
    }

    protected override void OnUpdate() => Draw();

    private void Draw()
    {
        if (IsGone || count < PenetrationNum || BattleTargetEffect is not EffMissleChain chain || BaseCfg is not { } row) return;
        if (bDelaying)
        {
            if (chain.GetRealTime() < chain.BeginTime) return;
            bDelaying = false;
            if (row.Sound > 0) BattleManager.Inst.PlayLuaSound(row.Sound, SoundSpeed);
        }
        StayAtStart(fighterView);
        for (var i = 0; i < chain.ChainHitList.Count; i++)
        {
            var link = i == 0 ? LoadObj : i <= LoadChainObjs.Count ? LoadChainObjs[i - 1] : null;
            if (link == null || BattleManager.Inst.GetSceneObject(chain.ChainHitList[i].Uid) is not { } hit || hit == null) continue;
            var start = i == 0 ? ParentNodeOff : EffNodeEnemy;
            EffNodeEnemy = hit.Find(row.EffNodeEnemy);
            if (start == null || EffNodeEnemy == null) continue;
            link.Active = true;
            link.Transform.Position = start.Position;
            Stretch(link.Transform, EffNodeEnemy.Position);
        }
    }
}
