using Highmarch.Engine;

namespace Highmarch.Client;

// The zoom is the narrowness of the view, not a distance.
public sealed partial class MapController
{
    private const float Still = 0.05f, WheelSpeed = 25, Notch = 1 / 30f;

    /// <summary>Named by what is to be seen: the largest picture has the narrowest view.</summary>
    public float maxScaleSize = 7, minScaleSize = 11;

    private float targetScaleSize = 11;

    public float CamSize
    {
        get => camSwitch?.m_size ?? minScaleSize;
        set => camSwitch?.m_size = value;
    }

    /// <summary>Aims at another zoom; fixed steps lead there.</summary>
    protected override void scale()
    {
        targetScaleSize -= (MouseSupport ? 1 : 0.01f) * GameInput.GetAxis("Mouse ScrollWheel") * WheelSpeed * Notch * targetScaleSize;
        targetScaleSize = Math.Clamp(targetScaleSize, maxScaleSize, minScaleSize);
        MenuMgr.Instance?.forceFinishSceneMessage();
    }

    private void EaseZoom()
    {
        if (IsFlying || MathF.Abs(targetScaleSize - CamSize) <= Still) return;
        CamSize += (targetScaleSize - CamSize) * MathF.Min(1, Stage.Current.Clock.Delta * zoomDampening);
    }
}
