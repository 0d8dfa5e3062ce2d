/*
 * Shows a fixed table of five rankings as a scrolling list. Init prepares the list with the row
 * template and OnPush fills it from boards. A row is a LeaderBoardItem, which takes one Board and
 * pushes the menu named in it when clicked. A new ranking therefore needs only a new entry, whose
 * Param must be of the kind that the screen in Menu expects.
 */
namespace Highmarch.Client;

/// <summary>The way to all rankings.</summary>
public sealed class LeaderBoardFrontMenu : HeadedMenu
{
    public Label? topPicture, topDescription;
    public ScrollList list = null!;
    public LeaderBoardItem itemTemplate = null!;

    // Each with its picture and its name, and the screen that shows it.
    private static readonly LeaderBoardItem.Board[] boards =
    [
        new("trophy", TextureType.ICON_ELSE, "Rank.MightRank_Text", "LeaderboardMenu", LeaderboardMenu.ERankType.NormalRank),
        new("league_entrance", TextureType.ICON_ELSE, "AVA.LeagueLeaderboard_Title", "AvAEventMenu", "FromLeagueRank"),
        new("rank_icon_citysiege", TextureType.ICON_ELSE, "Rank.CitySiegeRank_Text", "LeaderboardMenu", LeaderboardMenu.ERankType.CitySiegeRank),
        new("button_icon_campaign", TextureType.BUTTON, "Rank.CampaignRank_Text", "LeaderBoardPveMenu", null),
        new("Rank_AVA", TextureType.ICON_ELSE, "AVA.leaderboard_title", "AvAEventMenu", "FromRank"),
    ];

    public override void Init()
    {
        base.Init();
        list.Init(itemTemplate);
        topPicture?.setBackground("level_up_bg", TextureType.DECORATION);
        topDescription?.txt = Datas.getArString("Rank.Tip");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("Rank.Title"));
        // OnPopOver clears the list, so the rows are given again at each push.
        list.SetData(boards);
        list.ResetPos();
    }

    public override void Update()
    {
        base.Update();
        list.Update();
    }

    public override void DrawItem()
    {
        topPicture?.Draw();
        topDescription?.Draw();
        list.Draw();
    }

    public override void OnPopOver()
    {
        list.Clear();
        base.OnPopOver();
    }
}
