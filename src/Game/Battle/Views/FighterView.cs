/// <summary>Shows a fighter: figure, place and animation.</summary>
public class FighterView : SceneObjectView
{
    /// <summary>One for each figure that it can show; null before the first has come.</summary>
    public List<RoleAnimatorController>? roleControllers;

    public RoleAnimatorController? activeRoleController;

    /// <summary>Its place and facing in the formation.</summary>
    public Vector3 TeamPos, TeamDir;

    /// <summary>0: it follows the fighter. 1: somebody else places it. 2: it follows only the facing.</summary>
    public int IsAnimPos;

    /// <summary>It runs in from behind to join a duel.</summary>
    public bool IsAwaitRunning;

    /// <summary>Points of the figure.</summary>
    public Transform? CamPosTarget, HeadPoint, ChestPoint, TopPoint, HpFollowPoint;

    /// <summary>The figure that the points belong to.</summary>
    public Transform? CurBinder;

    /// <summary>From the figure's root to its point for the bar.</summary>
    public Vector3 OffsetHpPos;

    /// <summary>What a summon plays as soon as its figure has come.</summary>
    public string summonEntranceAni = "";
}
