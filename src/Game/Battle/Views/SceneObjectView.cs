/// <summary>Shows one object of the battle world.</summary>
public class SceneObjectView : Component
{
    /// <summary>Carries the facing, and below it the figure.</summary>
    public Transform? RotateRoot;

    public Transform? EffectsRoot;

    /// <summary>The figure, once it is there.</summary>
    public Node? Loaded;

    /// <summary>The transformed figure, if there is one.</summary>
    public Node? TransLoaded;

    /// <summary>Null once the view has let go of it.</summary>
    public Fighter? BindBattleTarget { get; set; }

    public Vector3 Pos
    {
        get => Transform.LocalPosition;
        set => Transform.LocalPosition = value;
    }

    public virtual float SpeedAnim { get; set; }

    public virtual Transform? Find(string name, Transform? trans = null) => null;

    public virtual void PlayAnim(string anim) { }

    public virtual void RefreshPauseView() { }

    /// <summary>Shows a summon's coming or going.</summary>
    public void OnSummonInOutShowView(long[]? viewCfgs) { }
}
