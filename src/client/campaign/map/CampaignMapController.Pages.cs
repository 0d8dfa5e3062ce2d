using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// A drag ends on one of the two pages. Each has a pool of strength of its own.
public sealed partial class CampaignMapController
{
    private const float cameraNewPos = RoadPlan.FirstPage + RoadPlan.Page;

    private float cameraBeginPosX;

    private float CameraX => curCamera?.Object.LocalPosition.X ?? 0;

    protected override void onMoveBegin(Touch touch)
    {
        if (!isNeedMove) cameraBeginPosX = CameraX;
    }

    protected override void move(Vector3 way)
    {
        if (!isNeedMove) base.move(way);
    }

    protected override void onMoveEnd(Touch touch)
    {
        if (!isMoveCameraOpen || isNeedMove || mapTransform == null) return;
        var second = PageAfter(CameraX, cameraBeginPosX, mapTransform.LocalPosition.X, RoadPlan.Page);
        Pve.SetPveTotalIsNew(second);
        (targetValue, speed, isNeedMove) = (mapTransform.LocalPosition.X + (second ? RoadPlan.Page : -RoadPlan.Page) / 2, 0, true);
    }

    /// <summary>To which page a drag leads: past a third of the way to the other one, or in its middle after a long one. True for the second.</summary>
    internal static bool PageAfter(float at, float begin, float between, float wide)
    {
        var (off, dragged, half) = (at - between, MathF.Abs(at - begin), wide / 2);
        if (off >= wide / 6) return true;
        if (off <= -wide / 6) return false;
        return off > 0 ? dragged >= half : dragged < half;
    }

    /// <summary>A wide window shows both pages: what is opened there is paid from its own pool, wherever the last drag led.</summary>
    private void TakePoolOf(int chapter)
    {
        Pve.SetPveTotalIsNew(PveController.IsSecondPool(chapter * CampaignRules.LevelsOfChapter));
        onUpdateCameraPosEnd();
    }

    /// <summary>What was opened is closed again: the bottle is that of the page in view.</summary>
    private void TakePoolOfPage()
    {
        if (isNeedMove || mapTransform == null || Pve.GetPveTotalIsNew() == CameraX > mapTransform.LocalPosition.X) return;
        Pve.SetPveTotalIsNew(CameraX > mapTransform.LocalPosition.X);
        onUpdateCameraPosEnd();
    }

    protected override void onUpdateCameraPosEnd()
    {
        CampaignSigns.ShowPool(energyBottleObj);
        CampaignSigns.ShowStrength(m_widgets, CampaignWidgets.NUMBER_TYPE_STAMINA_POTION);
    }
}
