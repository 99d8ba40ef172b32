/*
 * Picks a group's level from its distance to the target and hands it to OnSwitchTo, which does
 * nothing if that level is already current.
 */
namespace Game.Scenery.Detail;

/// <summary>By the distance to the target; far away only the placeholder is left.</summary>
public sealed class CFullViewSwitchLevelAction : ISwitchLevelAction
{
    public void Update(CLodGroup group, Transform target)
    {
        if (CLodManager.instance is not { } manager) return;
        var distance = Vector3.Distance(target.Position, group.Transform.Position);
        group.OnSwitchTo(distance > manager.visible_max_dis ? CLodGroup.Placeholder : ChooseLevel(group.levels, distance, manager.lod_max_dis));
    }

    public void Switching(CLodGroup group) { }

    private static int ChooseLevel(List<CLodLevel> levels, float distance, float range)
    {
        // With a range of 30 and ratios 0.2, 0.3 and 0.5 the bands end at 6, 15 and 30, so a
        // distance of 10 gives level 1. Beyond the last band the last level stays; an empty list
        // gives -1, the placeholder.
        var end = 0f;
        for (var i = 0; i < levels.Count; i++)
        {
            end += range * levels[i].ratio;
            if (distance < end) return i;
        }
        return levels.Count - 1;
    }
}
