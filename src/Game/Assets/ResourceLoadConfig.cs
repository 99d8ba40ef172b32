namespace ResourceLoad;

/// <summary>Settings of the loader: the names of folders and of the bundles that it needs first.</summary>
public sealed class ResourceLoadConfig : DataAsset
{
    public ResourceLoadMode mResourceLoadMode;
    public string ASSETBUNDLE_SUFFIX_NAME = "";
    public string MANIFEST_NAME = "Assetbundle";
    public string SHADER_AB_RELATIVE_PATH = "allshader";
    public string RES_LOCAL_ASSETDATABASE_RELATIVE_PATH = "Assets/Export";
    public string RES_LOCAL_RELATIVE_PATH = "../ClientRes/Android/";
    public string RES_LOCAL_AB_RELATIVE_PATH = "Assetbundle";
    public string RES_STREAM_RELATIVE_PATH = "ClientRes/Android/";
    public string RES_STREAM_AB_RELATIVE_PATH = "Assetbundle";
    public string RES_PERSISTENT_RELATIVE_PATH = "ClientRes/Android/";
    public string RES_PERSISTENT_AB_RELATIVE_PATH = "Assetbundle";

    /// <summary>How long an unused asset stays, in seconds.</summary>
    public float RECYBLEBIN_RES_DESTROY_TIME = 10;

    public bool DEBUG_MODE;
    public bool REPLACE_AB_SHADER = true;
    public uint RECYBLEBIN_MAX_DESTROY_AB_COUNT_PER_FRAME = 15;
    public bool EDITOR_ASYNC_LOAD_DELAY_SWITCH;
    public float EDITOR_ASYNC_LOAD_DELAY_TIME = 1;
    public ulong ASSETBUNDLE_ENCRYPT = 96;
}
