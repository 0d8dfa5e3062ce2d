using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Who fell in the tournament, or who of them comes home. The dungeon of the alliance shows its troops here, too.</summary>
public sealed class TournamentTroopRestoreMenu : PopMenu
{
    public enum MENU_TYPE { WORLD_MAP, ALLIANCE_BOSS }

    public Label betweenLine = null!, description = null!, listBackground = null!, lbTroops = null!, lbRestore = null!, lineUp = null!;
    public Button btnOK = null!;
    public ScrollList troopList = null!;
    public RestoreListItem troopListTemplate = null!;

    /// <summary>Who comes home from the tournament, and who from the dungeon. At the same moment all of them stand in one list.</summary>
    private readonly List<RestoreListData>[] home = [[], []];
    private MENU_TYPE menuType;
    private bool needCloseBtn, needConfirmBtn = true, isEmpty;

    /// <summary>Brings home the fallen of the tournament. The page may be open, with those of the dungeon.</summary>
    public static void BringHome()
    {
        var told = new TroopsRestored();
        if (MenuMgr.Instance.hasMenuByName(nameof(TournamentTroopRestoreMenu))) MenuMgr.Instance.getMenu<TournamentTroopRestoreMenu>()!.RefreshMenu(told);
        else MenuMgr.Instance.PushMenu(nameof(TournamentTroopRestoreMenu), told, "trans_zoomComp");
    }

    public override void Init()
    {
        base.Init();
        btnOK.changeToBlueNew();
        btnOK.OnClick = Confirm;
        troopList.Init(troopListTemplate);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        troopList.SetData(new List<RestoreListData>());
        home[1] = [];
        if (param is TroopsRestored told) RefreshMenu(told);
    }

    public void RefreshMenu(TroopsRestored told)
    {
        isEmpty = false;
        home[0] = [];
        if (needCloseBtn || told.IsViewTroop || told.OfDungeon != null) home[1] = [];
        menuType = told.OfDungeon == null ? MENU_TYPE.WORLD_MAP : MENU_TYPE.ALLIANCE_BOSS;
        btnOK.txt = Datas.getArString(menuType == MENU_TYPE.WORLD_MAP ? "Event.End_ClaimTroop" : "Common.OK");
        var view = told.IsViewTroop;
        (needCloseBtn, needConfirmBtn) = (view, !view);
        lbTroops.txt = Datas.getArString("Common.Troops");
        ShowTexts();
        if (menuType == MENU_TYPE.ALLIANCE_BOSS) ShowTroops(menuType, told.OfDungeon);
        else if (view) TournamentManager.getInstance().requestTroopRestoreCheck();
        else TournamentManager.getInstance().requestTroopRestoreAcquirement();
        btnClose?.SetVisible(needCloseBtn);
    }

    private void ShowTexts() => (title!.txt, description.txt, lbRestore.txt) = needCloseBtn
        ? (Datas.getArString("Event.LostTroop_Title"), Datas.getArString("Event.Losttroop_Desc"), Datas.getArString("Event.Losttroop_Lost"))
        : (Datas.getArString("PVP.RestoreTroops_Title"), Datas.getArString("PVP.RestoreTroops_Desc"), Datas.getArString("PVP.RestoreTroops_Restore"));

    private void ShowTroops(MENU_TYPE from, object? troops)
    {
        home[(int)from] = GetItemData(troops);
        var rows = home.SelectMany(list => list).ToList();
        isEmpty = from == MENU_TYPE.WORLD_MAP && rows.TrueForAll(row => row.num == 0);
        ShowTexts();
        if (isEmpty)
        {
            MenuMgr.Instance.PushMessage(description.txt = Datas.getArString("Event.Losttroop_Empty"));
            title!.txt = Datas.getArString("Event.LostTroop_Title");        // nobody is there to be welcomed
        }
        troopList.SetData(rows);
    }

    /// <summary>Rows from a text such as "101_50_102_7"; none when it is no such text.</summary>
    public static List<RestoreListData> GetItemData(object? param) =>
        [.. TroopText.Read(param as string).Select(troop => new RestoreListData { type = Datas.getArString("unitName.u" + Text(troop.Unit)), num = troop.Count })];

    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.PvPResponseOk.WorldMapTroopRestoreOK) ShowTroops(MENU_TYPE.WORLD_MAP, body);
        else if (type != Constant.Notice.ALLIANCE_BOSS_TROOP_DATA_OK || body is not TroopsRestored told) return;
        else if (menuType == MENU_TYPE.ALLIANCE_BOSS || needCloseBtn || told.IsViewTroop) RefreshMenu(told);
        else ShowTroops(MENU_TYPE.ALLIANCE_BOSS, told.OfDungeon);       // beside those of the tournament
    }

    private void Confirm()
    {
        MenuMgr.Instance.PopMenu(nameof(TournamentTroopRestoreMenu));
        if (menuType == MENU_TYPE.WORLD_MAP) NoticePadMenu.OpenRanks();
    }

    /// <summary>Lets the back key do what the button does when the player is to get troops back: there his prizes wait.</summary>
    public override bool OnBackButton()
    {
        if (!needConfirmBtn) return base.OnBackButton();
        Confirm();
        return true;
    }

    public override void Update()
    {
        base.Update();
        troopList.Update();
    }

    /// <summary>Where there is no list, the sentence that says so has its place.</summary>
    public override void DrawItem()
    {
        betweenLine.Draw();
        var place = description.rect;
        if (isEmpty) description.rect = listBackground.rect;
        description.Draw();
        description.rect = place;
        if (!isEmpty)
            foreach (var part in (ReadOnlySpan<UIObject>)[listBackground, lbTroops, lbRestore, lineUp]) part.Draw();
        if (needConfirmBtn) btnOK.Draw();
        troopList.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        troopList.Clear();
    }
}

/// <summary>Some troops of one kind.</summary>
public sealed class RestoreListData
{
    public string type = "";
    public long num;
}

public sealed class RestoreListItem : ListItem
{
    public Label lTroops = null!, lRestore = null!;

    public override void SetRowData(object? data)
    {
        if (data is not RestoreListData troop) return;
        (lTroops.txt, lRestore.txt) = (troop.type, _Global.NumFormat(troop.num));
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        lTroops.Draw();
        lRestore.Draw();
        Gui.Current.EndGroup();
    }
}
