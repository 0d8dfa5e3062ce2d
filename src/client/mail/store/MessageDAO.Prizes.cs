/*
 * Keeps the items attached to mails in the prize table, one row for each item, and joins them into
 * one PrizeItems per mail when they are read. StorePrizes works inside the transaction that stores
 * the mails, while claiming opens one of its own. The list of waiting gifts is held in memory
 * until its first gift expires or Work, through which all writing goes, clears it.
 */
using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

// What was attached to received mails.
public partial class MessageDAO
{
    private static readonly string[] prizeColumns = ["id", "item", "count", "createTime", "claimTime", "isClaim", "isSys"];

    // PERF: the mail screen asks each frame whether something waits.
    private List<PrizeItems>? unclaimed;
    /// <summary>
    /// The last moment, in the unit of GameMain.unixtime, at which the list above may still be
    /// handed out.
    /// </summary>
    private long unclaimedUntil;

    /// <summary>The items of one mail.</summary>
    public sealed class PrizeItems
    {
        internal const int Lifetime = Limits.GiftsWait;

        private readonly List<int> itemList = [];
        private readonly List<long> itemCountList = [];

        internal PrizeItems(DBReader row)
        {
            emailId = _Global.INT32(row["id"]);
            createTime = _Global.INT64(row["createTime"]);
            claimTime = _Global.INT64(row["claimTime"]);
            claimed = _Global.INT32(row["isClaim"]) != 0;
        }

        public int emailId { get; }
        /// <summary>
        /// Each call builds a new array, so callers in a loop do better to keep the result. An
        /// index here fits the same index in itemsCount.
        /// </summary>
        public int[] items => [.. itemList];
        public long[] itemsCount => [.. itemCountList];
        public bool claimed { get; set; }
        public long createTime { get; }
        public long claimTime { get; }

        public bool HasExpired => GameMain.unixtime > LastMoment;

        internal long LastMoment => createTime + Lifetime;

        internal void Add(DBReader row)
        {
            itemList.Add(_Global.INT32(row["item"]));
            itemCountList.Add(_Global.INT64(row["count"]));
        }
    }

    public PrizeItems? GetPrizeInMail(int mailID, bool isSys) => Read(null, () =>
        ReadPrizes("id = @id AND isSys = @isSys", new("@id", mailID), new("@isSys", _Global.Bool2INT(isSys))).SingleOrDefault());

    /// <summary>Marks them; the items themselves come from the server.</summary>
    public void ClaimPrize(int mailID, bool isSys)
    {
        // A mail without attachments gives null and stops here, as does one already claimed. The
        // file is opened anew because the lookup closed it.
        if (GetPrizeInMail(mailID, isSys) is not { claimed: false } || !OpenDB()) return;
        Work(transaction => db.ExecuteNonQuery(transaction, "UPDATE [prize] SET isClaim = 1, claimTime = @now WHERE id = @id AND isSys = @isSys",
            new("@now", _Global.ToString(GameMain.unixtime)), new("@id", mailID), new("@isSys", _Global.Bool2INT(isSys))), isFileKept: true);
    }

    /// <summary>What still waits in the players' box, where the system's gifts come. The same list until something changes.</summary>
    public IReadOnlyList<PrizeItems> GetAllUnClaimedPrizeInMails()
    {
        if (!State.isReady) return [];
        if (unclaimed != null && GameMain.unixtime <= unclaimedUntil) return unclaimed;
        var found = Read<List<PrizeItems>?>(null, () => ReadPrizes("isSys = 0").FindAll(prize => !prize.claimed && !prize.HasExpired));
        // With last moments of 300 and 500 the list holds through 300 and is read again at 301.
        // When nothing waits it holds until the next write, and after a failed read the empty list
        // holds only for RetryAfter.
        unclaimedUntil = found == null ? GameMain.unixtime + RetryAfter : found.Select(prize => prize.LastMoment).DefaultIfEmpty(long.MaxValue).Min();
        return unclaimed = found ?? [];
    }

    /// <summary>The number of mails with something attached; -1 when that can't be told.</summary>
    public int CountEmailsHavingPrize() => Read(-1, () => db.ExecuteScalar(null, "SELECT count(*) FROM (SELECT count(*) FROM [prize] GROUP BY [id], [isSys])"), isFileKept: true);

    /// <summary>
    /// The condition must keep to one value of isSys: rows are grouped by id alone, and both boxes
    /// may use the same id.
    /// </summary>
    private List<PrizeItems> ReadPrizes(string condition, params SqliteParameter[] parameters)
    {
        var prizes = new Dictionary<int, PrizeItems>();
        using var rows = db.ExcuteReader(null, $"SELECT * FROM [prize] WHERE {condition} ORDER BY rowid", parameters);
        while (rows.Read())
        {
            var id = _Global.INT32(rows["id"]);
            // The first row of a mail supplies its times and claim mark; later rows add only their
            // item and count.
            if (!prizes.TryGetValue(id, out var prize)) prizes[id] = prize = new(rows);
            prize.Add(rows);
        }
        return [.. prizes.Values];
    }

    private void StorePrizes(SqliteTransaction transaction, IEnumerable<HashObject> mails)
    {
        // A mail without "itemRewards" yields no rows. Each gift becomes a record of its own, so
        // one that can't be converted is skipped without the rest.
        var gifts = mails.SelectMany(mail => (mail["itemRewards"] ?? []).Select(gift => (mail, gift.Key, gift.Value)));
        Store(transaction, prizeTable, prizeColumns, Rows(gifts, gift =>
        {
            var time = Time(gift.mail);
            return [
                Need(gift.mail, "messageId"), _Global.INT32(gift.Key), _Global.INT64(gift.Value), time, time,
                Convert.ToByte(_Global.INT32(gift.mail["claimStatus"])), Need(gift.mail, "isSysbox")];
        }));
    }
}
