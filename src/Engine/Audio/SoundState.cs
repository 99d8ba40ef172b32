/*
 * Names the stages that Sound.State derives from its decoding task.
 */
namespace Engine.Audio;

public enum SoundState { Unloaded = 0, Loading = 1, Loaded = 2, Failed = 3 }
