/*
 * Shows a plain with its level and coordinates, and hands its tile id to CreatNewCity when the
 * player picks it. SetRowData builds both the text and the click action from one HashObject.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A plain on which a city can be founded.</summary>
public sealed class PlainItem : ListItem
{
    public Label labelTypeAndCoor = null!;
    public Button arrow = null!;

    public override void Init()
    {
        base.Init();
        icon?.Background = CityPicture.Meadow;
    }

    public override void SetRowData(object? data)
    {
        if (data is not HashObject tile) return;
        // Read once into a local, so the click action keeps this plain's id and does not need the
        // HashObject again.
        var id = _Global.INT32(tile["tileId"]);
        labelTypeAndCoor.txt =
            $"{_Global.WithLevel(Datas.getArString("Common.Plain"), _Global.INT64(tile["tileLevel"]))} ({_Global.GetString(tile["xCoord"])},{_Global.GetString(tile["yCoord"])})";
        btnSelect!.txt = "";
        // Row and arrow do the same. Without a CreatNewCity instance the click does nothing.
        btnSelect.OnClick = arrow.OnClick = () => CreatNewCity.Instance?.SetCityName(id);
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        btnSelect?.Draw();
        labelTypeAndCoor.Draw();
        icon?.Draw();
        arrow.Draw();
        Gui.Current.EndGroup();
    }
}
