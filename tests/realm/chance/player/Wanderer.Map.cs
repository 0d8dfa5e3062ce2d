using System.Globalization;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// The map under his hand, and the troops that he chooses there.
internal sealed partial class Wanderer
{
    /// <summary>The tile of the map that he has tapped last.</summary>
    public (int X, int Y) Tapped { get; private set; }

    /// <summary>Taps on that tile of the map, wherever it is; false when nothing is told of it.</summary>
    public bool TapTile(int x, int y)
    {
        Tapped = (x, y);
        Go(GameMain.WORLD_SCENCE_LEVEL);
        GameMain.Instance.searchWorldMap(x, y);
        return Tap(GameMain.Instance.getMapController(), MapMemCache.instance.World, x, y);
    }

    /// <summary>The same on the field of the war, on which he stands already.</summary>
    public bool TapFieldTile(int x, int y)
    {
        GameMain.Instance.searchWorldMap2(x, y);
        return Tap(GameMain.Instance.getMapController2(), MapMemCache.instance.War, x, y);
    }

    private bool Tap(MapController? map, MapMemCache.DataSet tiles, int x, int y)
    {
        story.Add(string.Create(CultureInfo.InvariantCulture, $"tap tile {x},{y}"));
        Wait(0.5);
        if (map == null || !Comes(() => !map.isFetchingTile() && tiles.getTileInfoData(x, y) != null, 15)) return false;
        Wait(0.5);
        Click(map.getScreenPoint(x - 0.5f, y + 0.5f) + game.Stage.Screen / 2);
        Rest();
        return Comes(() => map.tileInfoPopUp is { IsDisplaying: true }, 3);
    }

    public bool HasTroops => Ruler.Seed.Children("units", City.Key).Any(kind => kind.Value.Long() > 0);

    /// <summary>Pulls one of the sliders of a list of troops; false where nobody can be chosen.</summary>
    public bool Choose()
    {
        if (!MaySitThere() || One(Drawn.Select(it => it.Widget).OfType<Slider>().Distinct()) is not { } slider) return false;
        Slide(slider);
        return Chosen.Length > 0;
    }

    /// <summary>What the boxes say, by the names beside them, as promises. A page that remembers the last choice may have more of it further down.</summary>
    public (string What, long Change)[] Chosen
    {
        get
        {
            if (MenuMgr.Instance.getMenu(MenuMgr.Instance.GetCurMenuName()) is ChooseTroopsMenu { Rows: var rows })
                return [.. rows.ToArray().Where(row => row.selectCount > 0).Select(row => (Datas.getArString("unitName.u" + row.troopId.ToString(CultureInfo.InvariantCulture)), -row.selectCount))];
            var seen = Boxes.Select(box => (Beside(box).First(it => it.Text != "").Text, -Amount(box.Text))).ToList();
            if (Shows("Choose troops") && (IsAt("MarchMenu") || IsAt("ChooseTroops")))
                seen.AddRange(MarchDataManager.Instance.troopList.Where(troop => !seen.Exists(row => row.Text == troop.troopName)).Select(troop => (troop.troopName, -troop.selectNum)));
            return [.. seen.Where(row => row.Item2 < 0)];
        }
    }

    private IEnumerable<GuiDrawn> Boxes => Drawn.Where(it => it.Widget is InputText && it.Area is { X: > 350, Y: > 100, Bottom: < 820 } && it.Text != "" && char.IsDigit(it.Text[0]));
}
