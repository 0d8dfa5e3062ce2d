/*
 * Lets the player set the troops and heroes of a march and leads him on to the step its type
 * needs. The choice lives in the shared March object, so this screen keeps no copy. After a change
 * UpdateData has March reckon the totals and writes them to the labels, and TellRoom gives the
 * rows the room that is left. Renew does all this again and rebuilds the rows when the room or the
 * troops themselves have changed.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The player chooses the troops of his march. Their records hold the choice.</summary>
public sealed class ChooseTroops : MarchStep, IEventHandler
{
    private const string Name = nameof(ChooseTroops);
    private const float Flash = 1;

    public ScrollList scroll_troop = null!;
    public MarchResourceItem2 ins_troopItem = null!;
    public Label l_troop = null!, l_count = null!, l_load = null!, l_mtile = null!, l_time = null!, blankTip = null!;
    public Button btn_next = null!, btn_AddMarchSize = null!;

    private bool isCity;

    /// <summary>
    /// These marches take goods: they show the load, go on to SelectResource and keep the data
    /// about march size when the screen opens.
    /// </summary>
    private static bool Carries => March.march_type is MarchType.TRANSPORT or MarchType.REASSIGN;
    private static bool Gathers => March.march_type is MarchType.COLLECT or MarchType.COLLECT_RESOURCE;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("ModalTitle.Choose_Troops");
        l_mtile.setBackground("icon_time", TextureType.ICON);
        scroll_troop.Init(ins_troopItem);
        scroll_troop.itemDelegate = this;
        btn_next.OnClick = OnNextBtnClick;
        btnClose?.OnClick = onCloseBtnAction;
        btn_AddMarchSize.OnClick = OnAddMarchSize;
    }

    /// <summary>Any parameter says that the target is a city.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        isCity = param != null;
        March.KeepServing(isCity);
        var any = March.troopList.Count > 0;
        blankTip.txt = RallyPoint.Instance.TellOfEmptyCity();
        blankTip.SetVisible(!any);
        scroll_troop.SetVisible(any);
        l_count.SetVisible(March.march_type == MarchType.REASSIGN);
        l_load.SetVisible(Carries || Gathers);
        btn_AddMarchSize.SetVisible(March.march_type is MarchType.ATTACK or MarchType.REASSIGN or MarchType.COLLECT or MarchType.COLLECT_RESOURCE);
        // Reset before the carriers are chosen and the totals reckoned, so that both start from
        // the cleared data.
        if (!Carries) AddMarchSizeData.getInstance().ResetBuffListData();
        // Must come before UpdateData, so that the totals are reckoned from the choice it leaves.
        March.ChooseCarriers();
        btn_next.txt = March.GetNextBtnTxt();
        UpdateData();
        scroll_troop.SetData(Rows());
        scroll_troop.ResetPos();
        // Comes after SetData because it visits the rows of the list.
        TellRoom();
    }

    /// <summary>The heroes of the city first, those who are awake before the others. Goods go without them.</summary>
    internal static List<object> Rows()
    {
        // These four types list troops only, even where heroes are enabled.
        var alone = March.march_type is MarchType.TRANSPORT or MarchType.REASSIGN or MarchType.JION_RALLY_ATTACK or MarchType.GIANTTPWER;
        var heroes =
            alone || !HeroManager.Instance.GetHeroEnable ? []
            : March.isAVA ? March.heroList
            : HeroManager.Instance.GetMarchHeroList(GameMain.Instance.getCurCityOrder() - 1);
        // The sort is stable, so heroes who are equally awake keep their order. Heroes and troops
        // share one list, hence the plain objects.
        return [.. heroes.OrderByDescending(hero => hero.isAwake), .. March.troopList];
    }

    public void handleItemAction(string action, object? param)
    {
        // A finished choice only needs the room told anew; the other actions, apart from waking a
        // hero, reckon the totals again.
        if (action == MarchResourceItem2.Chosen) TellRoom();
        else if (action == Constant.Action.MARCH_SPEEDUP_HERO) WakeHero(param);
        else UpdateData();
    }

    public override void UpdateData()
    {
        // Reckon comes first, since the texts and the colour below read what it works out. With no
        // troops chosen there is no time to show, only dashes.
        March.Reckon();
        l_troop.txt = TroopsText;
        Paint();
        l_count.txt = MarchesText;
        l_load.txt = Gathers ? GatheredText : GoodsText;
        l_time.txt = March.select_troops > 0 ? _Global.timeFormatStr(March.march_time) : "--";
    }

    protected override object?[] Now => [March.RoomNow];

    protected override void ShowNow() => Renew();

    /// <summary>
    /// Only a total above the limit stays red: with a limit of 1000, 1001 is red and 1000 is not.
    /// </summary>
    private void Paint() => l_troop.SetNormalTxtColor(March.select_troops > March.Limit ? FontColor.Red : FontColor.TabNormal);

    /// <summary>When nobody more can go, the total is red for a moment.</summary>
    private void TellRoom()
    {
        // With a limit of 1000 and 940 chosen, 60 more can go. The result is negative when too
        // many are chosen.
        var room = March.Limit - March.select_troops;
        scroll_troop.ForEachItem(row =>
        {
            (row as MarchResourceItem2)?.SetRoom(room);
            return true;
        });
        // At 1000 of 1000 the room is 0 and the total turns red; an empty choice doesn't, even if
        // the limit is 0.
        if (room >= 1 || March.select_troops == 0) return;
        l_troop.SetNormalTxtColor(FontColor.Red);
        // Drops the Paint that an earlier call left waiting, which would otherwise end this flash
        // too soon. Paint then picks the lasting colour, so a total above the limit stays red.
        Cancel(Paint);
        After(Flash, Paint);
    }

    private void OnMarchAddItemUse(long count)
    {
        // The room is set, not added: using 3 items after 2 makes room for 3, not 5.
        March.extraMarchCount = count * MarchDataManager.RoomOfItem;
        Renew();
    }

    private void Renew()
    {
        March.ChooseCarriers();
        UpdateData();
        // The list is filled again without ResetPos, unlike in OnPush, where it starts from the
        // top.
        scroll_troop.SetData(Rows());
        TellRoom();
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.OnMarchSizeBuffSeleted: Renew(); break;
            // The condition holds for both names. Outside the alliance war they go on to the base
            // like any unknown notice.
            case "AvaUseSpeedUpItemOk" or "AvaUnitsRefreshed" when March.isAVA:
                // The troops must be read before Renew, which builds the rows from them.
                March.ReadAvaTroops();
                Renew();
                break;
            case Constant.Notice.OnMarchAddItemUse: OnMarchAddItemUse(_Global.INT64(body)); break;
            default: base.handleNotification(type, body); break;
        }
    }

    private void OnNextBtnClick()
    {
        // A wrong count stops the player before any way on. The default type is tested next
        // because it goes back to the screen that opened this one; of the others, some pick goods,
        // some leave at once, and the rest choose boosts.
        if (March.WrongCount is { } wrong) Refuse(wrong);
        else if (March.IsDefaultType()) Return();
        else if (Carries) Open("SelectResource");
        else if (March.march_type is MarchType.AVA_SENDTROOP or MarchType.JION_RALLY_ATTACK) March.SendMarch();
        else ToBoosts();
    }

    private void onCloseBtnAction()
    {
        // Closing drops the chosen heroes, but the troop records are not reset here. For the
        // default type Return still sends its notice, so MarchDefaultMenu shows what is left.
        March.ClearHero();
        if (March.IsDefaultType()) Return();
        else CloseMenu();
    }

    public override bool OnBackButton()
    {
        // The back button does the same as the close button, heroes included.
        onCloseBtnAction();
        return true;
    }

    /// <summary>Goes back to the screen that shows the whole march.</summary>
    private static void Return()
    {
        CloseMenu();
        MenuMgr.Instance.sendNotification(Constant.Notice.SET_MARCH_TROOP, null);
    }

    public static void CloseMenu() => MenuMgr.Instance.PopMenu(Name);

    /// <summary>
    /// The base's own test is not asked here, so no other notice ends this step.
    /// </summary>
    protected override bool EndsWith(string? news) => news == Constant.Notice.SEND_MARCH;

    public override void Update()
    {
        base.Update();
        scroll_troop.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        scroll_troop.Draw();
        blankTip.Draw();
        l_troop.Draw();
        l_count.Draw();
        l_load.Draw();
        l_mtile.Draw();
        l_time.Draw();
        btn_next.Draw();
        btn_AddMarchSize.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll_troop.Clear();
    }
}
