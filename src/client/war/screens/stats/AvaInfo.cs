/*
 * Compares the two alliances in three lists: scores, holdings and boosts. Boosts come from
 * AvaBoosts, filled at Init and again on each AvaBuffListOk event; the other two lists come from
 * the stats reply, asked for at Init and then repeatedly during battle. The owner must call Init
 * before drawing and Clear at the end, because Init registers an event handler that outlives the
 * drawing. AvaScoreRank shares IsTimeToAsk, so both pages refresh on the same seconds.
 */
using Highmarch.Engine;
using static Highmarch.Client.AvaInfoItemData.DataType;

namespace Highmarch.Client;

/// <summary>Both alliances side by side: what they have earned, what they hold, and their boosts.</summary>
public sealed class AvaInfo : UIObject
{
    private const string Ours = "icon_map_view_flag_blue_1", Theirs = "icon_map_view_flag_red_1";

    /// <summary>
    /// Requests go out when the clock divides evenly by this: unixtime 1000 and 1005 ask, 1001 to
    /// 1004 do not.
    /// </summary>
    private const int Pause = 5;

    public Label l_bg1 = null!, l_bg2 = null!, l_bg3 = null!, l_tipBg = null!, l_buffBg = null!, l_buffTitle = null!;
    public Label l_you = null!, l_youFlag = null!, l_enemy = null!, l_enemyFlag = null!, l_buffYou = null!, l_buffYouFlag = null!, l_buffEnemy = null!, l_buffEnemyFlag = null!;
    public Button btnHelp = null!;
    public ScrollList scoreList = null!, infoList = null!, buffList = null!;
    public AvaInfoItem scoreItem = null!, infoItem = null!;
    public AvaBuffStatsItem buffItem = null!;

    public override void Init()
    {
        base.Init();
        foreach (var (label, key) in new[]
        {
            (l_you, "AVA.stats_youralliance"), (l_buffYou, "AVA.stats_youralliance"),
            (l_enemy, "AVA.stats_enemyalliance"), (l_buffEnemy, "AVA.stats_enemyalliance"),
            (l_buffTitle, "AVA.stats_alliancebuff"),
        }) label.txt = Datas.getArString(key);
        foreach (var (flag, picture) in new[] { (l_youFlag, Ours), (l_buffYouFlag, Ours), (l_enemyFlag, Theirs), (l_buffEnemyFlag, Theirs) })
            flag.setBackground(picture, TextureType.ICON);
        // Both lists use AvaInfoItem but stand on different backgrounds, so each template gets its
        // colours before its list is set up.
        scoreItem.SetColors(FontColor.Milk_White, FontColor.Milk_White);
        infoItem.SetColors(FontColor.Description_Dark, FontColor.Light_Yellow);
        scoreList.Init(scoreItem);
        infoList.Init(infoItem);
        buffList.Init(buffItem);
        btnHelp.OnClick = () => MenuMgr.Instance.PushMenu("AvaBuffInfoPopMenu", null, "trans_zoomComp");
        // Shows the boosts known so far; the reply to RequestBuffList fills the list again through
        // OnBuffList.
        FillBuffData();
        // Unregistering first keeps a repeated Init from leaving the handler registered twice.
        Game.Event.UnregisterHandler((int)EventId.AvaBuffListOk, OnBuffList);
        Game.Event.RegisterHandler((int)EventId.AvaBuffListOk, OnBuffList);
        GameMain.Ava.Buff.RequestBuffList();
        scoreList.ResetPos();
        infoList.ResetPos();
        RequestAvaStats();
    }

    private void OnBuffList(object? sender, GameEventArgs args) => FillBuffData();

    private void FillBuffData()
    {
        buffList.SetData(AvaBoosts.Kinds()
            .Select(kind => new AvaInfoItemData(kind.ICON, AvaBoosts.Text(AvaBoosts.Own(kind).Sum), AvaBoosts.Text(AvaBoosts.Enemy(kind).Sum)))
            .ToList());
        buffList.ResetPos();
    }

