namespace Game.Story.Sequences;

/// <summary>Things that are there for a while; see <see cref="ParticleControlPlayableAsset"/>.</summary>
public sealed class ParticleControlTrack : SequenceTrack;
