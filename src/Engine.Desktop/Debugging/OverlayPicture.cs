/*
 * Turns ImGui's draw data into engine meshes and draws them with one material that holds the glyph
 * atlas. Take replaces the picture: each non-empty command becomes a mesh and a scissor at the
 * same index. AddDraws submits these until the next Take or Clear. Meshes are pooled, and only the
 * first ones, as counted by the used field, belong to the current picture.
 */
using ImGuiNET;

namespace Engine.Desktop.Debugging;

/// <summary>The widgets of the last frame as draws over everything else.</summary>
internal sealed unsafe class OverlayPicture : IDrawable
{
    private readonly List<Mesh> meshes = [];
    private readonly List<PixelRect> scissors = [];
    private readonly Material material = new(Shader.Find("UI/Default Font")!);
    private Vertex[] vertices = [];
    private int[] indices = [];
    private int used;

    public int Layer => 0;
    public Bounds Bounds => default;

    public void SetGlyphs(ReadOnlySpan<byte> alpha, int width, int height)
    {
        var texture = new Texture(width, height, TextureFormat.Alpha8) { Name = "Overlay" };
        texture.Write(new(0, 0, width, height), alpha);
        if (material.MainTexture is { } old && old != null) old.Destroy();
        material.MainTexture = texture;
        RenderPipeline.Add(this);
    }

    public void Clear()
    {
        // The meshes stay for reuse; the scissors are added anew, so both have to be reset
        // together.
        used = 0;
        scissors.Clear();
    }

    public void Take(ImDrawData* data)
    {
        Clear();
        for (var i = 0; i < data->CmdListsCount; i++)
        {
            var list = data->CmdLists[i];
            for (var j = 0; j < list->CmdBuffer.Size; j++) Take(list, ((ImDrawCmd*)list->CmdBuffer.Data)[j]);
        }
    }

    public void AddDraws(Camera? camera, DrawList list)
    {
        // Draws only when asked without a camera, so the widgets don't repeat in each camera's
        // view.
        if (camera != null) return;
        var options = new DrawOptions { SortingLayer = int.MaxValue, Distance = 0 };
        for (var i = 0; i < used; i++)
        {
            options.Scissor = scissors[i];
            list.Add(meshes[i], 0, material, Matrix4x4.Identity, options);
        }
    }

    private void Take(ImDrawList* list, in ImDrawCmd command)
    {
        if (command.ElemCount == 0) return;
        // Indices count from the command's vertex offset, so the copy starts there and runs to the
        // end of the list: 100 vertices with an offset of 40 leave 60.
        var count = list->VtxBuffer.Size - (int)command.VtxOffset;
        if (vertices.Length < count) vertices = new Vertex[count * 2];
        if (indices.Length < command.ElemCount) indices = new int[command.ElemCount * 2];
        var from = (ImDrawVert*)list->VtxBuffer.Data + command.VtxOffset;
        for (var i = 0; i < count; i++)
        {
            // Y is turned over, as ImGui counts from the top. The packed colour is split from its
            // lowest byte up: 0xb0201810 gives 0x10, 0x18, 0x20, 0xb0.
            vertices[i] = UiMesh.Plain with
            {
                Position = new(from[i].pos.X, Screen.Height - from[i].pos.Y, 0),
                Uv0 = from[i].uv,
                Color = new((byte)from[i].col, (byte)(from[i].col >> 8), (byte)(from[i].col >> 16), (byte)(from[i].col >> 24)),
            };
        }
        var order = (ushort*)list->IdxBuffer.Data + command.IdxOffset;
        for (var i = 0; i < command.ElemCount; i++) indices[i] = order[i];
        if (used == meshes.Count) meshes.Add(new("Overlay"));
        meshes[used++].Write(vertices.AsSpan(0, count), indices.AsSpan(0, (int)command.ElemCount));
        var clip = command.ClipRect;
        // The clip holds left, top, right, bottom from the top of the screen. At a height of 1080,
        // a top of 50 and a bottom of 200 become Y 880 and height 150.
        scissors.Add(new((int)clip.X, Screen.Height - (int)clip.W, (int)(clip.Z - clip.X), (int)(clip.W - clip.Y)));
    }
}
