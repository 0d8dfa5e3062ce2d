using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// What is told of a tile stands beside it; where there is no room the map makes some.
public sealed partial class MapController : TileInfoPopUp.TileInfoPopUpListener
{
    private const int POP_INFO_EDGE = 10;

    public TileInfoPopUp? tileInfoPopUp { get; private set; }

    public void dismissTileInfoPopUp() => tileInfoPopUp?.dismiss();
    public void onTileInfoPopUpDismiss() => lastHitName = null;
    public void hideShareButton() => tileInfoPopUp?.setTileSharedOK();

    /// <summary>The player turns to the map, and writes no more. The last tile stays remembered: the next tap on it only closes.</summary>
    private void HidePopup()
    {
        tileInfoPopUp?.Hide();
        InputText.closeActiveInput();
    }

    private void OpenPopup(HashObject record)
    {
        if (tileInfoPopUp == null) return;
        MenuMgr.Instance?.NoteComing();         // it may lie under the pointer now
        tileInfoPopUp.SetVisible(true);
        tileInfoPopUp.display(record, null);
    }

    private void PlacePopup(int x, int y)
    {
        if (tileInfoPopUp == null || curCamera is not { Alive: true } camera) return;
        if (MenuMgr.Instance is { mainChrom.HasListsBeside: false } menus) menus.mainChromHideAllList();
        tileInfoPopUp.resetRallyAttack();
        var (wide, high) = (tileInfoPopUp.rect.Width, tileInfoPopUp.rect.Height);
        var view = camera.Seen.View;
        var seen = camera.Seen;
        Vector3 above = seen.ToCanvas(Frame.Tile(x, y) + new Vector3(Frame.W / 4, 0, Frame.H / 4)),
            low = seen.ToCanvas(Frame.Tile(x, y) + new Vector3(-Frame.W / 2, 0, -Frame.H / 2));
        // In the war the player's marches stand at the lower edge; they stay free as long as there is room for both.
        var (tall, end) = (low.Y - above.Y, (above.X < view.X || above.X > view.Right ? seen.Shown : view).Bottom);
        if (war != null && MenuMgr.Instance.getMenu("AvaMainChrome") is AvaMainChrome overlay)
            end = Math.Clamp(overlay.MarchesTop, Math.Min(end, view.Y + high + tall + 2 * POP_INFO_EDGE), end);
        // The popup's foot stands on the tile's far half; the whole tile stays above the lower edge.
        var footY = Math.Min(Math.Max(above.Y, view.Y + high + POP_INFO_EDGE), end - tall - POP_INFO_EDGE);
        var half = wide / 2 + POP_INFO_EDGE;
        var foot = new Vector2(Math.Clamp(above.X, half - Free(-1, half - above.X), Stage.Current.Screen.X - half + Free(1, above.X + half - Stage.Current.Screen.X)), footY);
        if (foot != new Vector2(above.X, above.Y) && TileFrame.Meet(seen.Ray(foot)) is { } there && TileFrame.Meet(seen.Ray(new(above.X, above.Y))) is { } here)
        {
            moveCamera(here - there);
            computeLeftTopTile();
            show();
            moveEndTimer = 0;                   // what has come into view is fetched as after a drag
        }
        tileInfoPopUp.rect = new(foot.X - wide / 2, foot.Y - high, wide, high);

        // How far it may stand beside the picture, to the left (-1) or right (1), of what it would like to: signs stand there, too.
        float Free(int way, float wanted)
        {
            const float step = 32;
            var shown = Stage.Current.Shown;
            var (edge, room) = way < 0 ? (0, -shown.X) : (Stage.Current.Screen.X, shown.Right - Stage.Current.Screen.X);
            wanted = Math.Clamp(wanted, 0, room);
            for (var free = 0f; free < wanted; free += step)
                for (var y = footY - high; y <= footY; y += step)
                    if (MenuMgr.Instance.isHitUI(new(edge + way * (free + step), Stage.Current.Screen.Y - y))) return free;
            return wanted;
        }
    }
}
