namespace Game.Story;

// The numbers of the clips, shared by all figures, and how long they are on this one.
public sealed partial class RoleAnimatorController
{
    private const string TableName = "AnimationConfig", TableBundle = "configbyte/configbyte_bundle";
    private const int parametersIndex = 0, nameIndex = 1;

    private static readonly PerWorld<Dictionary<string, int>?> clipIndexDic = new();
    private static readonly Dictionary<string, int> NoClips = [];

    private Dictionary<string, float>? animationTime;

    /// <summary>Empty until the table has been read.</summary>
    public static IReadOnlyDictionary<string, int> ClipIndexDic => clipIndexDic.Value ?? NoClips;

    /// <summary>Reads the animation table, once.</summary>
    public static void Init()
    {
        if (clipIndexDic.Value is not null) return;
        var clips = clipIndexDic.Value = [];
        if (QVApplication.Instance is { UsedAssetBundle: false } root) ResourceManager.Instance.LoadText(root.GetConfigPath(TableName), Take);
        else ResourceManager.Instance.LoadABText(TableBundle, TableName, Take);

        void Take(TextFile? file, ResRef? reference)
        {
            if (file != null) Read(file.Text, clips);
            reference?.Release();
        }
    }

    /// <summary>Of this model's clip, in seconds; 0 when it has none of that name.</summary>
    public float GetAniTime(string aniName) => animationTime is not null && animationTime.TryGetValue(aniName, out var length) ? length : 0;

    public bool isHaveAni(string aniName)
    {
        if (animationTime is not null) return animationTime.ContainsKey(aniName);
        GameConsole.Warning("RoleAnimatorController--> animationTime 未初始化", this);
        return false;
    }

    /// <summary>Looks for the model's animator again, after the model has changed.</summary>
    public void UpdateAnimator()
    {
        animator = FindAnimator();
        if (animator == null) GameConsole.Warning("该角色无Animator  name=" + Node.Name, this);
        else InitAnimationTime(animator);
    }

    private static void Read(string text, Dictionary<string, int> clips)
    {
        foreach (var line in text.Replace("\r", "").Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var cells = line.Split('\t');
            if (cells.Length > nameIndex && int.TryParse(cells[parametersIndex], out var index) && clips.TryAdd(cells[nameIndex], index)) continue;
            GameConsole.Error($"{TableName}: '{line}' is no clip, or one that is there already");
        }
    }

    /// <summary>The model's own; of several below it, the one right below.</summary>
    private Animator? FindAnimator()
    {
        if (Node.Get<Animator>() is { } own) return own;
        var below = Node.GetAll<Animator>(Reach.Below);
        return below.Length == 1 ? below[0] : Array.Find(below, found => found.Transform.Parent == Transform);
    }

    private void InitAnimationTime(Animator from)
    {
        animationTime = [];
        if (from.Controller is not { } controller || controller == null)
        {
            GameConsole.Warning("InitAnimationTime>>>>>>>>>>>>>animator.controller异常", this);
            return;
        }
        foreach (var clip in controller.Clips)
            if (clip != null) animationTime.TryAdd(clip.Name, clip.Length);
    }
}
