namespace FrameWork.module;

// Keys hold the movement for a while and tell a listener.
public sealed partial class SplineAnimation
{
    public Action<Node, SplineAnimKeyInfo>? onSplineAnimKeyInfo;

    private int _keyIndex = -1;

    public List<float> keyList { get; } = [];
    public List<SplineAnimKeyInfo> InfoList { get; } = [];

    /// <summary>A place that has a key already keeps it.</summary>
    public void AddKey(float key, SplineAnimKeyInfo keyInfo)
    {
        if (keyList.Contains(key)) return;
        keyList.Add(key);
        InfoList.Add(keyInfo);
    }

    public bool ContainsKey(float key) => keyList.Contains(key);

    public void DeleteKey(float key)
    {
        var place = keyList.IndexOf(key);
        if (place < 0) return;
        keyList.RemoveAt(place);
        InfoList.RemoveAt(place);
    }

    public void ClearKey()
    {
        keyList.Clear();
        InfoList.Clear();
    }

    /// <summary>One at most: of several that were passed, the last.</summary>
    private void CheckKeys()
    {
        var reached = -1;
        if (_reverse)
        {
            // a run that begins at the end has all of them before it
            for (var i = (_keyIndex < 0 ? keyList.Count : Math.Min(_keyIndex, keyList.Count)) - 1; i >= 0; i--)
                if (keyList[i] >= Progress) reached = i;
        }
        else
        {
            for (var i = _keyIndex + 1; i < keyList.Count; i++)
                if (keyList[i] <= Progress) reached = i;
        }
        if (reached < 0) return;
        _keyIndex = reached;
        _delayTime = InfoList[reached].delayTime;
        GameConsole.Info($"index = {reached} , _infoList = {InfoList[reached]}", this);
        onSplineAnimKeyInfo?.Invoke(Node, InfoList[reached]);
    }
}
