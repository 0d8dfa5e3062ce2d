/*
 * Shows the current city's resources, population, happiness, tax and protection limits. OnSecond
 * rewrites the labels and refills the list each time it runs, so the page follows the city without
 * being told. GetList builds one Hashtable for each resource through Row, and ResItem turns it
 * into a row. Two notifications refill the list at once.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>What the current city has of everything, what it yields, and what its people are like.</summary>
public sealed class ResourceMenu : HeadedMenu
{
    private const string Boosted = "Boost_Resource", Added = "AddResource";

    public ScrollList resourceList = null!;
    public ResItem itemTemplate = null!;
    public Label population = null!, idle = null!, populationCap = null!, happy = null!, taxRate = null!, protectLimit = null!, roziriLimit = null!, feast = null!;
    public Label? frame;

    public override void Init()
    {
        base.Init();
        // The template is set up before the list takes it for its rows.
        itemTemplate.Init();
        resourceList.Init(itemTemplate);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        SetMenuTitle(GameMain.Instance.getCurCityId());
    }

    /// <summary>The stores grow, the people work or go with the army.</summary>
    protected override void OnSecond()
    {
        var (city, resources) = (GameMain.Instance.getCurCityId(), Resource.Instance);
        // The rows are made anew each time, so nothing should be kept in a row's Hashtable from
        // one second to the next.
        GetList();
        Write(population, "Common.Population", _Global.NumFormat(resources.populationCount(city)));
        Write(populationCap, "ShowPopTooltip.PopLimit", _Global.NumFormat(resources.populationCap(city)));
        Write(idle, "ShowPopTooltip.IdlePop", _Global.NumFormat(resources.populationIdle(city)));
        // Idle people can fall below zero; the red colour tells that more are bound than the city
        // has.
        idle.SetNormalTxtColor(resources.populationIdle(city) < 0 ? FontColor.New_PopUp_Title_Red : FontColor.New_Describe_Grey_1);       // the fields stand still
        var song = resources.SongEnd(city) - GameMain.unixtime;
        // The remaining time is added only while the song runs, so otherwise the line ends with
        // the percentage.
        Write(happy, "Common.Happiness", resources.populationHappiness(city) + "%" + (song > 0 ? $" ({_Global.timeFormatStr(song)})" : ""));
        Write(taxRate, "Common.Tax", resources.taxRate(city) + "%");
        Write(protectLimit, "ResourceTips.ProtectionLimit", _Global.NumSimlify2(resources.GetProtCnt(city)));
        var carmot = resources.GetRoziriProtCnt(city);
        // A negative count means there is no limit to show, hence the dashes; 0 is shown as a
        // number.
        roziriLimit.txt = carmot < 0 ? "Roziri Protection Limit:--" : "Roziri Protection Limit: " + _Global.NumSimlify2(carmot);
        var meal = resources.FeastEnd(city) - GameMain.unixtime;
        // Held at 0 so that a finished feast does not format a negative time; the label is then
        // hidden anyway.
        Write(feast, "ResourceTips.Feast", _Global.timeFormatStr(Math.Max(0, meal)));
        feast.SetVisible(meal > 0);
    }

    private static void Write(Label label, string key, string value) => label.txt = Datas.getArString(key) + ": " + value;

    /// <summary>Reads the rows anew: food, wood, stone, ore, gold.</summary>
    public void GetList() => resourceList.SetData(new[] { 1, 2, 3, 4, 0 }.Select(Row).ToArray());

    private static Hashtable Row(int id)
    {
        var row = Resource.Instance.getData(id);
        // Gold has no upkeep buff, so its row goes without the key.
        if (id == 0) return row;
        var order = GameMain.Instance.getCurCityOrder();
        // The buff's end is stored per city under the city's order: the city with order 2 reads
        // "bT3402". The buff counts only while the time is before that end.
        row["upkeepBuff"] = GameMain.unixtime < _Global.INT64(GameMain.Instance.getSeed().At("bonus", "bC3400", "bT340" + order));
        return row;
    }

    public void SetMenuTitle(int curCityId)
    {
        if (menuHead?.l_title is not { } title || GameMain.Instance.GetCityInfo(curCityId) is not { } city) return;
        // Font and style come first, because the clipping below measures the text with them.
        title.SetFont();
        title.mystyle.RichText = false;   // players name their cities
        // Only the name is shortened to fit the width; the coordinates are passed apart so that
        // they stay readable after a long name.
        title.txt = _Global.GUIClipToWidth(title.mystyle, _Global.GetString(city["a1"]), title.rect.Width, "...",
            $" ({_Global.GetString(city["a2"])},{_Global.GetString(city["a3"])})");
    }

    public override void handleNotification(string? type, object? body)
    {
        // A boost or an added resource shows at once instead of with the next second.
        if (type is Boosted or Added) GetList();
    }

    public override void Update()
    {
        base.Update();
        resourceList.Update();
    }

    public override void DrawBackground()
    {
        base.DrawBackground();
        frame?.Draw();
    }

    public override void DrawItem()
    {
        population.Draw();
        idle.Draw();
        populationCap.Draw();
        happy.Draw();
        taxRate.Draw();
        protectLimit.Draw();
        roziriLimit.Draw();
        feast.Draw();
        resourceList.Draw();
    }

    public override void OnPopOver()
    {
        resourceList.Clear();
        base.OnPopOver();
    }
}
