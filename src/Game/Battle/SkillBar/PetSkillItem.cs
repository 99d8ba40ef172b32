/// <summary>Shows one pet skill and its cool-down. It takes no input: pets cast by themselves, and then fly through the picture.</summary>
public sealed partial class PetSkillItem : Component
{
    public LumoRawImage? m_SkillImg;
    public LumoImage? m_CooldownImg;
    public LumoText? m_CooldownTxt;
    public Node? m_LockObj, m_NoSkillObj, m_DisabledObj, m_SparksObj;

    private SecondsText seconds;

    public SkillData? Data { get; private set; }
    public bool IsLock { get; private set; }
    public bool IsDisabled { get; private set; }

    /// <summary>From 1.</summary>
    public int Index { get; private set; }

    private static BattleManager Manager => BattleManager.Inst;

    public void SetData(SkillData? data, bool isLock, int index)
    {
        (Data, IsLock, Index) = (data, isLock, index);
        InitStates();
        InitSkillEffect();
    }

    public void SetDisabled(bool disabled)
    {
        IsDisabled = disabled;
        m_DisabledObj.Show(disabled);
        UpdateCooldownTime();
    }

    protected override void OnUpdate() => UpdateCooldownTime();

    protected override void OnDestroy() => ClearSkillEffect();

    private void InitStates()
    {
        seconds = new(m_CooldownTxt);
        m_LockObj.Show(IsLock);
        m_NoSkillObj.Show(!IsLock && Data is null);
        m_DisabledObj.Show(IsDisabled);
        m_CooldownImg.Show(false);
        if (m_SkillImg == null) return;
        if (Data?.Cfg is { } cfg) m_SkillImg.LoadImage(cfg.Icon);
        m_SkillImg.Transform.Parent.Show(Data is not null);
    }

    private void UpdateCooldownTime()
    {
        if (Data is not { Cfg: not null } skill) return;
        var left = Math.Max(skill.SkillCD - skill.RunningTime, 0);
        var share = skill.SkillCD > 0 ? left / skill.SkillCD : 0;
        m_CooldownImg.Show(share > 0);
        if (share <= 0) return;
        m_CooldownImg.Fill((float)share);
        seconds.Show(left);
    }
}
