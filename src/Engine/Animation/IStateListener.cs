namespace Engine.Animation;

/// <summary>A data asset on a controller's state.</summary>
public interface IStateListener
{
    /// <summary>The animator no longer shows the state that carries this.</summary>
    void StateLeft(Animator animator, int layer);
}
