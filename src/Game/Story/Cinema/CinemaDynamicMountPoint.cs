/*
 * Moves its own node along with a node found by path below m_mpRoot, which may appear only after
 * another part has loaded. Loading tries the path once and, if that fails, starts a routine on the
 * clip that retries each frame until a limit is reached. On success the found node is stored as
 * the loaded object, and the update passes copy its rotation and position as the switches say.
 * Giving up also counts as loaded, so the scene doesn't wait for ever.
 */
using System.Collections;

namespace Game.Story.Cinema;

/// <summary>Follows a node that comes with another part of the scene, such as the hand of a character.</summary>
public sealed class CinemaDynamicMountPoint : CinemaObject
{
    /// <summary>How many frames the node may be late when everything else in the scene has come.</summary>
    public int FindingMTargetTimes = 10;

    public bool m_SyncPosition;
    public bool m_SyncRotation = true;
    public bool m_SyncProcessOnUpdate = true;
    public bool m_SyncProcessOnLateUpdate = true;
    public Node? m_mpRoot;
    private string[] m_paths = [];

    public Transform? MountPointTarget => LoadedObject?.Transform;

    /// <summary>Each name is a child of the one before.</summary>
    public static Transform? GetSubMountPoint(Transform? root, string[]? paths)
    {
        // The paths ["Body", "Hand"] look for Body directly below the root and then Hand below
        // Body. Any missing step, or an empty path, gives null.
        if (root == null || paths is not { Length: > 0 }) return null;
        foreach (var name in paths)
            if ((root = root.Find(name)) == null) return null;
        return root;
    }

    public override void Init(CinemaClip masterClip)
    {
        base.Init(masterClip);
        if (LoadAssetPath.Length > 0) m_paths = LoadAssetPath.Split('/');
    }

    public override void LoadAsset()
    {
        if (!IsInit) return;
        if (LoadAssetPath.Length == 0 || m_mpRoot == null)
        {
            GameConsole.Warning($"* CinemaDynamicMountPoint Warning :: {(LoadAssetPath.Length == 0 ? "m_loadAssetPath" : "m_mpRoot")} = null", this);
            // Nothing can be searched for, but the clip waits for this flag, so it is set all the
            // same.
            IsLoaded = true;
        }
        else if (!Find()) Clip!.StartRoutine(KeepLooking());
    }

    public override void UnloadAsset()
    {
        // The node belongs to another part, so it is only forgotten and not unloaded.
        m_loaded = null;
        IsLoaded = false;
    }

    /// <summary>
    /// The base update is left out on purpose of direction: it would move the found node to this
    /// one, while here this one follows.
    /// </summary>
    protected override void OnUpdate()
    {
        if (m_SyncProcessOnUpdate) Follow();
    }

    protected override void OnLateUpdate()
    {
        if (m_SyncProcessOnLateUpdate) Follow();
    }

    private void Follow()
    {
        if (m_loaded == null) return;
        if (m_SyncRotation) Transform.Rotation = m_loaded.Transform.Rotation;
        if (m_SyncPosition) Transform.Position = m_loaded.Transform.Position;
    }

    private bool Find()
    {
        if (m_mpRoot == null || GetSubMountPoint(m_mpRoot.Transform, m_paths) is not { } found) return false;
        m_loaded = found.Node;
        return IsLoaded = true;
    }

    private IEnumerator KeepLooking()
    {
        for (var left = FindingMTargetTimes; left > 0;)
        {
            yield return Wait.EndOfFrame;
            // The node may have been destroyed during the wait; after a find the routine has
            // nothing left to do.
            if (this == null || Find()) yield break;
            // Frames count only once the other parts are ready, so slow loading doesn't use up the
            // tries. Mount points are left out, or two searching ones would hold up each other's
            // countdown.
            if (Clip!.m_subNodes.TrueForAll(static part => part == null || part is CinemaDynamicMountPoint || part.IsReady)) left--;
        }
        GameConsole.Error($"** CinemaDynamicMountPoint.findSubMountPointLoop Error :: Out of finding times. [ root = {(m_mpRoot == null ? "" : m_mpRoot.Name)},path = {LoadAssetPath} ]", this);
        IsLoaded = true;
    }
}
