namespace Highmarch.Client;

/// <summary>Which ranking of a war is looked at: alliances or rulers, of which region. It asks for the pages.</summary>
/// <param name="previous">The last war's, not the current one's.</param>
internal sealed class WarRanking(bool previous, Action<PBMsgAVALeaderBoard> show)
{
    public const int Alliances = 0, Rulers = 1;
    private const int Rankings = 6, FirstList = 3, PAGESIZE = 10, East = 1;

    private ToggleButton[] regions = [];
    private int area;

    /// <summary>The tab that is open: the ranking of alliances or that of rulers.</summary>
    public int Tab { get; set; }

    /// <summary>All regions, the east, the west: one of them is chosen.</summary>
    public void Init(ToggleButton all, ToggleButton east, ToggleButton west)
    {
        regions = [all, east, west];
        foreach (var toggle in regions)
        {
            toggle.Init();
            toggle.valueChangedFunc2 = Choose;
        }
        Mark(East);
    }

    private void Choose(ToggleButton touched, bool selected)
    {
        var before = area;
        Mark(Array.IndexOf(regions, touched));
        if (area != before) Ask(1);
    }

    private void Mark(int chosen)
    {
        area = chosen;
        for (var i = 0; i < regions.Length; i++) regions[i].SetSelected(i == chosen);
    }

    /// <summary>Asks for a page. A player who turns pages quickly sees the last one that he asked for.</summary>
    public void Ask(int page) => WarRequests.Ask<PBMsgAVALeaderBoard>(Rankings, FirstList + Tab,
        request => request.leaderboard = new() { page = page, pageSize = PAGESIZE, area = area, previous = previous ? 1 : 0 },
        reply =>
        {
            if (reply != null) show(reply);
        }, latest: previous ? "last ranking" : "ranking");

    /// <summary>Fills a list and its pager.</summary>
    public static void Show(PBMsgAVALeaderBoard reply, ScrollList list, Button4Page pager)
    {
        list.SetData(reply.lblist);
        list.ResetPos();
        var pages = (reply.total + PAGESIZE - 1) / PAGESIZE;
        pager.setPages(pages > 0 ? reply.page : 0, pages);
    }
}
