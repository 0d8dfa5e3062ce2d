/*
 * Draws one row of the conquest list and handles its three buttons: go to the tile on the map,
 * abandon it, or shorten its recovery. SetRowData fills the row from a Castle.ConquerItem and
 * decides whether a countdown runs; OnSecond then carries the countdown on and ends it. Rows can
 * be given other data at any time, so work that waits for an answer must hold on to its own tile
 * and not read conquerItem later.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A wild tile of the city: where it lies, how it is, and what can be done with it.</summary>
public sealed class ConquertItem : ListItem
{
    public Label labelTypeAndCoor = null!, labelLevel = null!, labelStatus = null!, labelPosition = null!, labelDivideline = null!;
    public Label timeIcon = null!, leftTime = null!, tilePic = null!, stateLabel = null!;
    public Button btnAbandon = null!, btnSpeed = null!;
    public SimpleButton btnPositionWild = null!;

    private Castle.ConquerItem conquerItem = new();
    /// <summary>
    /// True while the tile recovers; Recovers sets it along with the visibility of the button, icon
    /// and time.
    /// </summary>
    private bool isNeedTimeCounter;

    public override void Init()
    {
        base.Init();
        btnPositionWild.OnClick = handlePositionWild;
        btnAbandon.OnClick = handleAbandon;
        btnSpeed.OnClick = handleSpeedup;
        labelDivideline.setBackground("between line_list_small", TextureType.DECORATION);
        btnPositionWild.alpha = 0.3f;
    }

    public override void SetRowData(object? data)
    {
        // Data of another type, or null, gives an empty item, so the handlers need no null check.
        conquerItem = data as Castle.ConquerItem ?? new();
        var survey = WildernessMgr.Instance.canTileSurvey(conquerItem.type);
        // Must come before the state text, which reads isNeedTimeCounter. A tile recovers only if
        // its type can be surveyed, no survey is under way and the end lies ahead: at time 940
        // with an end of 1000 it does, at 1000 it no longer does.
        Recovers(survey && !conquerItem.isSurveying && GameMain.unixtime < conquerItem.coldDownTime);
        // The first case that fits wins: a type that can't be surveyed says so whatever its times
        // are, and a running survey goes before recovery.
        stateLabel.txt = Datas.getArString(!survey ? "Common.CannotSurvey" : conquerItem.isSurveying ? "Common.Surveying"
            : isNeedTimeCounter ? "OpenPalace.TileRecovering" : "OpenPalace.ReadyToSurvey");
        tilePic.Background = CityPicture.OfWild(conquerItem.type, conquerItem.tilePicName);
        labelTypeAndCoor.txt = conquerItem.tileName;
        labelPosition.txt = $"({conquerItem.xCoor},{conquerItem.yCoor})";
        labelLevel.txt = _Global.Level(_Global.INT64(conquerItem.level));
        labelStatus.txt = conquerItem.status;
        btnAbandon.txt = Datas.getArString("Common.Abandon");
        btnAbandon.IsAbout(conquerItem.id);        // an enemy may have taken the land above it
        btnSpeed.txt = Datas.getArString("Common.Speedup");
    }

    private void Recovers(bool on)
    {
        isNeedTimeCounter = on;
        btnSpeed.SetVisible(on);
        timeIcon.SetVisible(on);
        leftTime.SetVisible(on);
    }

    protected override void OnSecond()
    {
        if (!isNeedTimeCounter) return;
        // With an end of 1000 and a time of 940, left is 60 and is shown. At 1000 the difference
        // is 0, so the countdown stops and the row turns to ready without new data from the list.
        if (conquerItem.coldDownTime - GameMain.unixtime is > 0 and var left)
        {
            leftTime.txt = _Global.timeFormatStr(left);
            return;
        }
        Recovers(false);
        stateLabel.txt = Datas.getArString("OpenPalace.ReadyToSurvey");
    }

    private void handlePositionWild()
    {
        // The menu is closed first, then the tile is marked, and then the map moves to it.
        MenuMgr.Instance.PopMenu("");
        GameMain.Instance.setSearchedTileToHighlight(conquerItem.xCoor, conquerItem.yCoor);
        GameMain.Instance.gotoMap(conquerItem.xCoor, conquerItem.yCoor);
        MapMoveAnim.avoidForceUpdateWorldMapWithinSecond(2);
    }

    private void handleSpeedup()
    {
        // The countdown may have ended and hidden the button, in which case nothing opens. The
        // menu gets the wilderness looked up by id, not this row's item.
        if (btnSpeed.isVisible()) MenuMgr.Instance.PushMenu("SpeedUpMenu", WildernessMgr.Instance.getWilderness(conquerItem.id), "trans_zoomComp");
    }

    private void handleAbandon()
    {
        var tile = conquerItem;     // the row may show another one by the time of the answer
        MenuMgr.Instance.Ask(new(Datas.getArString(tile.isSurveying ? "MessagesModal.AbandonTile" : "Common.SureAbandon"),
            () => Attack.Instance.wildernessAbandon(tile.id, tile.xCoor, tile.yCoor, _ => Abandoned(tile.id))));
    }

    private static void Abandoned(int tile)
    {
        // The tile leaves the local records before the page asks anew. Passing null keeps the
        // castle that the page knows; if the castle menu can't be found, only the refresh is left
        // out.
        WildernessMgr.Instance.abandonWilder(tile);
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.AbandonWildSuccess"));
        (MenuMgr.Instance.getMenu("NewCastleMenu") as NewCastleMenu)?.conquerContent.setData(null);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        labelDivideline.Draw();
        labelTypeAndCoor.Draw();
        labelPosition.Draw();
        labelLevel.Draw();
        labelStatus.Draw();
        btnAbandon.Draw();
        btnSpeed.Draw();
        timeIcon.Draw();
        leftTime.Draw();
        tilePic.Draw();
        stateLabel.Draw();
        // The map button is drawn last, over the row, in translucent black. The former colour is
        // put back so that the tint does not spread to what is drawn next.
        var color = gui.Color;
        gui.Color = new(0, 0, 0, 0.4f);
        btnPositionWild.Draw();
        gui.Color = color;
        gui.EndGroup();
    }
}
