/*
 * Checks the shop's shelves, its prices and cuts, and what a purchase does to gems and items.
 * Begin lays down local item data, a seed and a server that answers with Offers; most tests then
 * load the offers with getShopData and Settle and ask the shared Shop. The clock GameMain.unixtime
 * decides whether a cut counts, so tests set it after loading. One test reads the screens' XML
 * instead, and one tries a SaleComponent by itself.
 */
using System.Globalization;
using System.Xml.Linq;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What the shop offers, for how much, and what buying changes.</summary>
public sealed class ShopTests : NewsTest
{
    /// <summary>
    /// Item 101 costs 40 here and 30 while its cut lasts, from 100 to 200, but 41 in the local
    /// data, so a price tells where it came from. Item 5 has a cut with isShow 0, and 999999 is
    /// unknown to the local data.
    /// </summary>
    private const string Offers = """
        {"ok":true,"data":{"shopOrder":[{"itemId":5,"origPrice":80},{"itemId":101,"origPrice":40},{"itemId":10018,"origPrice":9},{"itemId":10005,"origPrice":40},{"itemId":700,"origPrice":7},{"itemId":999999,"origPrice":1},{"itemId":4205,"origPrice":150}],
        "featureInfo":{"i101":{"price":30,"startTime":100,"endTime":200},"i5":{"price":60,"startTime":100,"endTime":200,"isShow":0}},"gearItems":{"i10005":1},"focusTab":2}}
        """;

    private static Shop Shop => Shop.Instance;

    /// <summary>
    /// The local data must be loaded before the offers arrive, because the category of an item,
    /// which the offers lack, comes from it. Requests other than showShop.php are answered with an
    /// amount of 60, which matters for the bag.
    /// </summary>
    private void Begin(string seed = """{"player":{"gems":500,"title":5},"items":{"i101":3}}""")
    {
        Files["Data/d"] = """
            {"ok":true,"version":"0","data":{"itemlist":{"i5":{"category":2,"price":80},"i101":{"category":4,"price":41},"i102":{"category":4,"price":9},"i10018":{"category":5,"price":9},"i10005":{"category":5,"price":40},
            "i700":{"category":11,"price":7},"i4205":{"category":1,"price":150}}}}
            """;
        Datas.Instance.loadDataFromLocal();
        SpeedUp.SetSpeedUpIsOpenHint(true);
        Grow(seed);
        Server.Answer = endpoint => endpoint == "showShop.php" ? Offers : """{"ok":true,"amount":60}""";
    }

    /// <summary>
    /// Gives the ids of a shelf in their order; a shelf not loaded yet reads as empty.
    /// </summary>
    private static string Rows(int category) => string.Join(' ', (Shop.getArrayByType(category) ?? []).Select(row => _Global.GetString(row["ID"])));

    [Fact]
    public void OffersStandOnTheirShelves()
    {
        Begin();
        // Before the offers come there is no shelf, and the price falls back to the 41 of the
        // local data.
        Assert.Equal((null, 41, false), (Shop.getArrayByType(4), Shop.getCurPriceOfItem(4, 101), Shop.itemExistInShop(4, 101)));
        var heard = "";
        // Two asks before the answer: the second callback takes the place of the first and is
        // heard twice. The third ask finds the offers there and is heard without another Settle,
        // which gives "223".
        Shop.getShopData(() => heard += "1");
        Shop.getShopData(() => heard += "2");
        Settle();
        Shop.getShopData(() => heard += "3");
        // Item 700 has category 11 and yet stands on shelf 1, beside 4205. 10018 is offered but is
        // kept off shelf 5.
        Assert.Equal(("223", "101", "5", "10005", "700 4205", 2), (heard, Rows(4), Rows(2), Rows(5), Rows(1), Shop.DefaultSelTabID));
        Assert.Equal((true, false, false), (Shop.IsInShopList(101), Shop.IsInShopList(102), Shop.IsInShopList(-1)));
        // An item that is not offered still has its local price, and an unknown one gives 0
        // instead of failing.
        Assert.Equal((9, 0), (_Global.INT32(Shop.getItem(4, 102)["price"]), _Global.INT32(Shop.getItem(4, 7)["price"])));
    }

