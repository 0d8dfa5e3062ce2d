/*
 * Fills the popup for one tile record. display keeps the record in slotInfo, wipes the shared
 * widgets with Reset, has the details read and then branches by tile type. War tiles and bogs
 * write their own title and return early; the other branches run on to the end, where
 * originalBookMark becomes the title. A line that shows a running time is registered through
 * TellTime, and OnSecond rewrites it until the next Reset clears it.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Which kind of tile it is decides what shows.
public sealed partial class TileInfoPopUp
{
    /// <summary>The tile's own name: the title, and what a bookmark is called at first.</summary>
    private string originalBookMark = "";
    /// <summary>The line that tells a time, and what it says now.</summary>
    private (Label Line, Func<string> Text)? running;

    /// <summary>Land by its kind: its name, and what it does for who holds it.</summary>
    private static readonly Dictionary<int, (string Name, string Gift)> Lands = new()
    {
        [TileType.GRASSLAND] = ("Common.Grassland", "MapView.GrassDesc"), [TileType.LAKE] = ("Common.Lake", "MapView.LakeDesc"),
        [TileType.WOODS] = ("Common.Woods", "MapView.WoodsDesc"), [TileType.HILLS] = ("Common.Hills", "MapView.HillsDesc"),
        [TileType.MOUNTAIN] = ("Common.Mountain", "MapView.MountainDesc"), [TileType.PLAIN] = ("Common.Plain", "MapView.PlainDesc"),
    };

    /// <summary>
    /// A null record changes nothing, so the former tile stays on view. ShowNow calls this again
    /// for a tile already shown, so each branch must build on Reset alone and not on what an
    /// earlier call left.
    /// </summary>
    public void display(HashObject? record, Highmarch.Engine.ITexture? texture)
    {
        if (record == null) return;
        slotInfo = record;
        Reset();
        mIsDisplaying = true;
        getDetailInfo(record);
        var (type, user, level) = (_Global.INT32(record["tileType"]), _Global.INT32(record["tileUserId"]), _Global.INT32(detailInfo.tileLevel));
        // These types are shown as a bog: 62, for one, becomes BOG here and reaches bog(level).
        if (type is TileType.WORLDMAP_2X2_KEY_TILE or 60 or 62 or 64 or 66 or 68) type = TileType.BOG;
        // Asked for each kind, because it also turns the loading indicator off when the tile is
        // not of the war. After true, title and place are already written.
        if (ShowWarTile(type)) return;
        switch (type)
        {
            case TileType.BOG: bog(level); return;
            case >= TileType.WORLDMAP_1X1_ACT and <= TileType.WORLDMAP_LAST: ShowTournament(type); break;
            // A city tile with user id 0 falls through to the next case and is shown as a camp.
            case TileType.CITY when user != 0: ShowCity(); break;
            case TileType.CITY: ShowCamp(level); break;
            default:
                var land = Lands.GetValueOrDefault(type, ("MapView.Land", "MapView.PlainDesc"));
                originalBookMark = _Global.WithLevel(Datas.getArString(land.Item1), level);
                // Only types from GRASSLAND up to, but not including, PLAIN get the percentage,
                // level times WildPercent; a plain or an unknown type gets the bare text.
                detailInfo.desc = GiftOf(type, level);
                // Must come before wild, which hides the move button again when somebody holds the
                // plain.
                Show(type == TileType.PLAIN, moveCityIcon, moveCityBg);
                wild(type, level);
                break;
        }
        title.txt = originalBookMark;
        TellPlace();
    }

    /// <summary>What land does for the city that holds it.</summary>
    internal static string GiftOf(int type, int level) => Datas.getArString(Lands.GetValueOrDefault(type, ("", "MapView.PlainDesc")).Item2)
        + (type is >= TileType.GRASSLAND and < TileType.PLAIN ? $" {_Global.GetString(level * ProductionRules.WildPercent)}%" : "");

    /// <summary>
    /// The kinds share these widgets and switch on just what they need, so whatever is not hidden
    /// here would remain from the previous tile. bottomBtn2 returns to the X saved in OnCreate,
    /// since wild may have centred it, and clearing running keeps OnSecond from writing the old
    /// tile's time.
    /// </summary>
    private void Reset()
    {
        Show(false, roziriPlayerBtn, label1Btn, bottomBtn1, bottomBtn2, bottomBtn3, bottomBtnInvite,
            bottomBtnRallyAttack, moveCityIcon, moveCityBg, roziriNumLabel, roziriLoadLabel, roziriSpeedLabel,
            roziriSpeedTimeLabel, roziriSpeedButton, roziriBtn, roziriBtnHelp, inviteBtn, topRightBtn,
            l_topRight, bookmarkBtn, l_bookmark, league, leagueIcon, bogDescLabel, nextBtn);
        tournamentStrip();
        foreach (var line in (Label[])[label1, label2, label3, label4, label5]) Tell(line, null);
        setLabelIcon(null, null);
        (showMarchShare, bottomBtn2.rect.X, roziriCollectInfo, running) = (true, bottomBtn2OrgX, null, null);
        nc.pop3Root();
        JustShown();
    }

    /// <summary>
    /// Takes a function, not a text, so that OnSecond can work it out anew. There is room for one
    /// such line: a second call replaces the first, whose text then stands still.
    /// </summary>
    private void TellTime(Label line, Func<string> text)
    {
        running = (line, text);
        Tell(line, text());
    }

    private void TellPlace() => labelCoor.txt = $"{detailInfo.x},{detailInfo.y} - {detailInfo.province}";

    private string NameLine => _Global.WithLevel(detailInfo.userName, _Global.INT64(detailInfo.userLevel));
    private string MightLine => $"{Datas.getArString("Common.Might")}: {detailInfo.might}";
    private string AllianceLine => $"{Datas.getArString("Common.Alliance")}: {detailInfo.allianceName}";
    private string RelationLine => $"{Datas.getArString("AllianceInfo.AllianceDiplomacy")}: {detailInfo.allianceDip}";

    /// <summary>Shows the button that marks the tile.</summary>
    private void OfferBookmark() => Show(true, bookmarkBtn, l_bookmark);

    /// <summary>
    /// Without a boss the title carries the level and the description stays. With a boss outside
    /// its time the level goes; within its time the boss's name, a countdown, the attack count and
    /// the war buttons are added and the description is hidden.
    /// </summary>
    private void bog(int level)
    {
        title.txt = _Global.WithLevel(Datas.getArString("Common.Bog"), level);
        TellPlace();
        Tell(bogDescLabel, Datas.getArString("MapView.BogDesc"));
        var game = GameMain.Instance;
        if (!game.isBoss(_Global.INT32(detailInfo.x), _Global.INT32(detailInfo.y))) return;
        title.txt = Datas.getArString("Common.Bog");
        // Both ends belong to the boss's time: with an end at 200 he is still shown at 200, with 0
        // left.
        if (GameMain.unixtime < game.getBossStartTime() || GameMain.unixtime > game.getBossEndTime()) return;
        title.txt += $" ({game.getBossName()})";
        bogDescLabel.visible = false;
        // The countdown goes on while the popup is open, so it is held at 0: an end at 200 and a
        // clock at 203 give 0, not -3.
        TellTime(label2, () => $"{Datas.getArString("EventCenter.EndsIn")} {_Global.timeFormatStr(Math.Max(0, game.getBossEndTime() - GameMain.unixtime))}");
        Tell(label4, $"{Datas.getArString("MapView.BossAttacks")} {_Global.GetString(game.getBossAttackCount())}");
        OfferWar();
    }

    /// <summary>
    /// For tournament tiles this is only the first setting; the views for the player's own and
    /// friendly tiles replace or hide these buttons afterwards.
    /// </summary>
    private void OfferWar()
    {
        Offer(bottomBtn1, "Common.Scout", onScoutBtnClick);
        Offer(bottomBtn2, "Common.Attack", onAttackBtnClick);
    }
}
