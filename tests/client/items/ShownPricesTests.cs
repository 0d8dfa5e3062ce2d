namespace Highmarch.Client.Tests;

/// <summary>Pages that offer a few things of the shop where they are needed.</summary>
public sealed class ShownPricesTests : PlayedScreensTest
{
    /// <summary>They look for a price on one shelf. What stands on another seems to cost more than is taken on the day on which it is cheap.</summary>
    [Fact]
    public void TheyShowWhatIsTaken()
    {
        KnightStates.Settle("""{"items": {}}""");
        int[] lessons = [.. ItemWorth.Lessons.Keys];
        int[] boosts = [.. BuffSlot.All.SelectMany(slot => BuffAndAlert.Instance.getSubMenuInfor(slot.Type, slot.Id)?.items ?? [])
            .Select(item => item.id).Where(id => id > 0 && Price(id) > 0 && Shelf(id) < Shop.CHEST)];
        Assert.True(boosts.Length > 10);
        Cut([.. lessons, .. boosts]);
        Open(nameof(GenExpBoostMenu), 3);
        Assert.All(lessons, id => Assert.Contains((Price(id) / 2).ToString(System.Globalization.CultureInfo.InvariantCulture), Shown));
        foreach (var slot in BuffSlot.All)
            foreach (var item in BuffAndAlert.Instance.getSubMenuInfor(slot.Type, slot.Id)?.items ?? [])
                if (boosts.Contains(item.id)) Assert.Equal((item.sub_name, Price(item.id) / 2), (item.sub_name, item.sub_salePrice));
    }

    /// <summary>It offers what is missing for another order.</summary>
    [Fact]
    public void TheQuestionAboutWhatIsMissingFollowsTheCut()
    {
        const int item = 5104;
        KnightStates.Settle("""{"items": {}}""");
        Cut([item]);
        Open(nameof(InstantUsePopup), new InstantUsePopupParam("", "Buy", item, 3));
        Assert.Contains($"{Price(item) / 2 * 3}   Buy", Shown);
        GameMain.unixtime += 9000;
        Frames(5);
        Assert.Contains($"{Price(item) * 3}   Buy", Shown);
    }

    private static HashObject Entry(int id) => Datas.Instance.itemlist()!["i" + id]!;
    private static int Price(int id) => _Global.INT32(Entry(id)["price"]);
    private static int Shelf(int id) => _Global.INT32(Entry(id)["category"]);

    /// <summary>All these cost half today.</summary>
    private static void Cut(int[] items)
    {
        var order = string.Join(',', items.Select(id => $$"""{"itemId":{{id}},"origPrice":{{Price(id)}}}"""));
        var cuts = string.Join(',', items.Select(id => $$"""
            "i{{id}}":{"price":{{Price(id) / 2}},"startTime":{{GameMain.unixtime - 100}},"endTime":{{GameMain.unixtime + 9000}}}
            """));
        Shop.Instance.successGetShopData(JSONParse.ParseStatic($$"""{"ok": true, "data": {"shopOrder": [{{order}}], "featureInfo": { {{cuts}} } } }""")!);
    }
}
