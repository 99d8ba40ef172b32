namespace Game.Cameras.Stages;

/// <summary>The camera trembles as if somebody held it.</summary>
public class BasicNoisePerlin : VisualCameraComponentBase, IVisualCameraNoiseComponent
{
    private const float OffsetRange = 10000;

    public NoiseSettings? m_NoiseProfile;
    public float m_AmplitudeGain = 1;
    public float m_FrequencyGain = 1;

    private bool mInitialized;
    private float mNoiseTime;
    private Vector3 mNoiseOffsets;

    public override bool IsValid => IsOn && m_NoiseProfile != null;

    public override void MutateCameraState(float deltaTime)
    {
        if (deltaTime < 0 || !IsValid || extension is not { } state) return;
        if (!mInitialized) Initialize();
        mNoiseTime += m_FrequencyGain * deltaTime;
        var profile = m_NoiseProfile!;
        var way = GetCombinedFilterResults(profile.PositionNoise, mNoiseTime, mNoiseOffsets) * m_AmplitudeGain;
        var turn = GetCombinedFilterResults(profile.OrientationNoise, mNoiseTime, mNoiseOffsets) * m_AmplitudeGain;
        state.PositionCorrection += Vector3.Transform(way, state.CorrectedOrientation);
        state.OrientationCorrection *= Rotations.FromEuler(turn);
    }

    public void Initialize()
    {
        mInitialized = true;
        mNoiseTime = 0;
        mNoiseOffsets = new(SharedRandom.Next(-OffsetRange, OffsetRange), SharedRandom.Next(-OffsetRange, OffsetRange), SharedRandom.Next(-OffsetRange, OffsetRange));
    }

    public static Vector3 GetCombinedFilterResults(NoiseSettings.TransformNoiseParams[]? layers, float time, Vector3 noiseOffsets)
    {
        var sum = Vector3.Zero;
        foreach (var layer in layers ?? [])
            sum += new Vector3(Sample(layer.X, time, noiseOffsets.X), Sample(layer.Y, time, noiseOffsets.Y), Sample(layer.Z, time, noiseOffsets.Z));
        return sum;
    }

    private static float Sample(NoiseSettings.NoiseParams layer, float time, float offset) =>
        (Noise.Perlin(layer.Frequency * time + offset, 0) - 0.5f) * layer.Amplitude;
}
