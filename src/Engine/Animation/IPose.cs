namespace Engine.Animation;

/// <summary>Lays something over what an animator plays.</summary>
internal interface IPose
{
    void MixInto(Rig rig);
}
