public sealed partial class BattleScene
{
    /// <summary>What may become of an effect without any other event.</summary>
    public enum EffectFate
    {
        Refused,
        Returned,
        /// <summary>A guardian has taken it.</summary>
        Taken,
        Shared,
        Retimed,
        Dispelled,
    }

    /// <summary>For whoever watches the battle.</summary>
    public event Action<EffectFate, BaseEffect>? EffectTold;

    /// <summary>The same: a frame of somebody's skill happens.</summary>
    public event Action<SceneObject, TriggerData>? FrameTold;

    internal void Tell(EffectFate fate, BaseEffect effect) => EffectTold?.Invoke(fate, effect);

    internal void Tell(SceneObject caster, TriggerData frame) => FrameTold?.Invoke(caster, frame);
}
