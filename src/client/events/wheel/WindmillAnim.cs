/*
 * Places textured rectangles around a circle and draws them as one body that can be turned.
 * AddLayer has to come first, because AddItem names a layer by its position in the order of
 * adding. AddItem just queues an item; the next Draw lets priv_applyChange move the queue into the
 * layers' caches and give them all one common matrix. The setters store a value and raise a flag,
 * so several changes between two draws cost one update.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Pictures in a circle, in layers of their own colours, that turn as one. To turn them changes a matrix; nothing is laid out anew.</summary>
public sealed class WindmillAnim(RectF areaSize, uint sptCount)
{
    private const float HalfDegree = 0.008726646f, Full = MathF.Tau;

    private sealed class RenderLayer
    {
        public readonly RenderRectMaker renderMaker = new();
        public Color mulColor = Color.White;
        public bool needUpdateColor, noNeedDraw;
    }

    private readonly record struct RoundItem(uint layer, uint idx, Tile tile, float radius, float rotate, Vector2 size);

    private readonly List<RenderLayer> m_rectMaker = [];
    private readonly List<RoundItem> m_roundItems = [];
    /// <summary>
    /// A count of 0 is taken as 1, since dividing by zero would make the angles infinite or NaN.
    /// </summary>
    private readonly float step = Full / Math.Max(1, sptCount);
    private RectF m_areaSize = areaSize;
    /// <summary>
    /// The first is the angle asked for, the second the one the matrix is built from. They differ
    /// while a change is too small to show.
    /// </summary>
    private float m_radian, m_curRadian;
    private bool m_bIsNeedUpdateColor, m_isNeedUpdate;

    public void AddLayer(AtlasGroup atlasGroup) => m_rectMaker.Add(new() { renderMaker = { Cache = { SourceGroup = atlasGroup } } });
    public void AddLayer(params ITexture[] img) => m_rectMaker.Add(new() { renderMaker = { Cache = { SourceImages = img } } });

    /// <param name="inIdx">The step around the circle: 0 is on top, and they go clockwise.</param>
    /// <param name="aditionRotate">What the picture is turned by beside its place, in radians.</param>
    public void AddItem(Tile inTile, uint inLayer, Vector2 inSize, uint inIdx, float inRadius, float aditionRotate = 0)
    {
        if (inLayer >= m_rectMaker.Count) return;
        m_roundItems.Add(new(inLayer, inIdx, inTile, inRadius, aditionRotate, inSize));
        m_isNeedUpdate = true;
    }

    /// <summary>
    /// Empties what is already built for this layer. Items still queued for it are built at the
    /// next Draw.
    /// </summary>
    public void Clear(int layer) => m_rectMaker[layer].renderMaker.Cache.Clear();

    public void Clear()
    {
        m_roundItems.Clear();
        foreach (var layer in m_rectMaker) layer.renderMaker.Cache.Clear();
        m_radian = m_curRadian = 0;
        m_isNeedUpdate = true;
    }

    public void DisableLayer(int layer) => m_rectMaker[layer].noNeedDraw = true;
    public void EnableLayer(int layer) => m_rectMaker[layer].noNeedDraw = false;
    public Color GetColor(int layer) => m_rectMaker[layer].mulColor;

    /// <summary>Layers whose colour is not set together with this one fall back to the common one.</summary>
    public void SetColor(Color col, int layer)
    {
        (m_rectMaker[layer].mulColor, m_rectMaker[layer].needUpdateColor) = (col, true);
        m_bIsNeedUpdateColor = true;
    }

    public Color MulColor
    {
        get;
        set => (field, m_bIsNeedUpdateColor) = (value, true);
    } = Color.White;

    public void SetRect(RectF rect)
    {
        if (rect == m_areaSize) return;
        (m_areaSize, m_isNeedUpdate) = (rect, true);
    }

    /// <summary>How far the whole is turned, in radians. Less than half a degree moves nothing yet.</summary>
    public float Round
    {
        get => m_radian;
        set
        {
            m_radian = value;
            // Measured against the drawn angle, not the last value set, so small steps add up
            // until they show.
            if (MathF.Abs(value - m_curRadian) < HalfDegree) return;
            // Wraps into one turn from 0, negatives too: for -π/2 the floor is -1, which gives
            // 3π/2.
            m_radian = m_curRadian = value - MathF.Floor(value / Full) * Full;
            m_isNeedUpdate = true;
        }
    }

    public void AddRound(float rad)
    {
        m_radian += rad;
        if (MathF.Abs(m_radian - m_curRadian) < 0.000001f) return;
        // Takes off one turn at most and keeps the sign, unlike Round: 6.2 + 0.2 = 6.4 becomes
        // about 0.117.
        if (m_radian > Full) m_radian -= Full;
        else if (m_radian < -Full) m_radian += Full;
        m_curRadian = m_radian;
        m_isNeedUpdate = true;
    }

    public Matrix3x2 VSMatrix
    {
        get;
        set
        {
            if (field == value) return;
            (field, m_isNeedUpdate) = (value, true);
        }
    } = Matrix3x2.Identity;

    public Matrix3x2 OrtMatrix
    {
        get => m_rectMaker is [var first, ..] ? first.renderMaker.Cache.OrtMatrix : Matrix3x2.Identity;
        set
        {
            // Reaches the layers that exist now, so set it after the last AddLayer.
            foreach (var layer in m_rectMaker) layer.renderMaker.Cache.OrtMatrix = value;
        }
    }

    public void Draw()
    {
        priv_applyChange();
        foreach (var layer in m_rectMaker)
            if (!layer.noNeedDraw) layer.renderMaker.Cache.Draw();
    }

    private void priv_applyChange()
    {
        if (m_bIsNeedUpdateColor)
        {
            m_bIsNeedUpdateColor = false;
            foreach (var layer in m_rectMaker)
            {
                layer.renderMaker.Cache.MulColor = layer.needUpdateColor ? MulColor * layer.mulColor : MulColor;
                layer.needUpdateColor = false;
            }
        }
        if (!m_isNeedUpdate) return;
        m_isNeedUpdate = false;
        foreach (var item in m_roundItems)
        {
            var angle = item.idx * step;
            // Y grows downwards, so -cos puts step 0 on top. With 8 steps, index 2 has the angle
            // π/2 and lands at (radius, 0), on the right.
            var centre = new Vector2(MathF.Sin(angle), -MathF.Cos(angle)) * item.radius;
            m_rectMaker[(int)item.layer].renderMaker.Add(
                new RectF(centre.X - item.size.X / 2, centre.Y - item.size.Y / 2, item.size.X, item.size.Y),
                Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle + item.rotate), item.tile);
        }
        m_roundItems.Clear();
        // The order matters: the items lie around the origin, so the turn must come before the
        // move to the area's centre, or they would swing around a far point.
        var view = Matrix3x2.CreateRotation(m_curRadian) * Matrix3x2.CreateTranslation(m_areaSize.Center) * VSMatrix;
        foreach (var layer in m_rectMaker) layer.renderMaker.Cache.VSMatrix = view;
    }
}
