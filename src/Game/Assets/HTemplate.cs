namespace ResourceLoad;

/// <summary>A template. Unless only the template is wanted, every load makes an instance that holds its own count.</summary>
public sealed class HTemplate : HRes
{
    /// <summary>The latest instance.</summary>
    public Node? InstObj { get; private set; }

    public override Type GetRealType() => typeof(Node);

    public override void OnCompleted(object? asset, bool isPreLoad, Action<object?, ResRef?> callback)
    {
        var template = asset as Node;
        Asset = template;
        if (template == null)
        {
            if (EngineObject.IsNull(asset)) ReportMissing();
            else GameConsole.Error($"Asset Is Not Node,  AssetPath {AssetPath}, AssetName {AssetName}");
            Release(false);
            callback(null, null);
            return;
        }
        if (isPreLoad)
        {
            callback(template, new ResRef(this));
            return;
        }
        InstObj = template.Clone();
        InstObj.Name = InstObj.Name.Replace("(Clone)", "");
        var keeper = InstObj.Add<TemplateAutoDestroy>();
        keeper.Copy(this);
        callback(InstObj, keeper.mResRef);
    }
}
