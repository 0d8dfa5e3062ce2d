using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A glow over a widget that comes and goes slowly.</summary>
public sealed class FlashSqare
{
    private const float Circle = 6.28298f, Seen = 0.5f;

    private bool running;
    /// <summary>The angle whose sine is the glow's strength.</summary>
    private float m_alphaValue;
    private float m_flushSpeed;
    private ITexture? m_showTexture;
    private string m_texName = "", m_texType = "";

    public void Init() => (running, m_showTexture) = (false, null);

    /// <summary>At a speed of 2 it glows about each three seconds.</summary>
    public void Play(string texName, string texFolder, float flushSpeed) =>
        (m_showTexture, m_texName, m_texType, m_flushSpeed, m_alphaValue, running) = (null, texName, texFolder, flushSpeed, 0, true);

    public void Stop() => running = false;

    public void Update()
    {
        if (!running) return;
        m_alphaValue += Stage.Current.Clock.Delta * m_flushSpeed;
        if (m_alphaValue > Circle) m_alphaValue %= Circle;
    }

    public int Draw(RectF texRect)
    {
        m_showTexture ??= TextureMgr.Instance.LoadTexture(m_texName, m_texType);
        var light = MathF.Sin(m_alphaValue);
        if (m_showTexture == null || light <= Seen || !UIObject.IsPaint()) return -1;
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = Color.White.WithAlpha((light - Seen) * 2);
        gui.Picture(texRect, m_showTexture);
        gui.Color = color;
        return -1;
    }
}
