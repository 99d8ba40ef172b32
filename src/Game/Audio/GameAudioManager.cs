/// <summary>Sounds by the ids of the audio table.</summary>
public class GameAudioManager : ModelBase
{
    public static GameAudioManager? Inst => SingleManager.Instance.GetInstance<GameAudioManager>();

    protected AudioManager? mAudioManager { get; private set; }

    public void Init() => mAudioManager = AudioManager.Instance;

    public void PlaySoundWithConfigID(int id)
    {
    }
}
