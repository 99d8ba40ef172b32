namespace Engine.Assets;

/// <summary>An asset whose content is decoded after the object exists. An asynchronous load waits for it.</summary>
internal interface IContentAsset
{
    /// <summary>Told what the content takes in memory, also while it grows. Throws when that is too much.</summary>
    Action<long>? Hold { set; }

    /// <summary>Starts decoding if nobody has; never fails.</summary>
    Task LoadContent();
}
