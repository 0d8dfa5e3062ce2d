/*
 * Plays the search page and the bookmark page as a ruler would, by opening menus, clicking and
 * pressing keys. A test settles the sample city and stored settings first, because the page
 * chooses its first target from them when it opens. The outcome is read from what is shown, which
 * menu is on top, or the request that reached the server.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The page that finds tiles opens with one that the ruler may search, where he sees it.</summary>
public sealed class SearchTests : PlayedScreensTest
{
    /// <summary>
    /// The number at the end of an icon's name is the type asked for. A remembered icon is used
    /// only if the castle is high enough: food is refused at 9 and taken at 10, and level 22 opens
    /// on Roziri. Otherwise the page falls back to one that is allowed, while Mountain40 is kept
    /// even at 6.
    /// </summary>
    [Theory]
    [InlineData(6, "", 51, "PictCamp51")]
    [InlineData(6, "Roziri300", 51, "PictCamp51")]      // as the page itself once left it
    [InlineData(9, "Food301", 51, "PictCamp51")]
    [InlineData(21, "Roziri300", 301, "Food301")]
    [InlineData(10, "Roziri300", 301, "Food301")]
    [InlineData(22, "", 300, "Roziri300")]
    [InlineData(6, "Mountain40", 40, "Mountain40")]
    public void TheFirstSearchIsNotRefused(int castle, string last, int asked, string shown)
    {
        if (last != "") Stage.Services.Settings.Set("MarchSearchIcon", last);
        SampleCity.Settle("""
            {"mapSearchRoziri": 1, "mapSearchResource": 1, "mapSearchTimes": 7, "buildings": {"city0": {"pos0": ["0", "CASTLE", "0", "9001"]}}}
            """.Replace("CASTLE", castle.ToString(System.Globalization.CultureInfo.InvariantCulture), StringComparison.Ordinal));
        // The server finds nothing in any case, as only the request matters here.
        Server.Answer = _ => """{"ok":false,"error_code":406}""";
        Open(nameof(PveSearchMenu), null);
        Assert.Contains(Text("MapSearch." + shown), Shown);
        Press(Text("MapSearch.Text2"));
        Assert.Equal($"type={asked} level=1 xCoord=400 yCoord=400", Server.Own("getTargetTile.php"));
    }

    [Theory]
    [InlineData("320,300")]
    [InlineData("-200,300")]
    [InlineData("800,900")]
    public void AClickOnTheLandPutsThePageAway(string place)
    {
        SampleCity.Settle("""{"mapSearchTimes": 7}""");
        Open(nameof(PveSearchMenu), null);
        // The click lands beside the page on either side or below it, and only the main screen may
        // be left.
        Play($"click {place}");
        Assert.Equal("MainChrom", Top);
    }

    [Fact]
    public void ANewNameOfABookmarkIsKeptHoweverOneLeaves()
    {
        SampleCity.Settle();
        var mark = new Bookmark.BookmarkItemInfo { name = "Raiders", x = "412", y = "396", id = 1 };
        Bookmark.Instance.Know([mark]);
        Open("BookmarkMenu", null);
        // Changes the name on the entry itself, without pressing anything that saves. Leaving by
        // Escape must be enough to send it.
        mark.ChangeName("The ford");
        Play("key Escape");
        Assert.Contains(Server.Asked, request => request.Fields.ContainsValue("The ford"));
        Assert.NotEqual("BookmarkMenu", Top);
    }

    /// <summary>The field with the new name is gone with the click, or stands for another place.</summary>
    [Theory]
    [InlineData("Done")]
    [InlineData("filter")]
    [InlineData("back")]
    [InlineData("filter", true)]
    public void ANameThatIsBeingWrittenIsKeptForItsPlace(string way, bool comesAnew = false)
    {
        SampleCity.Settle();
        Bookmark.BookmarkItemInfo[] marks = [new() { name = "Raiders", x = "412", y = "396", id = 1, permitDel = true }, new() { name = "Beta", x = "413", y = "396", id = 2, permitDel = true, isFavorite = true }];
        // The list is copied but the entries are the same objects, so the names can be read from
        // marks at the end. Only Beta is a favorite: the filter takes Raiders away while its name
        // is being written, and the new name must not land on Beta.
        Bookmark.Instance.Know([.. marks]);
        Open("BookmarkMenu", null);
        var menu = (BookmarkMenu)MenuMgr.Instance.getMenu("BookmarkMenu")!;
        menu.btn_edit.Click();
        Frames();
        menu.scrollList.GetItemLists().Cast<BookmarkItem>().First(row => row.title!.txt.StartsWith("Raiders", StringComparison.Ordinal)).btnEdit.Click();
        Frames();
        InputText.getKeyBoard()!.Text = "The ford";
        Frames(3);
        // New data may come between typing and the click, and must not drop the name that is still
        // in the field.
        if (comesAnew) Bookmark.Instance.Renew();
        (way switch { "Done" => menu.btn_edit, "filter" => menu.btnFavorite, _ => menu.btn_home }).Click();
        Frames();
        Assert.Equal(("The ford", "Beta"), (marks[0].name, marks[1].name));
        Assert.Contains(marks[0], Bookmark.Instance.getBookmarks()!);          // where it is saved from
    }

    [Fact]
    public void TheLevelOfStrongholdsIsKept()
    {
        SampleCity.Settle("""{"mapSearchTimes": 7}""");
        Stage.Services.Settings.Set("MarchSearchIcon", "RaiderCamp51");
        Stage.Services.Settings.Set("MarchSearchValue", 3);
        Server.Answer = _ => """{"ok":false,"error_code":406}""";
        // Strongholds share type 51 with camps but are asked for ten levels higher, so the stored
        // 3 is sent as 13. Opening and closing twice shows that the ten aren't added to the stored
        // value, or lost from it, each time.
        for (var times = 0; times < 2; times++)
        {
            Open(nameof(PveSearchMenu), null);
            MenuMgr.Instance.PopMenu("");
            Frames();
        }
        Open(nameof(PveSearchMenu), null);
        Press(Text("MapSearch.Text2"));
        Assert.Equal("type=51 level=13 xCoord=400 yCoord=400", Server.Own("getTargetTile.php"));
    }
}
