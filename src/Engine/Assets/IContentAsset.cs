namespace Engine.Assets;

/// <summary>An asset whose content is decoded after the object exists. An asynchronous load waits for it.</summary>
internal interface IContentAsset
{
    /// <summary>Starts decoding if nobody has; never fails.</summary>
    Task LoadContent();
}
