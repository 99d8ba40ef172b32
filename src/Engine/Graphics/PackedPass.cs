namespace Engine.Graphics;

/// <summary>A material's values as one program wants them, and what they were made of.</summary>
internal readonly record struct PackedPass(ShaderProgram? Program, int Epoch, int Version, int GlobalVersion,
    ArraySegment<byte> Constants, ArraySegment<TextureBinding> Textures, RenderState State);
