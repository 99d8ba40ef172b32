/// <summary>Sounds and music by the ids of the sound table.</summary>
public class GameAudioManager : ModelBase
{
    /// <summary>The scripts' own player.</summary>
    public static CallBack<long>? CallLuaCSPlayAudioByAudioCfgID;

    private AudioManager? mAudioManager;

    private AudioManager? Player => mAudioManager == null ? null : mAudioManager;

    public static GameAudioManager? Inst => SingleManager.Instance.GetInstance<GameAudioManager>();

    public void Init() => mAudioManager = AudioManager.Instance;

    public void PlaySoundWithConfigID(long _ID)
    {
        if (PathOf(_ID) is { } path) Player?.PlaySound(path);
    }

    public void PlayBGMusicWithConfigID(long _ID)
    {
        if (PathOf(_ID) is { } path) Player?.PlayMusic(path);
    }

    public void JustLoadBGMusicWithConfigID(long _ID)
    {
        if (PathOf(_ID) is { } path) Player?.JustLoadMusic(path);
    }

    public void PlaySound(string path, CallBack<Sound>? callBack, float volumeAdj) => Player?.PlaySound(path, callBack, volumeAdj);

    public void StopMusic() => Player?.StopMusic();
    public void PauseMusic() => Player?.PauseMusic();
    public void ContinueMusic() => Player?.ContinueMusic();
    public void RestartCurrentMusic() => Player?.PlayMusic(Player.GetCurrentMusicPath());
    public void StopSound(string path) => Player?.StopSound(path);
    public void StopAllSound() => Player?.StopAllSound();

    public void PlayAudioByAudioCfgID(long num) => CallLuaCSPlayAudioByAudioCfgID?.Invoke(num);

    private static string? PathOf(long id) => ConfigManager.Instance.GetCfg<AudioConfig>(id)?.path is { Length: > 0 } path ? path : null;
}