    /// <summary>A knight's lessons and the doves of peace stand on another shelf than the pages that sell them look on: these showed the full price and took the cut one.</summary>
    [Fact]
    public void ACutPriceIsFoundOnAnyShelf()
    {
        Begin();
        Shop.getShopData(null);
        Settle();
        // Item 101 is on shelf 4 and is asked for on shelf 3.
        Assert.Equal((40, 30), (_Global.INT32(Shop.getItem(3, 101)["price"]), _Global.INT32(Shop.getItem(3, 101)["salePrice"])));
    }

    /// <summary>Below a cut price stands for how long it counts.</summary>
    [Fact]
    public void NoButtonLiesOnTheTimeThatACutPriceHasLeft()
    {
        var rows = Directory.GetFiles(Path.Combine(Folders.Content, "objects"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => XDocument.Load(file).Descendants("saleComponent").Select(price => (File: Path.GetFileName(file), Price: price))).ToList();
        // Guards against a wrong folder or a renamed element: with no rows found, the check below
        // would pass without testing anything.
        Assert.True(rows.Count > 6);
        // Only siblings of the price count, since their places are reckoned from the same parent.
        // Touching edges are allowed; the shared part must have both width and height.
        Assert.Equal([], rows.Where(row => row.Price.Parent!.Elements().Any(other =>
            other.Attribute("style")?.Value.StartsWith("button", StringComparison.Ordinal) == true && Place(other).Cut(Time(Place(row.Price))) is { Width: > 0, Height: > 0 })).Select(row => row.File));

        // The place of the time below a price: for a price at 10,20 it runs from 15,50 to 145,78.
        static RectF Time(RectF price) => new(price.X + 5, price.Y + 30, 130, 28);
        static RectF Place(XElement widget) =>
            widget.Attribute("rect")!.Value.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray() is [var x, var y, var width, var height]
                ? new(x, y, width, height) : default;
    }

    /// <summary>A screen waits for the offers in the moment in which a new day brings other prices.</summary>
    [Fact]
    public void WhoWaitsForOffersHearsOfThemThoughTheyAreRenewed()
    {
        Begin();
        var heard = 0;
        Shop.getShopData(() => heard++);
        Shop.Renew();
        MystryChest.Instance.Take([]);
        Settle();
        // The renewal in the middle leads to a second request, but the waiting screen must hear
        // once, neither never nor twice.
        Assert.Equal((1, 2), (heard, Server.Asked.Count(request => request.Endpoint == "showShop.php")));
    }

    /// <summary>A list uses its rows again for other goods.</summary>
    [Fact]
    public void ARowThatHasShownACutPriceShowsTheNextOneLikeAnyOther()
    {
        Grow("{}");
        GameMain.unixtime = 150;
        var price = new Label();
        var style = new Engine.GuiStyle();
        style.Normal.TextColor = Engine.Color.Black;
        price.Wear(style);
        var sale = new SaleComponent { salePriceLabel = price };
        sale.Init();
        // At second 150 the cut from 100 to 1000 is running, so the label is coloured. The next
        // call brings equal prices and no times, and must give back the black of the style it
        // wore.
        sale.setData(80, 60, 100, 1000, 1);
        Assert.NotEqual(Engine.Color.Black, price.mystyle.Normal.TextColor);
        sale.setData(80, 80, 0, 0, 0);
        Assert.Equal(Engine.Color.Black, price.mystyle.Normal.TextColor);
    }

    /// <summary>A cut price counts from its first second to its last; its badge goes earlier, and some have none.</summary>
    [Theory]
    [InlineData(99, 40, false)]
    [InlineData(100, 30, false)]
    [InlineData(101, 30, true)]
    [InlineData(169, 30, true)]
    [InlineData(170, 30, false)]
    [InlineData(200, 30, false)]
    [InlineData(201, 40, false)]
    public void ACutPriceHasItsTime(long now, int price, bool badge)
    {
        Begin();
        Shop.getShopData(null);
        Settle();
        // The clock moves after loading, so the cut is judged when it is asked about. Both 100 and
        // 200 still count for the price, while the badge starts at 101 and is gone from 170, 30
        // seconds before the end.
        GameMain.unixtime = now;
        // Shelf 2 holds item 5, whose cut has isShow 0, so it has no badge at any of these times.
        Assert.Equal((price, badge, false), (Shop.getCurPriceOfItem(4, 101), Shop.HasDiscountItem(4), Shop.HasDiscountItem(2)));
        // Without the flag the cut price is given even at 99 and 201, when it does not count; with
        // it, the full one.
        Assert.Equal((40, 30), (Shop.getPriceOfItem(4, 101, true), Shop.getPriceOfItem(4, 101)));
    }

    /// <summary>
    /// The cost passed in is that of the whole purchase: 13 at 40 make 520, more than the 500 gems
    /// held.
    /// </summary>
    [Theory]
    [InlineData(101, 3, 120, 6)]
    [InlineData(4205, 1, 150, 60)]       // a bag: the reply tells what was in it
    [InlineData(101, 13, 520, 3)]        // too dear: nobody is asked
    public void BuyingMany(int item, int count, int cost, int has)
    {
        Begin();
        var bought = false;
        Shop.BuyInventory(item, cost, count, false, () => bought = true);
        Settle();
        var isBought = cost <= 500;
        // The bag 4205 is not counted itself: its 60 pieces, the amount in the reply, are added as
        // item 4201.
        Assert.Equal((isBought, has, isBought ? 500 - cost : 500), (bought, MyItems.Instance.GetItemCount(item == 4205 ? 4201 : item), Payment.Instance.DisplayGems));
        Assert.Equal(isBought ? $"iid={item} buyitemamount={count}" : "",
            Server.Asked.Any(request => request.Endpoint == "buyItemBatch.php") ? Server.Own("buyItemBatch.php") : "");
    }

    [Fact]
    public void ARefusedPurchaseChangesNothing()
    {
        Begin();
        // Replaces the answers that Begin set, so the purchase itself is refused; the callback
        // must then stay silent and both counts stand.
        Server.Answer = _ => """{"ok":false,"error_code":"3","msg":"no"}""";
        Shop.swiftBuy(101, 2, () => Assert.Fail());
        Settle();
        Assert.Equal((3, 500L), (MyItems.Instance.GetItemCount(101), Payment.Instance.DisplayGems));
    }

    /// <summary>Chests that the server tells apart come with their list, once, however often the shop was asked.</summary>
    [Fact]
    public void ChestsJoinTheShopInTheirOrder()
    {
        Begin();
        Shop.getShopData(null);
        Settle();
        // Asks for the offers a second time, so that a chest put on the shelf twice would show in
        // the rows.
        Shop.updateShop = true;
        Shop.getShopData(null);
        Settle();
        GameMain.unixtime = 500;
        MystryChest.Instance.Take(JSONParse.ParseStatic("""
            {"version":1,"order":[10005,60002],"ldata":{},"data":{"60001":{"price":9,"forSale":1,"serverId":[0]},"60002":{"price":9,"discountPrice":7,"discountStarttime":450,"discountFinishtime":600,"forSale":1,"serverId":[0]},
            "60003":{"price":9,"forSale":1,"serverId":[0],"finishtime":400},"60004":{"price":9,"forSale":0,"serverId":[0]}}}
            """)!);
        // At 500 chest 60003 has run out and 60004 is not for sale. The order names 10005 and
        // 60002; 60001, which it leaves out, comes last.
        Assert.Equal(("10005 60002 60001", true), (Rows(5), Shop.HasDiscountItem(5)));
        GameMain.unixtime = 600;
        Assert.False(Shop.HasDiscountItem(5));
    }
}
