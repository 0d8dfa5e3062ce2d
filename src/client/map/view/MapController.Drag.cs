using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The ground follows the finger.
public sealed partial class MapController
{
    private const float DRAGGING_SPEED_FACTOR_ON_CAMERA_SIZE = 0.145f;
    /// <summary>Ways up and down count more: the ground is seen at a slant.</summary>
    private const float Slant = 1.8f;

    /// <summary>Where the screen's up and right lead on the ground.</summary>
    private static readonly Vector3 upIso = Vector3.Normalize(new(1, 0, 1)), rightIso = Vector3.Normalize(new(1, 0, -1));

    private bool dragged;
    /// <summary>Goods are not asked for in the midst of a drag.</summary>
    private bool isUpdateTilesRoziri = true;

    protected override void onMoveBegin(Touch touch)
    {
        (dragged, isUpdateTilesRoziri) = (true, false);
        if (MenuMgr.Instance is not { } menus) return;
        var place = new RectF(0, menus.getCoordinateBarHeight() + 10, 640, 50);
        menus.showSceneMessage(WhereText, false, false, place, place, float.PositiveInfinity);
    }

    private string WhereText => $"({_Global.GetString(Middle.X)},{_Global.GetString(Middle.Y)})";

    protected override void move(Vector3 way)
    {
        if (!responseTouch) return;
        if (!dragged) onMoveBegin(default);                 // a search has ended it in between
        way *= getMoveMapAddSpeed();
        HidePopup();
        (moveEndTimer, lastHitName, pendingTap, searched) = (-1, null, null, null);
        var before = Middle;
        moveCamera(-CamSize * DRAGGING_SPEED_FACTOR_ON_CAMERA_SIZE * (upIso * (way.Z * Slant) + rightIso * way.X));
        Unselect();
        ShowGrid(true);
        computeLeftTopTile();
        if (Middle == before) return;
        show();
        MenuMgr.Instance?.setSceneMessage(WhereText);
    }

    protected override void onMoveEnd(Touch touch) => StopDrag();
    protected override void onScaleBegin(Touch first, Touch second) => StopDrag();

    /// <summary>However a drag ends: by the finger, by a second one, or with the scene.</summary>
    private void StopDrag()
    {
        if (!dragged) return;
        (dragged, isUpdateTilesRoziri, moveEndTimer) = (false, true, 0);
        ShowGrid(false);
        MenuMgr.Instance?.forceFinishSceneMessage();
        computeLeftTopTile();
        show();
    }
}
