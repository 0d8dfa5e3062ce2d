/*
 * Lists four activities in a fixed order, two of which depend on the tournament's state. Init
 * shows the list at once with the dungeon and the tournament off, then asks for the tournament
 * data. When ToumamentInfoOK comes in, handleNotification builds the rows again with the states
 * known by then.
 */
namespace Highmarch.Client;

/// <summary>The notice board of the city: what alliances fight for together, and when.</summary>
public sealed class ActivityEventListMenu : HeadedMenu
{
    public ScrollList activityList = null!;
    public ActListItem activityTemplate = null!;

    public override void Init()
    {
        base.Init();
        activityList.Init(activityTemplate);
        Show(false, false);
        PvPToumamentInfoData.Instance.RequestToumamentInfo();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("Board.Title"));
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        UpdateSeed.Instance.update_seed_ajax_Force();
    }

    private void Show(bool dungeon, bool tournament)
    {
        // War and WorldBoss take the record's default of true, so the arguments decide just the
        // other two rows.
        activityList.SetData(new ActListData[] { new(ActListData.War), new(ActListData.WorldBoss), new(ActListData.Dungeon, dungeon), new(ActListData.Tournament, tournament) });
        activityList.MoveToTop();
    }

    public override void handleNotification(string? type, object? body)
    {
        // The dungeon counts as on while rewardEndTime is not 0; the tournament's state is asked
        // of its manager. Other notifications leave the rows as they are.
        if (type == Constant.PvPResponseOk.ToumamentInfoOK) Show(AllianceBossController.Instance.rewardEndTime != 0, TournamentManager.getInstance().isTournamentTurnedOn());
    }

    public override void Update()
    {
        base.Update();
        activityList.Update();
    }

    public override void DrawItem() => activityList.Draw();

    public override void OnPopOver()
    {
        activityList.Clear();
        base.OnPopOver();
    }
}

/// <summary>An activity of the board.</summary>
/// <param name="isActivityTurnedOn">Its row begins with a button.</param>
public sealed record ActListData(int actType, bool isActivityTurnedOn = true)
{
    public const int Tournament = 0, Dungeon = 1, War = 2, WorldBoss = 3;
}
