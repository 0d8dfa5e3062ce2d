/*
 * Shows the ranking of one wheel and, in a separate row, the player's own place. SetData asks the
 * server for a wheel and hands the reply to Show, which can also be called directly with ready
 * data. Show turns the entries into MightItems, fills the list, looks up the player among them and
 * keeps the reward bands for the rewards button. Update renews the remaining time from the wheel's
 * number, without another request.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Who has turned the wheel most, with the player's own place below.</summary>
public sealed class WheelGameLeaderboard : UIObject
{
    public Label trophy = null!, personalRanking = null!, timerLabel = null!, column = null!, sheetBack = null!, lblRank = null!, lblMight = null!, lblAlcAndName = null!;
    public Button rewardsBtn = null!, infoBtn = null!;
    public ScrollList scroll = null!;
    public MightBoardItem wheelGameLeaderboardItem = null!;
    public WheelGameLeaderboardBoardSelfItem selfItem = null!;

    /// <summary>
    /// Empty until the first reply. The rewards button reads this field when it is clicked, so it
    /// passes on the bands of the latest reply.
    /// </summary>
    private EventCenterGroupRewards ranges = new();
    private int wheel;

    public override void Init()
    {
        (rewardsBtn.txt, lblRank.txt, lblAlcAndName.txt, lblMight.txt) =
            (Datas.getArString("Tournament.Prizebutton"), Datas.getArString("EventCenter.EventRank"),
                Datas.getArString("EventCenter.RankName"), Datas.getArString("WheelGame.Points"));
        rewardsBtn.OnClick = () => MenuMgr.Instance.PushMenu("WheelGameLeaderboardRewardsPerview", ranges);
        infoBtn.OnClick = () => MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { type = "one_context", key = Datas.getArString("WheelGame.TextRankDescribe"), name = Datas.getArString("WheelGame.TabRanks") },
            "trans_horiz");
        scroll.Init(wheelGameLeaderboardItem);
        // Without data the row shows dashes until the reply comes.
        selfItem.SetItemUIData(null);
    }

    public void SetData(int wheelID)
    {
        wheel = wheelID;
        VeskNet.WheelGameLeaderboard(wheelID, reply =>
        {
            // The reply can arrive after the screen is gone, so Alive is checked before any label
            // is touched. A failed request leaves what is shown as it is.
            if (Alive && reply["data"] is { } data) Show(data);
        }, _ => { });
    }

    public void Show(HashObject data)
    {
        // The rank comes from the position in the reply, before unreadable entries are dropped. If
        // the second of three can't be read, the others keep ranks 1 and 3.
        var places = EventCenterUtils.Elements(data["rank"]).Select((entry, i) => Read(entry, i + 1)).OfType<MightItem>().ToList();
        scroll.SetData(places);
        // The server counts from 0 and Rank from 1, so a rankPos of 2 finds rank 3. Without a
        // position, or when that place is not in the list, own is null: the row shows dashes and
        // the points read 0.
        var own = data["rankPos"]?.Value == null ? null : places.Find(place => place.Rank == _Global.INT32(data["rankPos"]) + 1);
        selfItem.SetItemUIData(own);
        personalRanking.txt = Datas.GetFormattedString("WheelGame.YourPoints", _Global.NumFormat(own?.Might ?? 0));
        ranges = EventCenterGroupRewards.CreateFromHashObject(EventCenterUtils.GetGroupRewardsFromRewardConfig(data["rankDetails"]));
    }

    /// <summary>Each ruler comes as a text; one that can't be read costs his place only.</summary>
    private static MightItem? Read(HashObject entry, int rank)
    {
        try
        {
            // The ruler is JSON inside a JSON string and needs a parse of its own; the points in
            // a1 stand beside it as a plain value.
            var who = JSONParse.ParseStatic(_Global.GetString(entry["a0"]));
            return who == null
                ? null
                : new() {
                    UserId = _Global.INT32(who["userId"]), Name = _Global.GetString(who["displayName"]),
                    AllianceName = _Global.GetString(who["allianceName"]), Rank = rank, Might = _Global.INT64(entry["a1"]) };
        }
        catch (Exception e) when (e is FormatException or ArgumentException or InvalidOperationException)
        {
            _GlobalLog.LogWarning("A place of the wheel's ranking can't be read: " + e.Message);
            return null;
        }
    }

    public override void Update()
    {
        timerLabel.txt = WheelGameTurnplate.TimeLine(wheel);
        scroll.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        // The parts are drawn between BeginGroup and EndGroup, which must stay paired; the early
        // return for a hidden page therefore comes before the group is opened.
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[
            trophy, personalRanking, timerLabel, rewardsBtn, infoBtn, column, sheetBack, lblRank, lblAlcAndName, lblMight, scroll, selfItem])
            part.Draw();
        Gui.Current.EndGroup();
    }

    public void OnPop() => scroll.Clear();
}

/// <summary>The player's own place.</summary>
public sealed class WheelGameLeaderboardBoardSelfItem : UIObject
{
    private const string None = "---";

    public Label l_Background = null!, l_Rank = null!, l_Score = null!, l_PlayerName = null!, l_AllianceName2 = null!;

    public void SetItemUIData(MightItem? data)
    {
        // Null stands for a player without a listed place: dashes for rank and score, empty texts
        // for the names.
        l_Background.setBackground("Event_mytiao", TextureType.DECORATION);
        (l_Rank.txt, l_Score.txt) = data == null ? (None, None) : (Text(data.Rank), _Global.NumFormat(data.Might));
        l_PlayerName.mystyle.RichText = l_AllianceName2.mystyle.RichText = false;       // players chose them
        (l_PlayerName.txt, l_AllianceName2.txt) = (data?.Name ?? "", data?.AllianceName ?? "");
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        l_Background.Draw();
        l_Rank.Draw();
        l_PlayerName.Draw();
        l_AllianceName2.Draw();
        l_Score.Draw();
        Gui.Current.EndGroup();
    }
}
