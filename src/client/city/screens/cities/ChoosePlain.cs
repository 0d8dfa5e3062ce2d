/*
 * Lists the plains among the wild tiles of all the player's cities, gathered from the seed each
 * time the page is opened, so that one can be chosen.
 */
namespace Highmarch.Client;

/// <summary>The plains that the player's cities have conquered.</summary>
public sealed class ChoosePlain : SubMenu
{
    public ScrollList scrollList = null!;
    public PlainItem plain = null!;
    public Label? line;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        plain.Init();
        scrollList.Init(plain);
        title?.txt = Datas.getArString("PlayerInfo.AddCityPopSelectPlain");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var seed = GameMain.Instance.getSeed();
        // Each city's "a0" leads to its tiles: 12 gives "city12" under "wilderness". A city
        // without such an entry adds nothing, and a seed without cities gives an empty list. Only
        // tiles of the plain type are kept.
        scrollList.SetData((seed["cities"] ?? []).SelectMany(city => seed.At("wilderness", "city" + _Global.GetString(city.Value["a0"])) ?? [])
            .Select(tile => tile.Value).Where(tile => _Global.INT32(tile["tileType"]) == Constant.TileType.PLAIN).ToArray());
    }

    public void Clear() => scrollList.Clear();

    public override void Update() => scrollList.Update();

    /// <summary>Draws nothing: the pop-up around it has the paper already.</summary>
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        line?.Draw();
        scrollList.Draw();
    }
}
