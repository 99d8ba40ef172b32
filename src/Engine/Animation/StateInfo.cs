namespace Engine.Animation;

/// <summary>
/// What a layer shows. <paramref name="Length"/> is in seconds; <paramref name="Time"/> counts lengths: 0 start, 1 end,
/// and a looping clip goes on from there. All zero: nothing.
/// </summary>
public readonly record struct StateInfo(float Length, float Time, int Hash)
{
    public bool IsNamed(string name) => Hash != 0 && ((StateName)name).Hash == Hash;
}
