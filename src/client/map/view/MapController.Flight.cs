using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The camera flies to a monster, looks at it closely, and draws back.
public sealed partial class MapController
{
    private const float worldBossMinCamSize = 4, timeMinMoozDuringLerp = 0.3f, delayMinTime = 1, moozMinAcceleration = 10;

    private enum Flight { None, There, Waiting, Back }

    private Flight flight;
    private double _timeStartedLerping;
    private Vector3 movePosFrom, movePosTo;
    private float fromCamSize;

    private bool IsFlying => flight != Flight.None;

    /// <summary>Takes no touches until the camera is back at its own zoom.</summary>
    public void lerp_recenterMapWithCoor(int x, int y)
    {
        if (curCamera is not { Alive: true } camera || IsFlying) return;
        GameMain.Instance.TouchForbidden = true;
        (x, y) = (Math.Clamp(x, 1, m_mapTotalCols), Math.Clamp(y, 1, m_mapTotalRows));
        dismissTileInfoPopUp();             // its tile flies away
        Unselect();
        (movePosFrom, movePosTo, fromCamSize) = (camera.Object.Position, ClampedToMap(PlaceOver(x, y)), CamSize);
        (flight, _timeStartedLerping) = (Flight.There, Stage.Current.Clock.Now);
        After(0.2f, setCanShowWorldBossWord);
    }

    private void AdvanceFlight()
    {
        if (flight is Flight.None or Flight.Waiting || curCamera is not { Alive: true } camera) return;
        var passed = (float)(Stage.Current.Clock.Now - _timeStartedLerping);
        if (flight == Flight.Back)
        {
            CamSize = MathF.Min(fromCamSize, CamSize + moozMinAcceleration * passed * passed / 2 * Stage.Current.Clock.Beat);
            if (CamSize >= fromCamSize) EndFlight();
            return;
        }
        var part = Math.Clamp(passed / timeMinMoozDuringLerp, 0, 1);
        camera.Object.Position = Vector3.Lerp(movePosFrom, movePosTo, part);
        CamSize = fromCamSize + (worldBossMinCamSize - fromCamSize) * part;
        computeLeftTopTile();
        show();
        if (part < 1) return;
        flight = Flight.Waiting;
        Stage.Current.Services.Settings.Set("worldboss_init", 1);
        After(delayMinTime, setCanMinMoozing);
        constructReqTile();
        moveReqWorldMap();
    }

    private void setCanMinMoozing()
    {
        if (flight == Flight.Waiting) (flight, _timeStartedLerping) = (Flight.Back, Stage.Current.Clock.Now);
    }

    /// <summary>Ends the flight, even in its midst when the player leaves: at its goal, at the old zoom, and free to be touched.</summary>
    private void EndFlight()
    {
        if (!IsFlying) return;
        if (flight == Flight.There && curCamera is { Alive: true } camera) camera.Object.Position = movePosTo;
        flight = Flight.None;
        CamSize = targetScaleSize = fromCamSize;
        GameMain.Instance.TouchForbidden = false;
        Cancel(setCanMinMoozing);
    }
}
