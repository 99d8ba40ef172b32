// Automatic or manual, each by itself; the battle gets it as a command. The last choice is kept, and the next fight begins with it for all.
public sealed partial class JointSkillItem
{
    private const string PreferenceKey = "IsAutoJointSkill_";
    private const int ServerAutoText = 20, AutoJointFeature = 41;

    private bool isAutoJointSkill;

    public bool IsAutoJointSkill => isAutoJointSkill;

    private static string Preference => PreferenceKey + Manager.uid;

    private static bool IsChoiceFree => Manager.appointAutoSkillType == BattleManager.EAppointAutoSkillType.None;

    public void SetIsAutoJointSKill(bool flag, bool SetCmd)
    {
        if (GhostSkill is null) return;
        isAutoJointSkill = flag;
        if (Manager.IsRecord) return;
        Bar?.OnAutoBattleChange();
        if (IsChoiceFree) Preferences.Set(Preference, flag ? 1 : 0);
        if (SetCmd) SetAutoGhostSkill();
    }

    public void OnAutoBattleChange() => NormalState.Show(!isAutoJointSkill);

    private void TakeStoredSwitch()
    {
        if (Manager.IsRecord || GhostSkill is null || !Manager.isAutoJointSkillOpen) return;
        if (Manager.isForceAutoJointSkill) isAutoJointSkill = true;
        else if (IsChoiceFree) SetIsAutoJointSKill(Preferences.GetInt(Preference) != 0, true);
    }

    private void SetAutoGhostSkill()
    {
        if (Manager.GetBattleType() == (int)BattleManager.BattleType.TestRecord || TeamVirtualFighter is not { } caster) return;
        Manager.Scene?.Cmd.PushCmd(new SetAutoGhostSkillCmd { TeamType = caster.TeamType, GhostIndex = index - 1, IsAuto = isAutoJointSkill ? 1 : 2 }, 1, true);
    }

    /// <summary>Also told when the battle itself has switched.</summary>
    private void OnAutoGhostSkillStateUpdate(AutoGhostSkillSwitch change)
    {
        var (side, slot) = change;
        if (side != TeamVirtualFighter?.TeamType || slot + 1 != index) return;
        if (heard?.GetAutoGhostSkillDatas(side) is not { } slots || slot >= slots.Count) return;
        isAutoJointSkill = slots[(int)slot].isAuto;
        Bar?.OnAutoBattleChange();
        SetReleaseMode();
    }

    private void OnClickSkill()
    {
        if (!Manager.isAutoJointSkillOpen)
        {
            using var notice = LuaManager.Instance.CreateNewTable();
            notice.Set("sid", AutoJointFeature);
            BattleManager.CallLuaShowFunctionOpenTips?.Invoke(notice);
        }
        else if (Manager.isServerAutoBattle) Manager.ShowLuaAllTips(GameUtility.GetLanguageString(ServerAutoText));
        else
        {
            SetIsAutoJointSKill(!isAutoJointSkill, true);
            SetReleaseMode();
        }
    }

    /// <summary>A short drag may end on the button: that is no tap.</summary>
    private void OnClickHandle()
    {
        if (skillDrag is not { IsTouching: true }) OnClickSkill();
    }
}
