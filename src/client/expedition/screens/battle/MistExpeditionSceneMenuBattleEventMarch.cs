/*
 * Shows the leader and the chosen troops before a battle and starts the march. The choice itself
 * is held by MistExpeditionManager; UpdateChooseTroopList copies it into the list, the count label
 * and isHaveTroop, which then decides what is drawn and whether the march may start. The menu for
 * choosing troops gets this menu as its parameter and calls UpdateChooseTroopList again when it
 * closes, so the two stay in step without a new OnPush. Starting the march closes the menu first
 * and then calls ReqSendBattleMarchInfo.
 */
using System.Globalization;
using Highmarch.Engine;
using static Highmarch.Rules.Constant;
using TroopInfo = Highmarch.Client.BarracksBase.TroopInfo;

namespace Highmarch.Client;

/// <summary>The leader and the troops that go into the fight.</summary>
public sealed partial class MistExpeditionSceneMenuBattleEventMarch : PopMenu
{
    public string langKey_menuTitle = "", langKey_leaderTitle = "", langKey_troopTitle = "",
        langKey_NoTroopsTips = "", langKey_HaveMarchTipsTitle = "", langKey_HaveMarchTipsInfo = "";
    public Label leaderTitle = null!, leaderFrame = null!, leaderName = null!, leaderInfo = null!, troopTitle = null!, line = null!, noTroopsTips = null!, limitLabel = null!;
    public Button leaderHead = null!, troopEditorBtn = null!, marchStartBtn = null!;
    public ScrollList troopList = null!;
    public MistExpeditionSceneMenuTroopItem troopItem = null!;

    private int eventPointId, layer, battleEventTypeVal, marchID;
    /// <summary>
    /// Maps the type id, as text, to the number chosen. UpdateChooseTroopList empties and refills
    /// it, so a kind that is no longer chosen drops out.
    /// </summary>
    private readonly Dictionary<string, long> selectedTroopUnitsData = [];
    private bool isHaveTroop, lockMarchBtn;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString(langKey_menuTitle);
        (leaderTitle.txt, troopTitle.txt, noTroopsTips.txt) = (Datas.getArString(langKey_leaderTitle),
            Datas.getArString(langKey_troopTitle), Datas.getArString(langKey_NoTroopsTips));
        line.setBackground("between line", TextureType.DECORATION);
        (troopEditorBtn.txt, marchStartBtn.txt) = (Datas.getArString("Common.Edit"), Datas.getArString("ModalTitle.March"));
        leaderHead.OnClick = OnLeaderBtnClick;
        troopEditorBtn.OnClick = OnClickTroopEditorBtn;
        marchStartBtn.OnClick = OnClickMarchStartBtn;
        troopList.Init(troopItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var told = param as HashObject;
        (eventPointId, layer, battleEventTypeVal) = (_Global.INT32(told?["eventPointId"]), _Global.INT32(told?["layer"]), _Global.INT32(told?["battleType"]));
        UpdateLeaderInfo();
        UpdateChooseTroopList();
    }

    public void UpdateLeaderInfo()
    {
        var leader = Expedition.GetCurrentLeaderInfo();
        leaderName.txt = Datas.getArString(leader.Name);
        // A skill gets a line if the leader's buff list holds it too; if that list is null, the
        // text stays empty. OfType also drops a null that Row may give.
        leaderInfo.txt = string.Join('\n', leader.Skills
            .Where(skill => Expedition.GetLeaderBuffList()?.Contains(skill) == true)
            .Select(MistFindView.Row)
            .OfType<DataTable.ExpeditionBuff>()
            .Select(MistFindView.About));
        // Both states share one picture, so the head looks the same while it is pressed.
        leaderHead.mystyle.Normal.Background = leaderHead.mystyle.Active.Background = TextureMgr.Instance.FindPicture(leader.Head);
    }

    /// <summary>Shows whom the player has chosen.</summary>
    public void UpdateChooseTroopList()
    {
        var chosen = new List<TroopInfo>();
        selectedTroopUnitsData.Clear();
        foreach (var troop in Expedition.GetTroopInfoList())
        {
            // A kind needs both numbers: 5 selected with none owned is left out, and so is 200
            // owned with none selected.
            if (troop.selectNum < 1 || troop.owned < 1) continue;
            chosen.Add(troop);
            selectedTroopUnitsData[troop.typeId.ToString(CultureInfo.InvariantCulture)] = troop.selectNum;
        }
        isHaveTroop = chosen.Count > 0;
        limitLabel.txt = $"{_Global.NumFormat(Expedition.GetChooseTroopCount())}/{_Global.NumFormat(Expedition.GetTroopTotalCount())}";
        // With nobody chosen the list keeps its earlier rows, but DrawItem then draws the tip in
        // its place.
        if (isHaveTroop)
        {
            troopList.SetData(chosen);
            troopList.ResetPos();
            return;
        }
        marchID = Expedition.GetCurrentMarchID();
        // A march id of 0 stands for no march; with another id the tip tells of the march instead
        // of asking for troops.
        noTroopsTips.txt = Datas.getArString(marchID != 0 ? langKey_HaveMarchTipsInfo : langKey_NoTroopsTips);
    }

    public void OnLeaderBtnClick() => MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_LeaderSkillInfo, Expedition.GetCurrentLeaderInfo());

    public void OnClickTroopEditorBtn()
    {
        // While there is a march the choice can't be edited, and a dialog says so. Otherwise this
        // menu hands itself over, so that it can be refreshed when the other one closes.
        if (Expedition.GetCurrentMarchID() != 0)
            MistExpeditionMenuManager.PopupConfirmDialogSingleBtn(langKey_HaveMarchTipsTitle, langKey_HaveMarchTipsInfo, Align.UpperLeft, null);
        else MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_BattleEventMarchChooseTroop, this, "trans_pop");
    }

    public void OnClickMarchStartBtn()
    {
        // The lock is held until the end of this method, so a click that comes in from within the
        // calls below is dropped.
        if (lockMarchBtn) return;
        lockMarchBtn = true;
        // An existing march is enough to go on without chosen troops. With neither, the menu stays
        // open and shows an error.
        if (isHaveTroop || Expedition.GetCurrentMarchID() != 0)
        {
            MenuMgr.Instance.PopMenu(menuName);
            ReqSendBattleMarchInfo();
        }
        else ErrorMgr.Instance.PushError("", Datas.getArString("Error.March_NeedTroops"));
        lockMarchBtn = false;
    }

    public override void Update()
    {
        base.Update();
        troopList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[leaderTitle, leaderFrame, leaderHead, leaderName, leaderInfo, line, troopTitle, limitLabel, troopEditorBtn]) part.Draw();
        if (isHaveTroop) troopList.Draw();
        else noTroopsTips.Draw();
        marchStartBtn.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        troopList.Clear();
    }
}
