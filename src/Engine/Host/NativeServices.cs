using Engine.Audio;
using Engine.Video;

namespace Engine.Host;

/// <summary>What the machine gives. Whatever is missing is replaced by a stand-in that only keeps time.</summary>
public sealed record NativeServices(
    IAudioDevice? Audio = null,
    IVideoDevice? Video = null,
    ICodePatcher? Patcher = null,
    IHostActivity? Host = null);