    /// <summary>While they fight the numbers are asked for again and again.</summary>
    internal static bool IsTimeToAsk =>
        GameMain.unixtime >= GameMain.Ava.Event.BattleStartTime && GameMain.unixtime < GameMain.Ava.Event.GetCombatEndTime() && GameMain.unixtime % Pause == 0;

    protected override void OnSecond()
    {
        if (IsTimeToAsk) RequestAvaStats();
    }

    /// <summary>
    /// A failed request only logs a warning, so the lists keep the numbers of the last good reply.
    /// </summary>
    public void RequestAvaStats() => WarRequests.Ask<PBMsgAVAStats>(1, 4, null, OnGetAvaStatsOK, _ => _GlobalLog.LogWarning("[OnGetAvaStatsError]"), latest: "stats");

    internal void OnGetAvaStatsOK(PBMsgAVAStats? stats)
    {
        if (stats == null) return;
        // Only the first two alliances of the reply are looked at.
        var sides = stats.alliances.Take(2).ToList();
        // A side missing from the reply is replaced by an empty one, so its column still gets
        // values and the rows need no null checks.
        var own = sides.Find(IsOwn) ?? new();
        var enemy = sides.Find(side => !IsOwn(side)) ?? new();
        // The lists are not scrolled back here, because this also runs on every timed refresh
        // while the player may be reading.
        scoreList.SetData((AvaInfoItemData[])[
            Row("AVA.stats_totalscore", side => side.totalScore),
            Row("AVA.stats_wonderscore", side => side.wonderScore),
            Row("AVA.stats_troopskillscore", side => side.troopKillScore)]);
        infoList.SetData((AvaInfoItemData[])
        [
            Row("AVA.stats_wonderownednumeber", side => side.wonders), Row("AVA.stats_wondersownedtime", side => side.wonderTime, TIME),
            Row("AVA.stats_superwonderownednumeber", side => side.superWonders), Row("AVA.stats_superwondersownedtime", side => side.superWonderTime, TIME),
            Row("AVA.chrome_stats_troopskilltab", side => side.troopKills), Row("AVA.stats_bufftitlesownednumber", side => side.buffTiles),
        ]);
        // Reads the same figure from both sides and keeps it as text. AvaInfoItem parses it back
        // to a number and uses the type to choose between a duration and a plain number.
        AvaInfoItemData Row(string key, Func<PBMsgAVAStats.SignalAlliance, long> value, AvaInfoItemData.DataType type = PLAIN) =>
            new(Datas.getArString(key), _Global.GetString(value(own)), _Global.GetString(value(enemy)), type);
    }

    /// <summary>Alliances of other worlds may bear the same number.</summary>
    private static bool IsOwn(PBMsgAVAStats.SignalAlliance side) => side.allianceId == Alliance.Instance.MyAllianceId() && side.serverId == _Global.INT32(Datas.Instance.worldid());

    public override void Update()
    {
        base.Update();
        scoreList.Update();
        infoList.Update();
        buffList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        Gui.Current.BeginGroup(rect);
        // Later parts paint over earlier ones, so the backgrounds lead.
        foreach (var part in (ReadOnlySpan<UIObject>)[
            l_bg1, l_bg2, l_bg3, l_tipBg, l_buffBg, l_you, l_youFlag, l_enemy, l_enemyFlag, l_buffTitle, l_buffYou,
            l_buffYouFlag, l_buffEnemy, l_buffEnemyFlag, btnHelp, scoreList, infoList, buffList])
            part.Draw();
        Gui.Current.EndGroup();
    }

    public void Clear()
    {
        // AvaStatsMenu also calls this when it is destroyed, at which time the Game may be gone
        // already; its event hub is touched only while it is alive.
        if (Stage.Current.Has<Game>() is { Alive: true }) Game.Event.UnregisterHandler((int)EventId.AvaBuffListOk, OnBuffList);
        foreach (var list in (ScrollList[])[scoreList, infoList, buffList])
        {
            list.Clear();
            list.ClearData2();
        }
    }
}
