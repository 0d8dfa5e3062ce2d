using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Lets a thing of the scene flare up and fade back: its picture is lent a bright material for some updates, then gets its own
/// back. Times are counts of updates, made for 30 a second.
/// </summary>
public sealed class FadeInAndOut
{
    private const float Rest = 0.5f;
    /// <summary>Many small steps add up to a little more or less.</summary>
    private const float Exact = 1e-4f;
    /// <summary>The brightest light, beyond which a picture turns white.</summary>
    private const float Brightest = 0.55f;

    private readonly Material m_material = new() { Look = MaterialLook.Glow, Amount = Rest };

    private float g_specularFactor = Rest, g_fadeInSpeed = 0.1f, g_fadeOutSpeed = 0.05f;
    private int g_fadeInTime = 2, g_fadeOutTime = 6, g_count;
    private SceneObject? fadeinGameObject, fadeoutGameObject, curGameObject;
    private Material? oldMaterial;
    private FadeInAndOutDelegate? mDelegate;

    /// <summary>How bright the highlight makes its object; at 0.5 it looks as always.</summary>
    public float specularFactor { set => g_specularFactor = value; }
    public float fadeInSpeed { set => g_fadeInSpeed = value; }
    public float fadeOutSpeed { set => g_fadeOutSpeed = value; }
    public int fadeInTime { set => g_fadeInTime = value; }
    /// <summary>From here on the brightness stays: it must have come back by then.</summary>
    public int fadeOutTime { set => g_fadeOutTime = value; }
    public FadeInAndOutDelegate? myDelegate { set => mDelegate = value; }
    public Hashtable? userData { get; set; }
    public string? tag { get; set; }

    public bool finished() => curGameObject is not { Alive: true };

    /// <summary>Begins, unless a highlight runs. One thing may flare up and another fade.</summary>
    public void addGameObject(SceneObject fadeinObj, SceneObject fadeoutObj)
    {
        if (!finished()) return;
        if (curGameObject != null) (g_specularFactor, g_count) = (Rest, 0);      // the one before was destroyed meanwhile
        (fadeinGameObject, fadeoutGameObject) = (fadeinObj, fadeoutObj);
        Lend(fadeinObj);
    }

    public void Update()
    {
        if (finished()) return;
        effectFadeInThenOut();
        if (finished()) return;                                                  // what was to fade is gone
        if (g_specularFactor > Rest + Exact) m_material.Amount = Light;
        else
        {
            Rewind();
            mDelegate?.OnFadeOutFinish(this, userData);
        }
    }

    /// <summary>Ends the highlight at once, without telling anybody.</summary>
    public void Break()
    {
        if (!finished()) Rewind();
    }

    /// <summary>A long rise comes nearer and nearer to the brightest light.</summary>
    private float Light => Rest + Brightest * (1 - MathF.Exp(3 * (Rest - g_specularFactor)));

    private void effectFadeInThenOut()
    {
        g_count++;
        if (g_count < g_fadeInTime) g_specularFactor += g_fadeInSpeed;
        else if (g_count == g_fadeInTime)
        {
            GiveBack();
            Lend(fadeoutGameObject!);
            g_specularFactor -= g_fadeOutSpeed;
            mDelegate?.OnFadeOutStart(this, userData);
        }
        else if (g_count < g_fadeOutTime) g_specularFactor -= g_fadeOutSpeed;
    }

    private void Rewind()
    {
        GiveBack();
        (g_specularFactor, g_count, curGameObject) = (Rest, 0, null);
    }

    private void Lend(SceneObject to)
    {
        curGameObject = to;
        if (to.Get<PictureRenderer>() is not { } renderer) return;
        oldMaterial = renderer.Material;
        (m_material.Color, m_material.Picture, m_material.Amount) = (oldMaterial?.Color ?? Color.White, oldMaterial?.Picture, Light);
        renderer.Material = m_material;
    }

    private void GiveBack()
    {
        if (curGameObject?.Get<PictureRenderer>() is { } renderer && renderer.Material == m_material) renderer.Material = oldMaterial;
        oldMaterial = null;
    }
}
