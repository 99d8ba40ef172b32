namespace Game.Audio;

/// <summary>Plays a sound of the table once; with a delay also when its node has gone by then.</summary>
public sealed class AudioPlayer : Component
{
    /// <summary>0: none.</summary>
    public int AudioConfigId;
    public float Delaytime;

    protected override void OnStart()
    {
        if (AudioConfigId == 0) return;
        var id = AudioConfigId;
        if (Delaytime <= 0) GameAudioManager.Inst?.PlaySoundWithConfigID(id);
        else TimerManager.AddTimer(Delaytime, () => GameAudioManager.Inst?.PlaySoundWithConfigID(id), once: true, ignoreScale: false, 0);
    }
}
