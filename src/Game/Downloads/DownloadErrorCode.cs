namespace Game.Downloads;

/// <summary>Why a download, or the package that it brought, has failed.</summary>
public static class DownloadErrorCode
{
    public const int InnerError = -1;
    public const int NetError = 10;
    public const int DownloadingError = 20;
    public const int DownReadError = 50;
    public const int IOError = 60;
    /// <summary>Never tried again.</summary>
    public const int WriteDiskDataException = 62;
    public const int LocalPackageNotExist = 80;
    public const int UnpackPackageFailed = 81;
    public const int CRCFaield = 90;
    public const int IOException = 100;
    public const int LocalDataException = 110;
    public const int UnsetPackagePacker = 120;
}
