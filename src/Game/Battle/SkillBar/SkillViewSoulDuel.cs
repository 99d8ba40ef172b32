using static BattleDef;

/// <summary>
/// The cards of a soul duel: one for the fighter who begins, two and three for the teams that wait. Each of these counts down
/// until it runs in.
/// </summary>
public sealed class SkillViewSoulDuel : SkillViewBase
{
    private const int SeatCount = 6, FirstSeats = 2, SecondSeats = 3, FramesOfSecond = 30;
    private const float CountSeconds = 0.5f, SlideSeconds = 0.8f, CardStep = 46.25f;

    private static readonly float[] GroupPlaces = [47.15f, 121.9f, 150.4f];

    private readonly Dictionary<int, Fighter> seats = [];

    private LumoText? TxtAwaitOne, TxtAwaitTwo;
    private Node? ObjAwaitOne, ObjAwaitTwo;
    private SoulDuelBattle? mBattle;

    protected override string GroupPath => "ui/battle/battleskillprefabsoulduel";

    public override void ReStart()
    {
        mBattle = Manager.Scene?.Battle as SoulDuelBattle;
        base.ReStart();
    }

    protected override void Take(Transform cards)
    {
        mBattle = Manager.Scene?.Battle as SoulDuelBattle;
        base.Take(cards);
    }

    protected override void PlaceFirst()
    {
        base.PlaceFirst();
        CalPos();
    }

    protected override void AddTeamEvent()
    {
        base.AddTeamEvent();
        mBattle?.Hear<int>(EBattleStateView.AwaitBeginRun, OnAwaitBeginRun);
        TimerManager.RemoveTimer(OnTimer);
        TimerManager.AddTimer(CountSeconds, OnTimer, once: false, ignoreScale: false, 0);
    }

    protected override void RemoveAllEvent()
    {
        base.RemoveAllEvent();
        mBattle?.Unhear<int>(EBattleStateView.AwaitBeginRun, OnAwaitBeginRun);
        TimerManager.RemoveTimer(OnTimer);
    }

    protected override void InitUi()
    {
        TxtAwaitOne = SkillGroup.Part<LumoText>("root/1/Desc/txtDesc");
        TxtAwaitTwo = SkillGroup.Part<LumoText>("root/2/Desc/txtDesc");
        ObjAwaitOne = SkillGroup.NodeAt("root/1/Desc/imgEnter");
        ObjAwaitTwo = SkillGroup.NodeAt("root/2/Desc/imgEnter");
        base.InitUi();
        SetPetSkillActive(false);
    }

    /// <summary>Behind the first fighters come the seats of those who wait. Whoever joins later changes none.</summary>
    protected override void RefreshAllFighterDic()
    {
        base.RefreshAllFighterDic();
        seats.Clear();
        var last = 0;
        foreach (var (seat, place) in AllFighterIndex)
        {
            seats[seat] = mTeam!.AllFighters![place];
            last = Math.Max(last, seat);
        }
        Seat(last + 1, Waiting(1), FirstSeats);
        Seat(last + 1 + FirstSeats, Waiting(2), SecondSeats);
    }

    protected override void InitSkill(bool isSkillChange)
    {
        for (var seat = 1; seat <= SeatCount; seat++)
        {
            var skills = PicMasterSkill(seat, out var fighter);
            if (SeatNode(seat - 1) is not { ChildCount: > 0 } at) continue;
            var card = at.Node.GetOrAdd<SkillItem>();
            card.SetData(fighter, skills, seat - 1, isSkillChange, OnClickMasterSkill);
            if (!isSkillChange)
            {
                card.ShowAwaitBg(seat != 1);
                SetSkillGroupOnIndex(seat - 1, fighter is not null);
            }
            if (!AllItem.Contains(card)) AllItem.Add(card);
        }
        HideJointSkill();
    }

    protected override void SetSkillGroupOnIndex(int index, bool active) => SeatNode(index).Show(active);

    protected override List<SkillData>? PicMasterSkill(int index, out Fighter? fighter)
    {
        fighter = seats.GetValueOrDefault(index);
        return MasterSkillsOf(fighter);
    }

    private Fighter[] Waiting(int team) => mTeam?.AwaitFighters.GetValueOrDefault(team) ?? [];

    private Transform? SeatNode(int index) => SkillGroup != null ? SkillGroup.Find($"root/{(index == 0 ? 0 : index <= FirstSeats ? 1 : 2)}/Group/{index}") : null;

    private void Seat(int first, Fighter[] waiting, int count)
    {
        for (var i = 0; i < Math.Min(count, waiting.Length); i++) seats.TryAdd(first + i, waiting[i]);
    }

    /// <summary>The groups make room for each other.</summary>
    private void CalPos()
    {
        int first = CountFighters(2, FirstSeats), second = CountFighters(2 + FirstSeats, SecondSeats);
        Slide(0, -(first + second));
        Slide(1, -second);
        Slide(2, first);
    }

    private int CountFighters(int seat, int seats)
    {
        var count = 0;
        for (var i = 0; i < seats; i++)
        {
            PicMasterSkill(seat + i, out var fighter);
            if (fighter is not null) count++;
        }
        return count;
    }

    private void Slide(int group, int cards)
    {
        if (SkillGroup != null && SkillGroup.Find("root/" + group) is { } moved) moved.TweenLocalMoveX(GroupPlaces[group] + cards * CardStep, SlideSeconds);
    }

    private void OnTimer()
    {
        var next = (mBattle?.AwaitEnterIndex ?? 2) + 1;
        ShowWait(TxtAwaitOne, ObjAwaitOne, 1, next);
        ShowWait(TxtAwaitTwo, ObjAwaitTwo, 2, next);
        if (next > 2) TimerManager.RemoveTimer(OnTimer);
    }

    /// <summary>Only the next team counts; when its last second runs, it is called in.</summary>
    private void ShowWait(LumoText? text, Node? enter, int team, int next)
    {
        var seconds = team == next ? mBattle!.GetAwaitState(team) / FramesOfSecond : 0;
        text.Write(seconds != 0 ? seconds.ToString() : "");
        enter.Show(team == next && seconds == 0);
    }

    private void OnAwaitBeginRun(int team)
    {
        if (team is not (1 or 2)) return;
        var first = team == 1 ? 1 : 1 + FirstSeats;
        for (var i = 0; i < (team == 1 ? FirstSeats : SecondSeats); i++)
        {
            if (SeatNode(first + i) is { } seat) seat.Node.GetOrAdd<SkillItem>().ShowAwaitBg(false);
        }
    }
}
