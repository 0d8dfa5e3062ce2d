using Highmarch.Engine;

namespace Highmarch.Client;

// The camera glides to the map where something is to be done.
public sealed partial class ChapterMapController
{
    private const float CAMERA_START_POSITION_X = RoadPlan.Page / 2, VIEW_SPACE_DISTANCE_PER_SCREEN = RoadPlan.Page, CAMERA_TO_MAP_TRACKING_DISTANCE_TOLERANCE = 0.02f;

    /// <summary>Seconds, and units a second at the first glide; a scene may set its own.</summary>
    public float CAMERA_TO_MAP_TRACKING_SMOOTH_TIME = 1.8f, CAMERA_TO_MAP_TRACKING_VELOCITY = 1;

    private bool m_camToMapTracking;
    private float m_camCurX, m_camDestX;

    /// <summary>From the first screen on, or from where the camera is.</summary>
    private void startCameraToMapTracking(int mapId, bool fromStartingPos)
    {
        if (curCamera is not { } camera) return;
        m_camToMapTracking = true;
        m_camCurX = fromStartingPos ? CAMERA_START_POSITION_X : camera.Object.LocalPosition.X;
        m_camDestX = CAMERA_START_POSITION_X + VIEW_SPACE_DISTANCE_PER_SCREEN * (mapId % 10);
        GameMain.Instance.TouchForbidden = true;
    }

    private void updateCameraToMapTracking()
    {
        if (!m_camToMapTracking || curCamera is not { } camera) return;
        var glide = new Smooth { Value = m_camCurX, Speed = CAMERA_TO_MAP_TRACKING_VELOCITY };
        m_camCurX = glide.Step(m_camDestX, CAMERA_TO_MAP_TRACKING_SMOOTH_TIME, Stage.Current.Clock.Delta);
        CAMERA_TO_MAP_TRACKING_VELOCITY = glide.Speed;
        camera.Object.LocalPosition = camera.Object.LocalPosition with { X = m_camCurX };
        if (MathF.Abs(m_camCurX - m_camDestX) < CAMERA_TO_MAP_TRACKING_DISTANCE_TOLERANCE) EndTracking();
    }

    private void EndTracking()
    {
        if (!m_camToMapTracking) return;
        m_camToMapTracking = false;
        GameMain.Instance.TouchForbidden = false;
    }

    /// <summary>The first map whose mist can be lifted, or an earlier one.</summary>
    private int FirstToOpen(int mapId) => m_mapLockedOrFogRemovable.Where(fog => fog.Value).Select(fog => fog.Key).Append(mapId).Min();
}
