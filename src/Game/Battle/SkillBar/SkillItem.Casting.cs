// The card's own moves and glows, and the richer ones while the hero is strengthened.
public sealed partial class SkillItem
{
    private const long SkillUpRow = 17;

    private readonly string defineArg = ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(SkillUpRow)?.Value ?? "";

    private Node? CurEff, UseSkill, loopEff;
    private Node?[] cardEffects = [];
    private bool SkillUpEffActive, SkillUpEff, UseSkillUpEff;

    /// <summary>Rises with a move of its own, unless it is up or moves already.</summary>
    public void PlayCardUpAni()
    {
        if (isCardUp || routine is { IsDone: false }) return;
        isCardUp = true;
        Play(Active, cardUpAniTime, PlayCardLoopAni);
    }

    private void BindAnimation(Transform card)
    {
        animator = card.Node.Get<Animator>();
        if (animator == null) return;
        animator.Enabled = false;
        aniTime = GameUtility.GetAnimationClipLength(animator, Release);
        cardUpAniTime = GameUtility.GetAnimationClipLength(animator, Active);
    }

    private void CreateEffect(Transform card)
    {
        CurEff = loopEff = card.NodeAt("ef_card_loop");
        UseSkill = card.NodeAt("Content/UseSkill");
        cardEffects = [loopEff, card.NodeAt("Content/ef_card_active"), card.NodeAt("Content/ef_card_release"), card.NodeAt("Content/ef_card_bao")];
        foreach (var effect in cardEffects)
        {
            if (effect == null) continue;
            ChangeMaterials(effect);
            effect.GetOrAdd<UIParticleOrderChange>();
        }
    }

    /// <summary>Cards stay bright while the battle is dimmed.</summary>
    private static void ChangeMaterials(Node effect) => CommonEffect.Instance.SetEffectBright(effect, true);

    private void PlaySkillEff()
    {
        if (UseSkillEff == null || !Node.ActiveInScene) return;
        UseSkillEff.Active = false;
        UseSkillEff.Transform.LocalScale = Vector3.One;
        UseSkillEff.Active = true;
        StopRoutine(useSkillRoutine);
        useSkillRoutine = GameUtility.DelayRun(this, useSkillEffAniTime, () => UseSkillEff.Show(false));
    }

    private void PlaySkillAni() => Play(Release, aniTime, OnCdClear);

    private void PlayCardLoopAni()
    {
        StopRoutine(routine);
        routine = null;
        if (animator != null)
        {
            animator.Enabled = true;
            animator.Play(Loop, time: 0);
        }
        OnCdClear();
    }

    /// <summary>The animator only runs while it has something to play.</summary>
    private void Play(string clip, float seconds, CallBack then)
    {
        StopRoutine(routine);
        routine = null;
        if (!Node.ActiveInScene || animator == null) return;
        animator.Enabled = true;
        animator.Play(clip, time: 0);
        routine = GameUtility.DelayRun(this, seconds, () =>
        {
            routine = null;
            if (animator != null) animator.Enabled = false;
            then();
        });
    }

    private void OnEffectBegin(BaseEffect effect)
    {
        if (!string.IsNullOrEmpty(effect.ButtonState))
        {
            RefreshForce();
            OnCdClear();
        }
        if (!SkillUpEffActive && FindSkillUp(effect) is var (loop, cast)) BeginSkillUp(loop, cast);
    }

    private void OnEffectEnd(BaseEffect effect)
    {
        if (IsForce)
        {
            RefreshForce();
            OnCdClear();
        }
        if (SkillUpEffActive && FindSkillUp(effect) is not null) EndSkillUp();
    }

    /// <summary>The rows of the two effects that strengthen the card while this one lasts.</summary>
    private (int Loop, int Cast)? FindSkillUp(BaseEffect effect)
    {
        if (defineArg == "") return null;
        var parts = defineArg.Split('#');
        for (var i = 0; i + 2 < parts.Length; i += 3)
        {
            if (parts[i] == effect.Sid.ToString()) return (QVUtils.ToInt(parts[i + 1]), QVUtils.ToInt(parts[i + 2]));
        }
        return null;
    }

    private void BeginSkillUp(int loop, int cast)
    {
        SkillUpEffActive = true;
        SpawnSkillUp(loop, UseSkill != null ? UseSkill.Transform : null, glow =>
        {
            SkillUpEff = true;
            CurEff.Show(false);
            CurEff = glow;
            OnCdClear();
        });
        SpawnSkillUp(cast, rootCard != null ? rootCard.Find("Content/UseSkillEff") : null, glow =>
        {
            UseSkillUpEff = true;
            UseSkillEff.Show(false);
            UseSkillEff = glow;
            glow.Active = false;
        });
    }

    private void SpawnSkillUp(int row, Transform? parent, Action<Node> arrived)
    {
        if (parent == null || ConfigManager.Instance.GetConfigFromDic<fight_effect_cfg>(row) is not { Path: { Length: > 0 } path }) return;
        FPoolManager.Instance.LoadObjectFromPool(path, parent, (_, effect) =>
        {
            if (effect == null) return;
            if (this == null || !SkillUpEffActive)
            {
                FPoolManager.Instance.PutInPool(effect, Def.Pool_Battle_Usually);
                return;
            }
            ChangeMaterials(effect.Node);
            effect.Centre();
            arrived(effect.Node);
        }, Def.Pool_Battle_Usually);
    }

    private void EndSkillUp()
    {
        SkillUpEffActive = false;
        if (SkillUpEff)
        {
            PutBack(CurEff);
            CurEff = DeSkillEff != null ? DeSkillEff : loopEff;
        }
        if (UseSkillUpEff)
        {
            PutBack(UseSkillEff);
            UseSkillEff = DeUseSkillEff;
        }
        SkillUpEff = UseSkillUpEff = false;
        OnCdClear();
    }

    private void DropEffects()
    {
        foreach (var effect in cardEffects) effect.Show(false);
        if (SkillUpEffActive) EndSkillUp();
        PutBack(DeSkillEff);
        PutBack(DeUseSkillEff);
        DropExtra();
        (CurEff, UseSkillEff, DeSkillEff, DeUseSkillEff) = (null, null, null, null);
    }

    private static void PutBack(Node? effect)
    {
        if (effect == null || FPoolManager.Instance is not { } pools) return;
        effect.Active = false;
        pools.PutInPool(effect, Def.Pool_Battle_Usually);
    }
}
