using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Many pieces of pictures, put together once and drawn in a few strokes. The whole is moved, turned and faded by a matrix and
/// a colour; only what is added or cleared builds it anew.
/// </summary>
public sealed class RenderCache
{
    /// <summary>Triangles that follow each other and show the same texture.</summary>
    private sealed record RenderBlock(uint texIdx, Mesh mesh);

    private readonly List<RenderBlock> m_renderBlock = [];
    private readonly List<Vector2> m_vec = [], m_uv = [];
    private readonly List<Color> m_color = [];
    private readonly List<int> m_idt = [];
    private readonly List<uint> m_texIdx = [];
    private List<ITexture?> m_img = [];
    private AtlasGroup? m_sourceGroup;
    private bool m_isNeedUpdateMesh;

    /// <summary>Where all of the cached triangles stand together, in canvas units.</summary>
    public Matrix3x2 VSMatrix { get; set; } = Matrix3x2.Identity;
    /// <summary>The matrix that the GUI has at the moment.</summary>
    public Matrix3x2 OrtMatrix { get; set; } = Matrix3x2.Identity;
    public Color MulColor { get; set; } = Color.White;

    public ITexture? SourceImage => m_img.FirstOrDefault();

    /// <summary>The textures that pieces name by their place here. They take the place of an atlas.</summary>
    public ITexture?[] SourceImages
    {
        get => [.. m_img];
        set => (m_img, m_sourceGroup) = ([.. value], null);
    }

    /// <summary>The atlas whose pages the pieces name. It takes the place of the textures.</summary>
    public AtlasGroup? SourceGroup
    {
        get => m_sourceGroup;
        set => (m_img, m_sourceGroup) = ([], value);
    }

    /// <summary>Adds triangles.</summary>
    /// <param name="rect">Their points, in units.</param>
    /// <param name="uvs">The points' places in the texture, from 0 to 1, y upwards.</param>
    /// <param name="colors">The points' colours; white where none are told.</param>
    /// <param name="indices">Three points for each triangle.</param>
    /// <param name="texIdx">A texture for each triangle.</param>
    public void AddArray(ReadOnlySpan<Vector2> rect, ReadOnlySpan<Vector2> uvs, ReadOnlySpan<Color> colors, ReadOnlySpan<int> indices, ReadOnlySpan<uint> texIdx)
    {
        var first = m_vec.Count;
        foreach (var index in indices) m_idt.Add(first + index);
        m_vec.AddRange(rect);
        m_uv.AddRange(uvs);
        if (colors.IsEmpty) m_color.AddRange(Enumerable.Repeat(Color.White, uvs.Length));
        else m_color.AddRange(colors);
        m_texIdx.AddRange(texIdx);
        m_isNeedUpdateMesh = true;
    }

    /// <summary>Adds triangles that all show the first texture.</summary>
    public void AddArray(ReadOnlySpan<Vector2> rect, ReadOnlySpan<Vector2> uvs, ReadOnlySpan<Color> colors, ReadOnlySpan<int> indices) =>
        AddArray(rect, uvs, colors, indices, new uint[indices.Length / 3]);

    /// <summary>Adds triangles whose points follow each other.</summary>
    public void AddTri(ReadOnlySpan<Vector2> pos, ReadOnlySpan<Vector2> uvs, ReadOnlySpan<Color> colors, ReadOnlySpan<uint> texIdx) =>
        AddArray(pos, uvs, colors, Enumerable.Range(0, pos.Length).ToArray(), texIdx);

    public void AddTri(ReadOnlySpan<Vector2> pos, ReadOnlySpan<Vector2> uvs, ReadOnlySpan<Color> colors) => AddTri(pos, uvs, colors, new uint[pos.Length / 3]);

    public void Clear()
    {
        if (m_idt.Count == 0) return;
        m_vec.Clear();
        m_uv.Clear();
        m_color.Clear();
        m_idt.Clear();
        m_texIdx.Clear();
        m_isNeedUpdateMesh = true;
    }

    /// <summary>Draws all in the repaint event, in its own place and colour: the open groups only cut it.</summary>
    public void Draw()
    {
        var gui = Gui.Current;
        if (gui.Event.Kind != GuiEventKind.Repaint) return;
        if (m_isNeedUpdateMesh) Build();
        if (m_renderBlock.Count == 0) return;
        var painter = gui.Painter;
        painter.Matrix = VSMatrix * OrtMatrix;
        foreach (var block in m_renderBlock)
            if (Source(block.texIdx) is { } texture) painter.Triangles(block.mesh, texture, MulColor);
    }

    private ITexture? Source(uint texIdx) => m_sourceGroup != null ? m_sourceGroup.ValidateTexture(texIdx) : texIdx < m_img.Count ? m_img[(int)texIdx] : null;

    private void Build()
    {
        m_isNeedUpdateMesh = false;
        foreach (var block in m_renderBlock) block.mesh.Dispose();
        m_renderBlock.Clear();
        for (int from = 0, to; from < m_texIdx.Count; from = to)
        {
            for (to = from + 1; to < m_texIdx.Count && m_texIdx[to] == m_texIdx[from];) to++;
            var points = m_idt[(from * 3)..(to * 3)];
            m_renderBlock.Add(new(m_texIdx[from], new(
                points.Select(i => m_vec[i]).ToArray(),
                points.Select(i => new Vector2(m_uv[i].X, 1 - m_uv[i].Y)).ToArray(),
                points.All(i => m_color[i] == Color.White) ? default : points.Select(i => m_color[i]).ToArray())));
        }
    }
}
