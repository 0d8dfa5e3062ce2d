/*
 * Lets the player pick the knight for the march that is being composed. March holds the list and
 * the choice; setData copies them here, and Choose and Take write them back. An ordinary march
 * shows the list at hand and then asks General for the current one, while a march of the alliance
 * war (March.isAVA) is refilled from GameMain.Ava.Units when notified. OnNextBtnClick needs a
 * choice, and either opens ChooseTroops or closes this step and sends SET_MARCH_GENERAL.
 */
namespace Highmarch.Client;

/// <summary>Who leads the march.</summary>
public sealed class SelectKnight : MarchStep, IEventHandler
{
    private static readonly Highmarch.Engine.RectF Line = new(45, 105, 490, 17);

    public ScrollList scroll_general = null!;
    public MarchGeneralItem2 ins_GeneralItem = null!;
    public NavigatorHead navHead = null!;
    public Button btn_next = null!;
    public Label blankTip = null!;
    public List<GeneralInfoVO> generalList = [];
    public GeneralInfoVO? item_general_data;
    /// <summary>The troops of the alliance war tell who can go.</summary>
    public bool isAvaReset;

    public override void Init()
    {
        base.Init();
        scroll_general.Init(ins_GeneralItem);
        scroll_general.itemDelegate = this;
        navHead.Init();
        navHead.titleTxt = Datas.getArString("ModalTitle.Select_General");
        btn_next.OnClick = OnNextBtnClick;
        // Stays false unless OnPush gets a MarchStart with IsAtWar, and until then
        // "AvaUnitsRefreshed" is ignored.
        isAvaReset = false;
    }

    /// <summary>Lists the knights who can lead the march that is being composed.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        setData();
        // Prefers the choice that March already holds, then a knight marked as selected, then the
        // first. An empty list without an earlier choice gives null.
        if (March.isAVA) Choose(item_general_data ?? generalList.Find(knight => knight.selected) ?? generalList.FirstOrDefault());
        scroll_general.rect.X = ins_GeneralItem.rect.X;
        Show(generalList);
        scroll_general.ResetPos();
        // The reply replaces the list shown just above. An empty list is not asked for again.
        if (generalList.Count > 0 && !March.isAVA) refreshGeneralScrollData();
        btn_next.txt = March.GetNextBtnTxt();
        if (param is MarchStart start) isAvaReset = start.IsAtWar;
    }

    public void setData() => (generalList, item_general_data) = (March.generalList, March.item_general_data);

    private void Show(List<GeneralInfoVO> knights)
    {
        scroll_general.SetData(knights);
        scroll_general.SetVisible(knights.Count > 0);
        blankTip.SetVisible(knights.Count == 0);
        blankTip.txt = March.NoKnightText;
    }

    /// <summary>Asks who is still at home. Whoever was chosen stays so while he is.</summary>
    public void refreshGeneralScrollData() => General.Instance.refreshGeneralStatus(knights =>
    {
        // The reply may come after the menu has closed; without this check Take would still
        // overwrite the list and the choice in March.
        if (!MenuMgr.Instance.hasMenuByName(nameof(SelectKnight))) return;
        Take(knights);
    }, -1);

    /// <summary>Lists the knights anew: one has come, or has learned something.</summary>
    public void updateGeneralExp() => Take(General.Instance.getMarchAbleKinghtList());

    private void Take(List<GeneralInfoVO> knights)
    {
        March.generalList = generalList = knights;
        // Looks for the id, since the new list may hold other objects for the same knights. With
        // knight 4 chosen, a list of 1, 4, 6 keeps 4, a list of 1, 6 falls back to 1, and an empty
        // list gives null.
        Choose(knights.Find(knight => knight.knightId == item_general_data?.knightId) ?? knights.FirstOrDefault());
        Show(knights);
    }

    private void Choose(GeneralInfoVO? knight)
    {
        // The old mark must go before the new one is set: if the same knight is chosen again, the
        // reverse order would leave him unmarked.
        item_general_data?.selected = false;
        March.item_general_data = item_general_data = knight;
        knight?.selected = true;
    }

    public void handleItemAction(string action, object? param)
    {
        if (action == Constant.Action.MARCH_GENERAL_SELECT && param is GeneralInfoVO knight) Choose(knight);
    }

    public void OnNextBtnClick()
    {
        // Marches of the alliance war skip the question about the hall, but they need a knight
        // like the others.
        if (!March.isAVA && General.LacksHall) General.AskForHall();
        else if (item_general_data == null) ErrorMgr.Instance.PushError("", Datas.getArString("Error.March_NeedGeneral"));
        else
        {
            March.item_general_data = item_general_data;
            // Other types go on to the troops with this step still open; the default type closes
            // it and tells listeners that the knight is set.
            if (!March.IsDefaultType())
            {
                MenuMgr.Instance.PushMenu("ChooseTroops", null, KnightViews.Zoom);
                return;
            }
            MenuMgr.Instance.PopMenu(nameof(SelectKnight));
            MenuMgr.Instance.sendNotification(Constant.Notice.SET_MARCH_GENERAL, null);
        }
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        switch (type)
        {
            // Left out for the alliance war, because updateGeneralExp would put the city's knights
            // in place of those of the war.
            case Constant.Notice.KnightsChanged when !March.isAVA: updateGeneralExp(); break;
            case "AvaUnitsRefreshed" when isAvaReset: resetGeneralList(); break;
        }
    }

    /// <summary>Lists the knights of the war anew, the chosen one first.</summary>
    public void resetGeneralList()
    {
        var knights = GameMain.Ava.Units.GetMarchGeneralList();
        // FindIndex gives -1 when nobody is chosen or he is gone, and the order then stays. With
        // knight 4 chosen, a list of 1, 3, 4 becomes 4, 1, 3.
        if (knights.FindIndex(knight => knight.knightId == item_general_data?.knightId) is >= 0 and var at)
        {
            var chosen = knights[at];
            chosen.selected = item_general_data!.selected;
            knights.RemoveAt(at);
            knights.Insert(0, chosen);
        }
        // An empty answer leaves the present list on the screen.
        if (knights.Count > 0) Show(generalList = knights);
    }

    public override void Update()
    {
        base.Update();
        scroll_general.Update();
    }

    public override void DrawBackground()
    {
        base.DrawBackground();
        texture_line.rect = Line;
        texture_line.Draw();
    }

    public override void DrawItem()
    {
        btn_next.Draw();
        scroll_general.Draw();
        navHead.Draw();
        blankTip.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll_general.Clear();
    }
}
