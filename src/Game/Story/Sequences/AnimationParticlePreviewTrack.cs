namespace Game.Story.Sequences;

/// <summary>For authors only; see <see cref="AnimationParticlePreviewAsset"/>.</summary>
public sealed class AnimationParticlePreviewTrack : SequenceTrack;
