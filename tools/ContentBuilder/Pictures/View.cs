namespace ContentBuilder.Pictures;

/// <summary>From where a model is drawn: an orthographic or perspective look along +z after turning the model.</summary>
public sealed record View(Vector3 Eye, Vector3 Target, float FieldOfView = 28);
