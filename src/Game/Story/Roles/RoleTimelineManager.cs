namespace Game.Story.Roles;

/// <summary>Lets a role idle, and now and then do something special.</summary>
[Requires(typeof(Director))]
public sealed class RoleTimelineManager : Component
{
    public int index;

    /// <summary>The special one comes after so many ends.</summary>
    public int RandomPlaySpecial = 3;
    public bool isRandomSpecial = true;

    private Director pd = null!;
    private Sequence[] idlearr = [], sparr = [], showArr = [];
    private bool isChanging;

    public void Play()
    {
        if (showArr.Length > 0) Play(showArr[0]);
    }

    public void SetIsRandomSpecial(bool flag) => isRandomSpecial = flag;

    protected override void OnCreate()
    {
        pd = Node.Get<Director>()!;
        if (Node.Get<RoleTimeline>() is { } sequences) (idlearr, sparr, showArr) = (sequences.idelArr, sequences.specialArr, sequences.showArr);
    }

    protected override void OnEnable() => pd.Stopped += OnStopped;

    protected override void OnDisable()
    {
        pd.Stopped -= OnStopped;
        if (showArr.Length > 0) pd.Sequence = showArr[0];
        pd.Time = 0;
    }

    private void OnStopped(Director director)
    {
        if (!isRandomSpecial || isChanging) return;
        if (++index != RandomPlaySpecial)
        {
            if (idlearr.Length > 0) Play(idlearr[0]);
            return;
        }
        if (sparr.Length > 0) Play(sparr[Draw(0, sparr.Length)]);
        index = 0;
        RandomPlaySpecial = Draw(2, 5);
        GameConsole.Info("RandomPlaySpecial " + RandomPlaySpecial, this);
    }

    private void Play(Sequence sequence)
    {
        // the one that gives way is not over
        isChanging = true;
        pd.Sequence = sequence;
        isChanging = false;
        pd.Time = 0;
        pd.Play();
    }

    private static int Draw(int from, int to)
    {
        SharedRandom.Seed((int)DateTime.Now.Ticks);
        return SharedRandom.Next(from, to);
    }
}
