using static BattleDef;

/// <summary>A list of a side's fighters, with face and hit points.</summary>
public sealed class AttackGroupView : Component
{
    private TeamData? mTeamData;
    private Node? mItem;
    private Transform? Parent;
    private BaseBattle? heard;

    /// <summary>The entry that the next bout shows first.</summary>
    public AttackGroupItem? BindGroupItem { get; set; }

    /// <summary>The entries are there at once, but show only when a bout begins.</summary>
    public void SetData(TeamData data)
    {
        mTeamData = data;
        StopHearing();
        heard = BattleManager.Inst.Scene?.Battle;
        heard?.Hear(EBattleStateView.ActionBegin, ActionBegin);
        foreach (var fighter in data.AllFighters ?? [])
        {
            if (fighter is null || mItem == null) continue;
            var entry = mItem.Clone(Parent);
            entry.Active = true;
            BindGroupItem = entry.Add<AttackGroupItem>();
            BindGroupItem.SetData(fighter);
            entry.Name = fighter.Uid.ToString();
            entry.Active = false;
        }
    }

    public void ActionBegin()
    {
        foreach (var fighter in mTeamData?.AllFighters ?? [])
        {
            if (fighter is null || Parent.Part<AttackGroupItem>(fighter.Uid.ToString()) is not { } entry) continue;
            entry.Show(false);
            BindGroupItem.Show(true);
            BindGroupItem = entry;
        }
    }

    protected override void OnCreate()
    {
        mItem = Transform.NodeAt("Temp");
        Parent = Transform.Find("Vertical");
    }

    protected override void OnDestroy() => StopHearing();

    private void StopHearing() => heard?.Unhear(EBattleStateView.ActionBegin, ActionBegin);
}
