using System.Collections;
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One resource of the city, and the items that bring more of it. What an item has changed blinks.</summary>
public sealed class BoostResource : PopMenu
{
    private const float duration = 0.2f;
    private const int maxCount = 8, Gold = 0, Food = 1;

    public Label seperateLine = null!, icon = null!, itemName = null!, buff = null!, label1 = null!, label2 = null!, label3 = null!, label4 = null!;
    public ScrollList scrollList = null!;
    public BoostItem boostItem = null!;

    private int resourceId;
    private long buffEndTime;
    /// <summary>What blinks, and since when.</summary>
    private (Label Label, double Since)? blinking;

    /// <summary>Two boosts and three crates; gold, food, wood, stone, ore.</summary>
    private static int[] ItemsFor(int resource) => [101 + 10 * resource, 102 + 10 * resource, 1005 + 10 * resource, 1006 + 10 * resource, 1007 + 10 * resource];

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Common.ProductionBoost_Title");
        seperateLine.setBackground("between line", TextureType.DECORATION);
        icon.useTile = true;
        boostItem.Init();
        scrollList.Init(boostItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        StopBlinking();
        resourceId = _Global.INT32((param as IDictionary)?["recType"]);
        itemName.txt = Datas.getArString("ResourceName.a" + Text(resourceId));
        icon.tile = TextureMgr.Instance.IconSpt.GetTile("icon_rec" + Text(resourceId));
        initComponent();
        Shop.Instance.getShopData(SetItems);
    }

    private void SetItems()
    {
        scrollList.SetData(ItemsFor(resourceId));
        scrollList.ResetPos();
    }

    private void initComponent()
    {
        var told = Resource.Instance.getData(resourceId);
        long Of(string key) => _Global.INT64(told[key]);
        string Line(string key, long amount, bool hourly) => $"{Datas.getArString(key)}: {_Global.NumFormat(amount)}{(hourly ? "/" + Datas.getArString("TimeStr.timeHr") : "")}";
        string owned = Line("Common.youOwn", Of("owned"), false), room = Line("Common.Capacity", Of("cap"), false);
        (label1.txt, label2.txt, label3.txt, label4.txt) = resourceId switch
        {
            Gold => (Line("Common.Production", Of("product"), true), owned, Line("Generals.salary", Of("upkeep"), true), ""),
            Food => (Line("Common.Production", Of("product") + Of("upkeep"), true), owned, Line("Common.UpKeep", Of("upkeep"), true), room),
            _ => (Line("Common.Production", Of("product"), true), owned, room, ""),
        };
        buffEndTime = ProductionRules.BoostEnd(GameMain.Instance.getSeed(), resourceId);
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type is not (Constant.Notice.ADD_RESOURCE or Constant.Notice.BOSST_RESOURCE)) return;
        initComponent();
        scrollList.UpdateData();
        StopBlinking();
        blinking = (type == Constant.Notice.ADD_RESOURCE ? label2 : buff, Stage.Current.Clock.Now);
    }

    private void StopBlinking()
    {
        blinking?.Label.SetVisible(true);
        blinking = null;
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
        var left = buffEndTime - GameMain.unixtime;
        buff.txt = left <= 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"(+{(resourceId == Gold ? 100 : 25)}% {_Global.timeFormatStr(left)})");
        if (blinking is not { } it) return;
        var step = (int)((Stage.Current.Clock.Now - it.Since) / duration);
        if (step > maxCount) StopBlinking();
        else it.Label.SetVisible(step % 2 == 1);
    }

    public override void DrawItem()
    {
        seperateLine.Draw();
        icon.Draw();
        itemName.Draw();
        buff.Draw();
        label1.Draw();
        label2.Draw();
        label3.Draw();
        label4.Draw();
        scrollList.Draw();
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        base.OnPopOver();
    }
}
