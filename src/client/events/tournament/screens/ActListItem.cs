/*
 * Shows one row of the activity list: pictures, title, description, a time text and a button that
 * opens the activity. Init sets the pictures that do not depend on the activity; SetRowData then
 * takes an ActListData and chooses texts and click handler by actType. After that OnSecond renews
 * the time text and switches the button when the activity's state changes. The click handlers test
 * their own conditions, because a visible button does not mean that this player may enter.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One activity: when it takes place, and the way there. While it rests there is no way.</summary>
public sealed class ActListItem : ListItem
{
    /// <summary>
    /// These parts have to be assigned before Init, which uses them without a null check.
    /// </summary>
    public Label backPic = null!, leftPic = null!, actStart = null!, actDescript = null!, actTitlePic = null!, actTitle = null!, fakeBtnImage = null!;
    public Button btnDefault = null!;

    /// <summary>
    /// Stays -1 until SetRowData has taken a row; OnSecond does nothing before that.
    /// </summary>
    private int actType = -1;
    private bool isActivityTurnedOn, isHaveWolrdBoss;

    private static TournamentManager Tournament => TournamentManager.getInstance();
    private static AvaEvent War => GameMain.Ava.Event;

    public override void Init()
    {
        base.Init();
        backPic.setBackground("event_Background", TextureType.DECORATION);
        actTitlePic.setBackground("event_BackgroundBanner", TextureType.DECORATION);
        fakeBtnImage.setBackground("button_flip_right_normal", TextureType.BUTTON);
        btnDefault.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("a_0_square", TextureType.BACKGROUND);
        btnDefault.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("square_black_button_mask", TextureType.MAP17D3A_UI);
        actStart.txt = "";
    }

    /// <summary>
    /// Data of another type leaves the row as it was. A known type replaces the click handler too,
    /// so a row can be used again for another activity.
    /// </summary>
    public override void SetRowData(object? data)
    {
        if (data is not ActListData row) return;
        (actType, isActivityTurnedOn) = (row.actType, row.isActivityTurnedOn);
        (string Picture, string Title, string About, Action Open) shown = actType switch
        {
            ActListData.Tournament => ("icon_pvp", "PVP.Event_Title", "Board.PVP_Info", OpenTournament),
            ActListData.Dungeon => ("icon_pve", "Dungeon.Event_Title", "Board.Dungeon_Info", OpenDungeon),
            ActListData.War => ("icon_event_ava", "Event.AVA_AVAactivitytitle", "", () => Open("AvAEventMenu", null)),
            _ => ("icon_worldboss", "WorldBoss.Event_Title", "WorldBoss.Event_Desc", OpenWorldBoss),
        };
        leftPic.setBackground(shown.Picture, TextureType.ICON);
        actTitle.txt = Datas.getArString(shown.Title);
        // The war has no text key: its empty About leads to GetEventDesc, which OnSecond asks
        // again because that text can change.
        actDescript.txt = shown.About.Length > 0 ? Datas.getArString(shown.About) : War.GetEventDesc();
        // Has to come before Turn, which empties the time text of a resting activity, except the
        // war's.
        actStart.txt = actType switch
        {
            ActListData.Tournament => Tournament.getTournamentTimeNotice(),
                ActListData.Dungeon => Datas.getArString("Board.Dungeon_Countdown"),
                ActListData.War => War.GetLeftTimeTips(),
                _ => actStart.txt,
        };
        btnDefault.OnClick = shown.Open;
        Turn(isActivityTurnedOn);
    }

    public void onActivityTurnOn() => ShowWay(true);

    /// <summary>
    /// The war keeps its time text without a button, since its countdown is shown in either state.
    /// </summary>
    public void onActivityTurnOff()
    {
        ShowWay(false);
        if (actType != ActListData.War) actStart.txt = "";
    }

    /// <summary>
    /// Changes only what is shown. The state itself is stored by the caller, as OnSecond does
    /// within the argument.
    /// </summary>
    private void Turn(bool on)
    {
        if (on) onActivityTurnOn();
        else onActivityTurnOff();
    }

    /// <summary>
    /// The picture only looks like a button and btnDefault takes the click, so both have to switch
    /// together.
    /// </summary>
    private void ShowWay(bool there)
    {
        fakeBtnImage.SetVisible(there);
        btnDefault.SetVisible(there);
    }

    protected override void OnSecond()
    {
        if (actType < 0) return;
        var isOn = actType == ActListData.Dungeon ? AllianceBossController.Instance.rewardEndTime != 0 : Tournament.isTournamentTurnedOn();
        // Written before the state is compared: if the activity ends in this same call, Turn
        // empties the text again. One that begins gets its text from the next call on.
        if (isActivityTurnedOn && actType == ActListData.Dungeon) UpdatePveTime();
        else if (isActivityTurnedOn && actType == ActListData.Tournament) actStart.txt = Tournament.getTournamentTimeNotice();
        if (actType != ActListData.War && isOn != isActivityTurnedOn) Turn(isActivityTurnedOn = isOn);
        // The war is left out of the comparison above, so its button stays as SetRowData set it;
        // only its texts are renewed.
        if (actType == ActListData.War) (actStart.txt, actDescript.txt) = (War.GetLeftTimeTips(), War.GetEventDesc());
        else if (actType == ActListData.WorldBoss) updateWorldBossEvent();
    }

    /// <summary>
    /// Types 1 and 2 show a countdown with the time that came along, 3 shows the end title, and for
    /// other types the old text stays.
    /// </summary>
    private void UpdatePveTime()
    {
        const int Begins = 1, Ends = 2, Over = 3;
        var told = AllianceBossController.Instance.GetShowTime();
        if (_Global.INT32(told["type"]) is (Begins or Ends) and var type)
            actStart.txt = Datas.GetFormattedString(type == Begins ? "Dungeon.Countdown1" : "Dungeon.Countdown2", _Global.timeFormatStrPlus(_Global.INT64(told["time"])));
        else if (_Global.INT32(told["type"]) == Over) actStart.txt = Datas.getArString("Event.End_Title");
    }

    private void updateWorldBossEvent()
    {
        isHaveWolrdBoss = GameMain.Instance.IsHaveBossEvent();
        if (isHaveWolrdBoss != isActivityTurnedOn) Turn(isHaveWolrdBoss);
        // Follows Turn, because turning off would empty this text.
        actStart.txt = GameMain.Instance.GetWorldBossTimeTip();
    }

    /// <summary>
    /// Tells the player itself when the alliance id is 0, so callers just return on false.
    /// </summary>
    private static bool IsAllied()
    {
        if (_Global.INT64(GameMain.Instance.getSeed().At("player", "allianceId")) != 0) return true;
        MenuMgr.Instance.PushMessage(Datas.getArString("PVP.Battle_FailToaster"));
        return false;
    }

    private static void OpenTournament()
    {
        if (!IsAllied()) return;
        NoticePadMenu.backButtonMotifIsHome = false;
        PvPToumamentInfoData.Instance.PopUpNoticePad(0);
    }

    /// <summary>
    /// The first condition that fails decides the message: campaign closed, no alliance, level too
    /// low. The alliance branch only returns, as IsAllied has already spoken. Someone exactly at
    /// the least level gets in.
    /// </summary>
    private void OpenDungeon()
    {
        var game = GameMain.Instance;
        if (!game.IsPveOpened()) Refuse("Common.Campaign_ShutDownDesc");
        else if (!IsAllied()) return;
        else if (_Global.INT32(game.getSeed().At("xp", "lvl")) < PveController.Instance.GetPveMinLevel()) Refuse("Common.Campaign_UnactiveDesc");
        else
        {
            game.hideTileInfoPopup();
            MenuMgr.Instance.SwitchMenu("MainChrom", null);
            SetVisible(false);
            game.GotoCampaignScene();
        }
    }

    private static void Refuse(string key) => ErrorMgr.Instance.PushError("", Datas.GetFormattedString(key, PveController.Instance.GetPveMinLevel()), true, "OK", null);

    private static void Open(string menu, object? param) => MenuMgr.Instance.PushMenu(menu, param);

    private static void OpenWorldBoss()
    {
        // Without a current boss event the id is 0 and the click does nothing. Otherwise the menu
        // opens only once the details have arrived, as it is given them.
        if (GameMain.Instance.GetCurBossEventId() is not 0 and var id) EventCenter.Instance.reqGetBossEventDetailInfo(id, (detail, _) => ViewBossEventDetail(detail));
    }

    private static void ViewBossEventDetail(HashObject? detail)
    {
        _Global.OpenWorldBossEventType = 0;
        Open("WorldBossEventMenu", detail);
    }

    /// <summary>
    /// The group makes the parts' positions relative to the row. The array's order is the order of
    /// painting: backPic comes first so that the others lie on top of it. A hidden row returns
    /// before BeginGroup, which keeps begin and end paired.
    /// </summary>
    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[backPic, actTitlePic, leftPic, actStart, actDescript, actTitle, fakeBtnImage, btnDefault]) part.Draw();
        Gui.Current.EndGroup();
    }
}
