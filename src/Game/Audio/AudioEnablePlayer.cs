using System.Collections;

namespace Game.Audio;

/// <summary>Plays a sound of the table each time its node comes on.</summary>
public sealed class AudioEnablePlayer : Component
{
    /// <summary>0: none.</summary>
    public int AudioConfigId;
    public float Delaytime;

    protected override void OnEnable()
    {
        if (AudioConfigId != 0) StartRoutine(Play());
    }

    private IEnumerator Play()
    {
        yield return Delaytime > 0 ? Wait.Seconds(Delaytime) : null;
        GameAudioManager.Inst?.PlaySoundWithConfigID(AudioConfigId);
    }
}
