namespace Highmarch.Client;

/// <summary>
/// The skins of one kind: the plain one, those that the player has, the others, and the one in use. Each piece of news makes all
/// records anew; who keeps one keeps the old state.
/// </summary>
public abstract partial class SkinModel<TSkin, TItem, TBuff> : ISkinModel
    where TSkin : SkinData, new() where TItem : SkinItemData, new() where TBuff : SkinBuffData, new()
{
    protected const string Plain = Constant.CITYSKIN_DEFAULTSKIN_ID;

    private TSkin? plain, used;
    private List<TSkin>? own, others;
    private HashObject? items;

    /// <summary>What the server has told: "skins" that the player has, and the one "inuse".</summary>
    protected abstract HashObject? State { get; }

    public string UsedId => State is { } state ? _Global.GetString(state["inuse"]) : Plain;
    public abstract bool IsOld { get; }

    protected TSkin Default => plain ??= MakeDefault();
    protected List<TSkin> Own => own ??= MakeOwn();
    protected List<TSkin> Others => others ??= MakeOthers();
    /// <summary>The plain one when the player does not have what he is said to use.</summary>
    protected TSkin Used => used ??= MakeUsed();

    public TSkin? Find(string id) => id == Plain ? Default : Own.Find(skin => skin.skinid == id) ?? Others.Find(skin => skin.skinid == id);
    SkinData? ISkinModel.Find(string id) => Find(id);

    public string NameKey(string id) => Row(id)?.Name ?? "";
    public long TimeLeft(string id) => Find(id) is { } skin ? skin.endtime - GameMain.unixtime : 0;
    public bool IsCurrentSkinIDEqualDefaultID() => UsedId == Plain;

    public virtual long GetOwnSkinEndtimeMax() => Own.Aggregate(0L, (latest, skin) => Math.Max(latest, skin.endtime));
    public long GetOwnSkinEndtimeMin() => Own.Aggregate(GetOwnSkinEndtimeMax(), (first, skin) => Math.Min(first, skin.endtime));

    protected void Rebuild()
    {
        RebuildDefault();
        RebuildOwn();
        RebuildOthers();
        RebuildUsed();
    }

    protected void RebuildDefault() => plain = MakeDefault();
    protected void RebuildOwn() => own = MakeOwn();
    protected void RebuildOthers() => others = MakeOthers();
    protected void RebuildUsed() => used = MakeUsed();

    protected void Forget() => (plain, used, own, others, items) = (null, null, null, null, null);

    protected void TakeItems(HashObject? told) => items = told ?? items;

    /// <summary>Some items may have been won since they were told.</summary>
    public void CountItems()
    {
        foreach (var (id, held) in items ?? []) held["count"] = new(MyItems.Instance.countForItem(_Global.INT64(id)));
        Rebuild();
    }

    private TSkin MakeDefault() => new() { skinid = Plain, resname = NameKey(Plain), isdefault = true, isuse = UsedId == Plain, isown = true };

    private List<TSkin> MakeOwn() => [.. (State?["skins"] ?? []).Select(told => Describe(_Global.GetString(told.Value["skinid"]), true, told.Value))];

    private List<TSkin> MakeOthers() =>
        [.. Rows().Where(row => row.Id != Plain && !Own.Exists(skin => skin.skinid == row.Id)).Select(row => Describe(row.Id, false, null))];

    private TSkin MakeUsed()
    {
        if (Own.Find(skin => skin.skinid == UsedId) is not { isdefault: false } worn) return Default;
        var copy = Describe(worn.skinid, true, null);
        (copy.begintime, copy.endtime) = (worn.begintime, worn.endtime);
        return copy;
    }

    private TSkin Describe(string id, bool isOwn, HashObject? times) => new()
    {
        skinid = id, resname = NameKey(id), isdefault = id == Plain, isuse = isOwn && id == UsedId, isown = isOwn,
        begintime = times == null ? 0 : GetSkinTimeStamp(times["begintime"]), endtime = times == null ? 0 : EndTime(times["endtime"]),
        itemLst = Items(id), buffLst = Buffs(id),
    };

    public List<SkinData> Arrange()
    {
        Exchange(Own, (skin, first) => skin.endtime < first.endtime);
        Exchange(Others, (skin, first) => _Global.INT32(skin.skinid) > _Global.INT32(first.skinid));
        return [Default, .. Own, .. Others];
    }

    /// <summary>Sorts the list itself: other readers see the order too.</summary>
    private static void Exchange(List<TSkin> list, Func<TSkin, TSkin, bool> isBefore)
    {
        for (var i = 0; i < list.Count; i++)
            for (var j = i + 1; j < list.Count; j++)
                if (isBefore(list[j], list[i])) (list[i], list[j]) = (list[j], list[i]);
    }
}
