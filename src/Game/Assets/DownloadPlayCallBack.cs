namespace ResourceLoad;

/// <summary>Hears of bundles that must be downloaded first: state 1 when it begins, 2 when it has ended.</summary>
public delegate void DownloadPlayCallBack(int state, string abName);
