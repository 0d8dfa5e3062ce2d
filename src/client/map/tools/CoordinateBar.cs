/*
 * Takes a pair of coordinates and moves the map there. Init ties the buttons to their actions; the
 * search and the way home both end in Go, which chooses between the war map and the world map at
 * the moment of the tap. The parts may be missing, and what belongs to them is then passed over.
 */
namespace Highmarch.Client;

/// <summary>The strip over the map: where to go, the way home, bookmarks, and what is to be seen. It acts on the map in front.</summary>
public sealed class CoordinateBar : UIObject
{
    public Label? bgLabel, xLabel, yLabel;
    public InputText? textInputX, textInputY;
    public Button? searchBtn, myCityBtn, bookmarkBtn, showLevelBtn, showMarchLineBtn;

    /// <summary>
    /// Null where the input is missing; the search then uses 1 for that coordinate.
    /// </summary>
    private NumberBox? x, y;

    /// <summary>The bar's own layout, which the overlay puts on top.</summary>
    public UIFrame? UIFrame { get; private set; }

    private static bool IsWar => MapController.IS_AVA_NOW;
    /// <summary>
    /// Asked anew at each tap, so one bar serves both maps; without a controller the tap does
    /// nothing.
    /// </summary>
    private static MapController? InFront => IsWar ? GameMain.Instance.getMapController2() : GameMain.Instance.getMapController();

    public override void Init()
    {
        base.Init();
        xLabel?.txt = Datas.getArString("Common.X");
        yLabel?.txt = Datas.getArString("Common.Y");
        if (textInputX != null && textInputY != null) FormFields.Init(searchBtn, textInputX, textInputY);
        if (textInputX != null) x = new(textInputX, Constant.Map.WIDTH);
        if (textInputY != null) y = new(textInputY, Constant.Map.HEIGHT);
        searchBtn?.OnClick = () => Go(x?.Value ?? 1, y?.Value ?? 1);
        myCityBtn?.OnClick = GoHome;
        bookmarkBtn?.OnClick = () => MenuMgr.Instance?.PushMenu("BookmarkMenu", null);
        showLevelBtn?.OnClick = () => InFront?.toggleShowTileLevel();
        showMarchLineBtn?.OnClick = () => InFront?.showTournamentInfo();
        UIFrame = TextureMgr.Instance.LoadUILayout("CoordinateBar", new Dictionary<string, object> { [UIMenu.ThisMenu] = this });
    }

    /// <summary>
    /// Writes straight into the input; the number is brought into range when the search reads
    /// Value.
    /// </summary>
    public void setXFieldContent(string text) => textInputX?.txt = text;
    public void setYFieldContent(string text) => textInputY?.txt = text;

    private static void Go(int x, int y)
    {
        var game = GameMain.Instance;
        InputText.closeActiveInput();
        if (IsWar)
        {
            game.hideTileInfoPopup2();
            // The boxes allow numbers up to the size of the world map, so the upper end is cut
            // again for the war map.
            game.searchWorldMap2(Math.Min(x, Constant.Map.AVA_MINIMAP_WIDTH), Math.Min(y, Constant.Map.AVA_MINIMAP_HEIGHT));
            return;
        }
        game.hideTileInfoPopup();
        game.searchWorldMap(x, y);
    }

    /// <summary>
    /// In war home is the outpost, otherwise the current city, with x in a2 and y in a3; without a
    /// city record nothing moves.
    /// </summary>
    private static void GoHome()
    {
        var game = GameMain.Instance;
        if (IsWar) Go(GameMain.Ava.Seed.MyOutPostTileX, GameMain.Ava.Seed.MyOutPostTileY);
        else if (game.GetCityInfo(game.getCurCityId()) is { } city) Go(_Global.INT32(city["a2"]), _Global.INT32(city["a3"]));
    }
}
