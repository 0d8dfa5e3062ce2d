using static Highmarch.Rules.Constant.Notice;

namespace Highmarch.Client;

/// <summary>Tiles that the members show each other, page by page; and how many the alliance holds.</summary>
public sealed class AvaTileShare(AvaManager avaEntry) : AvaModule(avaEntry)
{
    public enum SubCommand { Player, Alliance }

    public const int ProtoCmd = 7;
    private const int Abandon = 8;

    /// <summary>Whether the player may change the list.</summary>
    public bool IsLeader { get; private set; }
    /// <summary>The last page that came.</summary>
    public List<AvaSharedTileInfoData> Data { get; } = [];
    /// <summary>How many tiles all pages have together.</summary>
    public int TotalDataCount { get; private set; }
    /// <summary>Tiles that the alliance holds now.</summary>
    public int OwnTotalDataCount { get; set; }
    public int PageToGet { get; private set; } = -1;
    public List<int> TilesToDelete { get; private set; } = [];
    /// <summary>The tiles that the server has really taken off the list, of those that the player wanted to delete.</summary>
    public List<int> TilesReallyDeleted { get; } = [];

    public void RefreshShareList(SubCommand list, int page, int pageSize)
    {
        if (page < 1) throw new ArgumentException("Invalid page: " + _Global.GetString(page));
        if (pageSize < 1) throw new ArgumentException("Invalid pageSize: " + _Global.GetString(pageSize));
        PageToGet = page;
        WarRequests.Ask<PBMsgAVAShare>(ProtoCmd, list == SubCommand.Player ? 2 : 3,
            request => request.shareList = new() { page = page, pageSize = pageSize }, Take,
            latest: "shared tiles");
    }

    internal void Take(PBMsgAVAShare? share)
    {
        if (share == null) return;
        IsLeader = share.isLeader;
        Data.Clear();
        Data.AddRange(share.items.Select(item => new AvaSharedTileInfoData(item)));
        (TotalDataCount, OwnTotalDataCount) = (share.total, share.myTileCount);
        Tell(AvaCoopTileShareListRefreshed);
    }

    public void DeleteSharedTile(SubCommand list, List<int> tileIds) => WarRequests.Ask<PBMsgAvaDeletedSharedTile>(ProtoCmd, list == SubCommand.Player ? 6 : 4, request =>
    {
        request.shareDelete = new();
        request.shareDelete.tileId.AddRange(tileIds);
    }, deleted =>
    {
        TilesToDelete = tileIds;
        TilesReallyDeleted.Clear();
        TilesReallyDeleted.AddRange(deleted?.deletedTileIds ?? []);
        Tell(AvaDeleteSharedTileOK);
    }, once: "delete tiles");

    /// <summary>Moves tiles to the top.</summary>
    public void SetOrder(SubCommand list, List<int> tileIds) => WarRequests.Order(ProtoCmd, list == SubCommand.Player ? 7 : 5, request =>
    {
        request.shareSetTop = new();
        request.shareSetTop.tileId.AddRange(tileIds);
    }, () => Tell(AvaCoopReorderTilesOK), once: "order tiles");

    /// <summary>Gives up a tile that the player holds. Its army comes home.</summary>
    public void AbandonTile(int tileId) => WarRequests.Order(ProtoCmd, Abandon, request => request.giveUp = new() { tileId = tileId }, () =>
    {
        Tell(AvaAbandonTileOK);
        GameMain.Instance.onAbandonTileOK(tileId);
    }, once: "abandon " + _Global.GetString(tileId));

    /// <summary>Does something that may win a tile. A player whose alliance holds as many as it may is asked first, for he would win nothing more.</summary>
    public void AskForRoom(Action act)
    {
        if (OwnTotalDataCount < AvaEntry.Seed.OccupyTileLimit) act();
        else MenuMgr.Instance?.Ask(new(Datas.getArString("VexilWar.ReachTileLimit"), act) { Shape = QuestionShape.Middle });
    }

    public void SetOwnTotalDataCount(PBMsgAVASocket message)
    {
        if (message.result is [{ key: "myTileCount" } count, ..]) AvaManager.Read(() => OwnTotalDataCount = _Global.INT32(count.value));
    }

    private static void Tell(string notice) => MenuMgr.Instance?.SendNotification(notice, null);
}
