using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// A tap chooses a tile and opens what is told of it.
public sealed partial class MapController
{
    private const int FromAllianceTiles = 60, Snow = 1;

    /// <summary>The present touch is the map's, not the open popup's.</summary>
    private bool responseTouch = true;
    /// <summary>The tile that was chosen last: a second tap on it only closes what is open.</summary>
    private (int X, int Y)? lastHitName;
    /// <summary>A tap on a tile that was not known yet; the next reply takes it up, once.</summary>
    private (int X, int Y)? pendingTap;
    private HashObject? slotInfo;

    public override void onTouchBegin(Vector2 point)
    {
        pendingTap = null;
        responseTouch = tileInfoPopUp is not { visible: true } popup || !popup.rect.Contains(new Vector2(point.X, Stage.Current.Screen.Y - point.Y));
        if (responseTouch) HidePopup();
    }

    /// <summary>The tile under a point of the screen, as the player sees it.</summary>
    public (int X, int Y)? TileAt(Vector2 point)
    {
        if (curCamera is not { Alive: true } camera) return null;
        using (camera.Bend())
            return TileFrame.Meet(camera.Ray(point)) is { } ground && Frame.At(ground) is var at && at.X >= 1 && at.Y >= 1 && at.X <= m_mapTotalCols && at.Y <= m_mapTotalRows
                ? at
                : null;
    }

    public override void hit(Vector2 point)
    {
        if (isAVAMinimapMapController() && IsWarFrozen) return;
        if (homeArrow?.Covers(new(point.X, Stage.Current.Screen.Y - point.Y)) == true)
        {
            hitNGUI(point);
            return;
        }
        if ((BossAt(point) ?? TileAt(point)) is { } tile) hitTile(tile.X, tile.Y);
    }

    /// <summary>A tap on the arrow brings the map back to the player's city.</summary>
    public override void hitNGUI(Vector2 point)
    {
        if (!responseTouch) return;
        var home = GameMain.Instance.getCurCityCoor(GameMain.Instance.getCurCityId());
        search((int)home.X, (int)home.Y);
    }

    /// <summary>The tile of the monster at that point, if there is one: a monster covers more than its own tile.</summary>
    private (int X, int Y)? BossAt(Vector2 point)
    {
        if (isAVAMinimapMapController()) return null;
        foreach (var (_, boss) in WorldBossController.instance.GetBossObjDic())
            if (boss is { Alive: true } && boss.Get<KillSelf>() is { } figure && figure.Covers(new(point.X, Stage.Current.Screen.Y - point.Y))) return figure.Tile;
        return null;
    }

    private void hitLastSlot()
    {
        if (pendingTap is not { } tile) return;
        pendingTap = null;
        hitTile(tile.X, tile.Y, true);
    }

    private void hitTile(int x, int y, bool again = false)
    {
        if (!again) ParticalEffectMgr.getInstance().playEffect(Snow);
        if (!responseTouch) return;
        if (!again) SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
        if (lastHitName == (x, y))
        {
            lastHitName = null;
            return;
        }
        if (tiles.getTileInfoData(x, y) is not { } record)
        {
            if (!again) pendingTap = (x, y);
            return;
        }
        var type = _Global.INT32(record["tileType"]);
        if (HitBoss(x, y, type) || TileTypes.IsWarBog(type)) return;
        int keyX = x, keyY = y;
        if (TileTypes.ToKeyTile(type, ref keyX, ref keyY) && (record = tiles.getTileInfoData(keyX, keyY)) == null) return;
        slotInfo = record;
        lastHitName = (x, y);
        Select(x, y, type);
        ShowTournamentMarches(keyX, keyY, type);
        PlacePopup(x, y);
        if (MayOpen(keyX, keyY, type)) OpenPopup(record!);
    }

    private void ShowTournamentMarches(int x, int y, int type)
    {
        if (isAVAMinimapMapController()) return;
        if (TileTypes.IsTournament(type)) TournamentMarchManager.Instance.showMarch(MapMemCache.TileName(x, y));
        else TournamentMarchManager.Instance.cleanup();
    }

    /// <summary>Opens a monster's own screen. False when there is no monster on the tile.</summary>
    private bool HitBoss(int x, int y, int type)
    {
        var bosses = WorldBossController.instance;
        if (isAVAMinimapMapController() || bosses.GetWorldBossInfo(x, y) is not { } boss)
        {
            bosses.UnSelectBoss();
            return false;
        }
        MenuMgr.Instance?.PushMenu("WorldBossInfoMenu", boss, "trans_zoomComp");
        if (!Stage.Current.Services.Settings.Has("beforeFirstAttackWorldBoss")) bosses.SelectBoss();
        else if (!TileTypes.IsWarBog(type))
        {
            lastHitName = (x, y);
            Select(x, y, type);
        }
        return true;
    }

    /// <summary>Whether the player may look at a tile. If not, he is told why.</summary>
    private bool MayOpen(int x, int y, int type)
    {
        if (type >= FromAllianceTiles && _Global.INT32(GameMain.Instance.getSeed().At("player", "allianceId")) == 0)
        {
            MenuMgr.Instance?.PushMessage(Datas.getArString("PVP.Battle_FailToaster"));
            return false;
        }
        if (isAVAMinimapMapController() || CollectionResourcesMgr.instance().Find(x, y) is not { } goods) return true;
        return MayGather(goods.resourcesType == CollectionResourcesMgr.Carmot);
    }

    /// <summary>Whether the castle is high enough to gather carmot, or other goods.</summary>
    internal static bool CanGather(bool carmot) => Resource.Instance.GetCastleLevel() >= (carmot ? MarchRules.CastleForCarmot : MarchRules.CastleForGoods);

    /// <summary>The same; if it is not, the player is told so.</summary>
    internal static bool MayGather(bool carmot)
    {
        if (CanGather(carmot)) return true;
        ErrorMgr.Instance.PushError("", Datas.getArString(carmot ? "Newresource.tile_lackoflevel" : "Error.err_8100"), true, Datas.getArString("Common.OK_Button"), null);
        return false;
    }
}
