namespace Game.Scenery.Detail;

/// <summary>Chooses the level of a group.</summary>
public interface ISwitchLevelAction
{
    void Update(CLodGroup group, Transform target);

    void Switching(CLodGroup group);
}
