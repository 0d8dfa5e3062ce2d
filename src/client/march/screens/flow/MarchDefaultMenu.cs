/*
 * Gathers a whole march on one screen and sends it. The shared March object holds the knight,
 * troops, heroes and boosts; the other screens change it and then send a notice, and
 * handleNotification redraws the parts concerned. ShowAll redraws everything, and each of its
 * steps ends in ShowTime, so the time follows every change. The saved armies in the other part of
 * the class work on the same March and on tempTroopList.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>An attack before it leaves: its knight, its troops, and how long they take.</summary>
public sealed partial class MarchDefaultMenu : MarchStep
{
    private const string Knights = "SelectKnight";

    public MarchGeneralItem3 ins_generalItem = null!;
    public ScrollList scroll_troop = null!;
    public RallyTroopItem ins_troopItem = null!;
    public Label l_mtile = null!, l_time = null!, l_Notice1 = null!, l_Notice2 = null!, L_Title1 = null!, l_Title2 = null!;
    public Button march_Btn = null!, knight_Btn = null!, troops_Btn = null!;
    /// <summary>For so many seconds after a click the march can't be sent again.</summary>
    public float Marchtime = 2;

    /// <summary>
    /// The records of the troops that were chosen, not copies. Save tests whether it is empty and
    /// hands it to MarchSaveMenu.
    /// </summary>
    private List<BarracksBase.TroopInfo> tempTroopList = [];
    private bool isCity;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("ModalTitle.March");
        L_Title1.txt = Datas.getArString("Preset.KnightTitle");
        l_Title2.txt = Datas.getArString("Preset.HeroTroopTitle");
        knight_Btn.txt = Datas.getArString("Preset.Button_Change");
        troops_Btn.txt = Datas.getArString("Common.Edit");
        march_Btn.txt = Datas.getArString("ModalTitle.March");
        l_Notice2.txt = Datas.getArString("Preset.NoHero");
        l_mtile.setBackground("icon_time", TextureType.ICON);
        ins_generalItem.Init();
        scroll_troop.Init(ins_troopItem);
        knight_Btn.OnClick = () => Open(Knights);
        // ChooseTroops only tests its parameter for null, so a false passed here would count as a
        // city.
        troops_Btn.OnClick = () => Open("ChooseTroops", isCity ? true : null);
        march_Btn.OnClick = Send;
        InitPresets();
    }

    /// <summary>Any parameter says that the target is a city.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        isCity = param != null;
        // A click on Send in an earlier opening may have left this call waiting. It would wake the
        // button too early after a new click.
        Cancel(march_Btn.changeToBlueNew);
        march_Btn.changeToBlueNew();
        // The first knight leads until another is chosen; without knights this is null and the
        // frame stays empty.
        March.item_general_data = March.generalList.FirstOrDefault();
        ShowAll();
        // The answer only fills the saved places, so the march already shown doesn't change when
        // it arrives.
        AskForPresets();
    }

    private void ShowAll()
    {
        ShowKnight();
        ShowTroops(March.troopList);
        ShowExtras();
    }

    private void ShowKnight()
    {
        ins_generalItem.SetRowData(March.item_general_data);
        ShowTime();
    }

    private void ShowTroops(List<BarracksBase.TroopInfo> troops)
    {
        tempTroopList = troops.FindAll(troop => troop.selectNum > 0);
        // The rows show owned, so they get copies that carry the chosen number there: of 500
        // troops with 120 chosen, the row tells 120. Writing this into the real records would lose
        // the 500.
        scroll_troop.SetData(tempTroopList.Select(troop => new BarracksBase.TroopInfo
        {
            typeId = troop.typeId, troopName = troop.troopName, troopTexturePath = troop.troopTexturePath, owned = troop.selectNum,
        }).ToList());
        scroll_troop.ResetPos();
        // The list can be empty for two reasons: there are troops but none is chosen, or the city
        // has none at all.
        l_Notice1.txt = troops.Count > 0 ? Datas.getArString("Preset.NoTroops") : RallyPoint.Instance.TellOfEmptyCity();
        l_Notice1.SetVisible(tempTroopList.Count == 0);
        ShowTime();
    }

    private void ShowTime()
    {
        // The totals must be reckoned before they are read in the next line.
        March.SetTroopData(March.troopList);
        l_time.txt = March.select_troops > 0 ? _Global.timeFormatStr(March.march_time) : "--";
    }

    private void Send()
    {
        // The button turns grey before the march is sent, and the timer turns it blue again
        // whatever the answer is.
        march_Btn.changeToGreyNew();
        After(Marchtime, march_Btn.changeToBlueNew);
        March.SendMarch();
        ShowExtras();       // where a hero sleeps, or a boost is gone, none of them goes until they are chosen anew
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            // SelectKnight, ChooseTroops and MarchBoostComplex open over this screen; the last two
            // send the notices for troops and boosts when they close.
            case Constant.Notice.SET_MARCH_GENERAL: ShowKnight(); break;
            case Constant.Notice.SET_MARCH_TROOP:
                // The troops are checked before anything is drawn, so the screen shows the choice
                // that is left after it.
                March.CheckSelectTroops();
                ShowAll();
                break;
            case Constant.Notice.SET_MARCH_BUFF: ShowExtras(); break;
            default: base.handleNotification(type, body); break;
        }
    }

    /// <summary>A march of the campaign leaves only when its answer is there.</summary>
    protected override bool EndsWith(string? news) => news == Constant.Notice.SEND_MARCH ? March.march_type != MarchType.PVE : base.EndsWith(news);

    public override void Update()
    {
        base.Update();
        scroll_troop.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        L_Title1.Draw();
        ins_generalItem.Draw();
        knight_Btn.Draw();
        l_Title2.Draw();
        troops_Btn.Draw();
        scroll_troop.Draw();
        l_Notice1.Draw();
        l_Notice2.Draw();
        l_mtile.Draw();
        l_time.Draw();
        march_Btn.Draw();
        DrawPresets();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll_troop.Clear();
        // A new list instead of Clear, because MarchSaveMenu may have been given the old one.
        tempTroopList = [];
    }
}
