/*
 * Fills a page about the army that gathers on one tile. SetData remembers the tile, hides the
 * labels, empties the list and asks RallyPoint for the march; the reply goes to UpdateData, which
 * shows it all. The field tileKey links the two, since a reply counts only while its own key is
 * still the current one, and onClose changes the key so that late replies are dropped. Init must
 * run before SetData, as it prepares the scroll list.
 */
namespace Highmarch.Client;

/// <summary>The player's army that gathers on a tile: who leads it, who is there, and how fast they are.</summary>
public sealed class RoziriTileTroopInfo : ComposedUIObj
{
    public Label l_img = null!, l_name = null!, l_speed = null!, l_tileType = null!, l_owner = null!, seperateLine = null!, line = null!;
    public ScrollList scroll_troop = null!;
    public RallyTroopItem ins_troopItem = null!;

    private string tileKey = "";

    public override void Init()
    {
        component = [l_img, l_name, l_speed, l_tileType, l_owner, seperateLine, line, scroll_troop];
        foreach (var label in (Label[])[seperateLine, line]) label.setBackground("between line", TextureType.DECORATION);
        scroll_troop.Init(ins_troopItem);
    }

    /// <summary>Asks for the march that gathers on the tile. Nothing shows until the server has told of it.</summary>
    public void SetData(string coordx, string coordy)
    {
        // The key goes into the field, which a later call overwrites, and into a local that the
        // callback keeps. If 10_20 is asked for and then 11_20, the first reply compares 10_20
        // with 11_20 and is dropped.
        var key = tileKey = $"{coordx}_{coordy}";
        foreach (var label in (Label[])[l_img, l_name, l_speed, l_tileType, l_owner]) label.SetVisible(false);
        scroll_troop.SetData(Array.Empty<object>());
        // An id of 0 or less means that no march gathers here; the page stays empty and nothing is
        // asked.
        if (CollectionResourcesMgr.instance().GetResourcesMarchIdByCoord(coordx, coordy) is not (> 0 and var march)) return;
        RallyPoint.Instance.viewMarch(march, reply =>
        {
            if (key == tileKey) UpdateData(reply);
        });
    }

    public void UpdateData(HashObject result)
    {
        // A reply without a march leaves the labels hidden, as SetData set them.
        if (result["march"] is not { } march) return;
        var order = GameMain.Instance.getCityOrderWithCityId(_Global.INT32(march["fromCityId"]));
        var knight = _Global.GetString(march["knightName"]);
        foreach (var label in (Label[])[l_img, l_name, l_speed, l_tileType, l_owner]) label.SetVisible(true);
        l_name.txt = $"{Datas.getArString("Common.General")}: {General.Instance.getKnightShowName(knight, order)}";
        (l_img.useTile, l_img.tile) = (true, TextureMgr.Instance.GeneralSpt.GetTile(General.Instance.getGeneralTextureName(knight, order)));
        l_tileType.txt = $"{Datas.getArString("Common.TileType")}: {March.getTileTypeString(_Global.INT32(march["toTileType"]))}";
        l_owner.txt = $"{Datas.getArString("Common.Owner")}: {_Global.GetString(GameMain.Instance.getSeed().At("player", "name"))}";
        l_speed.txt = SpeedText(_Global.DOULBE64(march["roziriCollectSpeed"]), _Global.DOULBE64(march["heroRoziriSpeed"]));
        scroll_troop.SetData(RallyMarchInfo.Who(march));
        scroll_troop.ResetPos();
    }

    /// <summary>An hour's goods, and what heroes and boosts add.</summary>
    private string SpeedText(double second, double more)
    {
        var buffs = BuffAndAlert.Instance;
        // The heroes' part is added as it is, so it counts as hourly; boosts add a share of the
        // plain hourly rate. At 1000 an hour, Carmot gains 1000 with type 2 and 500 with type 1,
        // and other goods gain 500 with any type but 0. With 200 from heroes and a share of 0.5,
        // more becomes 700.
        more += second * Hour * (CollectionResourcesMgr.instance().GetResourcesType(tileKey) == CollectionResourcesMgr.Carmot
            ? buffs.getRoziriCollectBuffType() switch { 2 => 1, 1 => 0.5, _ => 0 }
            : buffs.getResourceCollectBuffType() != 0 ? 0.5 : 0);
        var plain = $"{Datas.getArString("Newresource.tile_gatherspeed")} {_Global.NumSimlify((long)(second * Hour))}/h";
        return more > 0 ? $"{plain} <color=#348620>+ {_Global.NumSimlify((long)Math.Round(more))}/h</color>" : plain;
    }

    public void onClose() => tileKey = "";
    public void Clear() => scroll_troop.Clear();
}
