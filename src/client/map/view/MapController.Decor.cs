using Highmarch.Engine;

namespace Highmarch.Client;

// Signs over the map: the way home, monsters met for the first time, cities that change their dress or their place.
public sealed partial class MapController
{
    private const string FirstMet = Constant.FIRST_MEET_WORLD_BOSS, Flown = "worldboss_init";

    private HomeArrow? homeArrow;
    private bool showWorldBossWord;

    private void SetMyCityDirection()
    {
        if (homeArrow == null) return;
        var game = GameMain.Instance;
        var home = game.getCurCityCoor(game.getCurCityId());
        var (x, y) = Middle;
        var point = getScreenPoint(home.X - 0.5f, home.Y + 0.5f) + Stage.Current.Screen / 2;
        var view = View;
        homeArrow.Point((int)home.X - x, (int)home.Y - y, view with { X = view.X - WindowEdge.Away, Width = view.Width + 2 * WindowEdge.Away }, home.X < 1
            || IsNear(home.X - x, home.Y - y) && ShownPart.Contains(new System.Numerics.Vector2(point.X, Stage.Current.Screen.Y - point.Y)));
    }

    /// <summary>Beyond that a point may lie behind the camera, and comes out mirrored.</summary>
    private static bool IsNear(float x, float y) => MathF.Abs(x) < WindowSide && MathF.Abs(y) < WindowSide;

    public void HiteCityDirectionRoot() => homeArrow?.visible = false;

    /// <summary>The first monster that the player sees is shown to him closely, and each new one is announced.</summary>
    private void worldBossAnim()
    {
        if (isAVAMinimapMapController()
            || IsFlying
            || !GameMain.Instance.IsHaveRealWorldBoss()
            || WorldBossController.instance.GetCurBoss() is not { } boss
            || !IsOnScreen(boss.xCoord, boss.yCoord))
            return;
        var settings = Stage.Current.Services.Settings;
        if (showWorldBossWord && WorldBossController.instance.IsFirstMeetWorldBoss(boss.bossId))
        {
            showWorldBossWord = false;
            settings.Set(FirstMet, boss.bossId);
            SetWorldMapShowWord(Datas.getArString("WorldBoss.Information_Text1"));
        }
        else if (settings.Get(Flown, 0) != 0) showWorldBossWord = true;
        else lerp_recenterMapWithCoor(boss.xCoord, boss.yCoord);
    }

    private bool IsOnScreen(int x, int y) => IsNear(x - Middle.X, y - Middle.Y) && isInScreen(getScreenPoint(x, y));

    public void setCanShowWorldBossWord() => showWorldBossWord = true;

    public void SetWorldMapShowWord(string word)
    {
        if (WorldBossController.instance.GetCurBoss() is { } boss && IsOnScreen(boss.xCoord, boss.yCoord)) Tell(word);
    }

    public void showTournamentInfo()
    {
        if (_Global.INT32(GameMain.Instance.getSeed().At("player", "allianceId")) == 0)
        {
            MenuMgr.Instance?.PushMessage(Datas.getArString("PVP.Battle_FailToaster"));
            return;
        }
        if (slotInfo is not { } tile || selectedTileName is not { } selected)
        {
            MenuMgr.Instance?.PushMessage(Datas.getArString("MapView.ChooseTile"));
            return;
        }
        var (type, x, y) = (_Global.INT32(tile["tileType"]), _Global.INT32(tile["xCoord"]), _Global.INT32(tile["yCoord"]));
        var contested = type is >= FromAllianceTiles and <= Constant.TileType.TILE_TYPE_AVA_LAST;
        if (contested && showedTileName == selected) return;
        showedTileName = selected;
        ShowTournamentMarches(x, y, type);
        var isWar = isAVAMinimapMapController();
        var text = Datas.GetFormattedString(contested ? "PVP.Battle_Toaster1" : "PVP.Battle_Toaster2",
            isWar ? Datas.getArString(AvaUtility.GetTileNameKey(type)) : TournamentManager.getTileName(tile),
            $"{_Global.GetString(x)}, {_Global.GetString(y)}");
        if (isWar) (MenuMgr.Instance?.getMenu("AvaMainChrome") as AvaMainChrome)?.ShowMarchLineTipBar(text);
        else Tell(text);
    }

    /// <summary>The tile of which was told last: a second question about the same one is no news.</summary>
    private (int X, int Y)? showedTileName;

    private void Tell(string text)
    {
        if (tipBarOfMarchLine is not { } bar) return;
        bar.InitForWorldMap();
        bar.setInfoContent(text);
        bar.WorldMapShow();
        bar.ReSetRect();
    }

    /// <summary>Draws in front of what is told of a tile.</summary>
    public override int GuiDepth => 1;

    protected override void OnGui()
    {
        if (tipBarOfMarchLine is not { visible: true } bar || MenuMgr.Instance is not { } menus || !menus.CanTouchMap()) return;
        _Global.setGUIMatrix();
        bar.Draw();
    }

    /// <summary>The player's castle wears what its record tells.</summary>
    public void ReplacePlayerCitySkin() => tileMgr?.ForgetAll();

    /// <summary>The dress shows before the server has told of it.</summary>
    public void ReplacePlayerCitySkinImmediately(bool isDefault, string skinId)
    {
        var game = GameMain.Instance;
        var home = game.getCurCityCoor(game.getCurCityId());
        if (MapMemCache.instance.World.getTileInfoData((int)home.X, (int)home.Y) is not { } tile) return;
        if (_Global.INT32(tile["tileType"]) != Constant.TileType.CITY
            || _Global.INT32(tile["tileUserId"]) != game.getUserId()
            || _Global.INT32(tile["tileCityId"]) != game.getCurCityId())
            return;
        tile.Add("skinRes", skinId);
        tileMgr?.Forget((int)home.X, (int)home.Y);
    }

    /// <summary>A cloud of dust and light where a city has just come down.</summary>
    public void MoveCityAni(int x, int y)
    {
        if (!IsInView(x, y) || Stage.Current.Objects.Make("Effect/CityMove", Object) is not { } effect) return;
        effect.LocalPosition = Frame.Tile(x, y);
        effect.Destroy(3);
    }

    public void SetAllRallyBossMarchUnActive() => marches.HideBossMarches();
    public bool IsFire(int x, int y, int marchId, int fromPlayerSkinId) => marches.Fires.IsFire(x, y, marchId, fromPlayerSkinId);
}
