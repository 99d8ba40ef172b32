namespace Engine.UI;

/// <summary>Over all cameras, filling the view of one camera, or standing in the world.</summary>
public enum CanvasMode { Overlay, Camera, World }

[Flags]
public enum UiChannels { None, Uv1 = 1, Uv2 = 2 }

/// <summary>By a mix of both axes, or so that the whole reference area is seen.</summary>
public enum ScaleMatch { WidthOrHeight, Expand }
