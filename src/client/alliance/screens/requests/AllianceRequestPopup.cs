/*
 * Lets the player ask the alliance for goods, troops or help with a march, for the city picked in
 * selector. The tab in listBar decides what is drawn and what submit sends. Goods and troops go to
 * the server, and Sent then closes the popup and posts the request in the chat. Marches are asked
 * for when their tab opens or the city changes; they arrive as a notification, and their rows send
 * the requests themselves.
 */
using Highmarch.Engine;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Client;

/// <summary>Asks the alliance for goods, for troops, or for help with a march, always for one of the player's cities.</summary>
public sealed class AllianceRequestPopup : PopMenu
{
    /// <summary>
    /// The first three are tab numbers and must keep the order of toolbarStrings.
    /// </summary>
    private const int Goods = 0, Troops = 1, Marches = 2, LightSeconds = 2, MostCities = FoundingRule.MostCities, CityHeight = 42;

    public ResRequestItem barGold = null!, barFood = null!, barWood = null!, barStone = null!, barOre = null!;
    /// <summary>Shines for a while over the step that was chosen last.</summary>
    public Label lblLight = null!;
    /// <summary>
    /// One x position for each step of a resource bar; steps beyond its length light nothing.
    /// </summary>
    public float[] lightPos = [];
    public Label lbl0 = null!, lbl1 = null!, lbl2 = null!, lbl3 = null!, lbl4 = null!, resTip = null!, citiesTip = null!;
    public CitySelector selector = null!;
    public ToolBar listBar = null!;
    public Label lblFrame = null!, lblFTE = null!, noMarches = null!;
    public Button btnSubmit = null!, btnCancel = null!;
    public ScrollList allianHelpList = null!;
    public AllianceHelpItem allianHelpTemplate = null!;
    public Label allianPageLineUp = null!;

    private ResRequestItem[] resourceItems = [];
    private List<AllianceHelpMarchData> allianHelpDataArray = [];
    private float timer, wholeHeight, buttonsY;

    /// <summary>
    /// Held by the current stage and not by a popup, so the pick outlives the page on which it was
    /// made.
    /// </summary>
    private sealed class Choice
    {
        public int City;
    }

    /// <summary>The city that was picked last.</summary>
    public static int curCityIdForRequest { get => Stage.Current.One<Choice>().City; set => Stage.Current.One<Choice>().City = value; }

    private int RequestIndex => listBar.selectedIndex;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Alliance.ReqHelpModal");
        resourceItems = [barGold, barFood, barWood, barStone, barOre];
        // The position in resourceItems is the type of the resource, 0 for gold to 4 for ore, and
        // submit sends the amounts in the same order.
        foreach (var (type, item) in resourceItems.Index())
        {
            item.ResourceBarChangingFunc = resourceBarChanging;
            item.Init(type);
        }
        foreach (var (step, label) in ((Label[])[lbl0, lbl1, lbl2, lbl3, lbl4]).Index()) label.txt = ResRequestItem.captions[step];
        listBar.Init();
        listBar.toolbarStrings = [Datas.getArString("Common.Resources"), Datas.getArString("Common.Reinforce"), Datas.getArString("Alliance.Request_March_Title")];
        listBar.indexChangedFunc = SelectType;
        (resTip.txt, citiesTip.txt, lblFrame.txt) = (Datas.getArString("Alliance.ReqResource"), Datas.getArString("Common.Destination"), Datas.getArString("FTE.NPC_Map_5"));
        lblFTE.setBackground("character_Sorceress", TextureType.FTE);
        (btnSubmit.txt, btnCancel.txt, noMarches.txt) = (Datas.getArString("Common.Send_button"),
            Datas.getArString("Common.Cancel"), Datas.getArString("Alliance.Request_March_None"));
        btnSubmit.OnClick = submit;
        btnCancel.OnClick = Close;
        allianPageLineUp.setBackground("between line", TextureType.DECORATION);
        allianHelpList.Init(allianHelpTemplate);
        selector.Init();
        // Measured once, before Fit changes the sizes; measuring again at a later Init would take
        // the shrunken height for the full one.
        if (wholeHeight == 0) (wholeHeight, buttonsY) = (rect.Height, btnSubmit.rect.Y);
        Fit(Math.Clamp(MyCitiesController.MyCities().Count, 1, MostCities));
    }

    /// <summary>Makes the page as high as the player's cities need.</summary>
    private void Fit(int cities)
    {
        // Each city below MostCities takes one line off: two fewer make the page 84 lower and move
        // both buttons up by as much.
        var less = (MostCities - cities) * CityHeight;
        rect.Height = wholeHeight - less;
        rect.Y = (Stage.Current.Screen.Y - rect.Height) / 2;
        btnSubmit.rect.Y = btnCancel.rect.Y = buttonsY - less;
        // Comes last, after the height and places have changed.
        resetLayout();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        selector.SetData();
        listBar.SelectTab(Goods);
        foreach (var item in resourceItems) item.InitValue(0);
        // Cleared after the bars are reset, since resourceBarChanging starts the timer and a fresh
        // page should show no light.
        timer = 0;
        ShowMarches([]);
    }

    private static void Close() => MenuMgr.Instance.PopMenu(nameof(AllianceRequestPopup));

    private void SelectType(int index)
    {
        // Ends typing in a field of the tab that is being left.
        InputText.closeActiveInput();
        if (index == Marches && selector.SelectedCity() is { } city) AskForMarches(city.Id);
    }

    private void AskForMarches(int city)
    {
        // Emptied first, so the marches of the former city do not stay on the page while the
        // answer is awaited.
        ShowMarches([]);
        PvPToumamentInfoData.Instance.RequestWorldMapMarch(city);
    }

    private void ShowMarches(List<AllianceHelpMarchData> marches)
    {
        allianHelpDataArray = marches;
        allianHelpList.SetData(marches);
        allianHelpList.UpdateData();
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            // The answer is read from the shared marchData, not from body. Row turns unfit marches
            // into null, and OfType leaves the nulls out.
            case Constant.PvPResponseOk.WorldMapMarchOK: ShowMarches([.. PvPToumamentInfoData.Instance.marchData.marchList.Select(Row).OfType<AllianceHelpMarchData>()]); break;
            // An ended march has had its bar set to the maximum by its row, so only those still
            // below it are kept, without asking the server again.
            case AllianceHelpItem.Arrived: ShowMarches(allianHelpDataArray.FindAll(march => march.barCurValue < march.barMaxValue)); break;
            // On the other tabs a change of city needs no request; SelectType asks when the march
            // tab is opened.
            case Constant.PvPResponseOk.MarchListCityChange when RequestIndex == Marches: AskForMarches(curCityIdForRequest); break;
        }
    }

    /// <summary>Null for one that nobody can help, or that stays where it is.</summary>
    private static AllianceHelpMarchData? Row(PBMsgWorldMapMarch.MarchList march)
    {
        // These kinds must each have a sentence in AllianceHelpItem.Ask, or the chat text would be
        // empty.
        var key = march.marchType switch
        {
            MarchType.TRANSPORT => "March.TransportStatus",
                MarchType.REINFORCE => "March.ReinforceStatus",
                MarchType.ATTACK or MarchType.PVP => "March.AttackStatus",
                MarchType.REASSIGN => "March.ReassignStatus",
                _ => null,
        };
        return key == null || march.status is >= 7 and <= 9 ? null : new()
        {
            marchInfo = Datas.getArStringWithParams(key, march.xcoord, march.ycoord),
            barCurValue = (int)(GameMain.unixtime - march.startTime),
            barMaxValue = march.endTime - march.startTime,
            m_cityID = march.cityId, m_marchID = march.marchId, m_marchType = march.marchType, marchEndTime = march.endTime, marchStartTime = march.startTime,
        };
    }

    private void resourceBarChanging(long val)
    {
        // The step is used as an index, so one that has no position is ignored.
        if (val < 0 || val >= lightPos.Length) return;
        lblLight.rect.X = lightPos[val];
        // Each new step starts the two seconds afresh.
        timer = LightSeconds;
    }

    private void submit()
    {
        InputText.closeActiveInput();
        // Without a chosen city nothing is sent.
        if (selector.SelectedCity() is not { } city) return;
        // A troop request carries no goods, so Sent gets as many zeros as there are resources and
        // can build both kinds of request alike.
        if (RequestIndex == Troops) VeskNet.AllianceReinforceRequest(city.Id, reply => Sent(reply, city, Constant.AllianceRequestType.REINFORCE, new long[resourceItems.Length]));
        else if (RequestIndex == Goods)
        {
            long[] amounts = [.. resourceItems.Select(item => item.GetValue())];
            // One amount above 0 is enough; if all are 0 the error shows at once and the server is
            // not asked.
            if (amounts.Any(amount => amount > 0)) VeskNet.AllianceResourceRequest(city.Id, amounts, reply => Sent(reply, city, Constant.AllianceRequestType.RESOURCE, amounts));
            else ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_1408"), true, "", null);
        }
    }

    private static void Sent(HashObject reply, CityInfo city, int type, long[] amounts)
    {
        // A refused request leaves the popup open with the amounts as they were.
        if (!_Global.GetBoolean(reply["ok"])) return;
        Close();
        MenuMgr.Instance.PushMessage(Datas.getArString("Common.actionSucess"));
        // Posted only after the server has agreed, so the chat does not show a request that
        // failed.
        var request = new AllianceRequest { Type = type, Res = amounts, city = new() { cityId = city.Id, x = city.X, y = city.Y } };
        MenuMgr.Instance.getChatMenu()?.sendAllianceChat(request.ToString());
    }

    public override void Update()
    {
        base.Update();
        if (timer > 0) timer -= Stage.Current.Clock.Delta;
        allianHelpList.Update();
    }

    public override void DrawItem()
    {
        if (RequestIndex == Goods)
        {
            // Drawn before the bars and captions, so the light lies beneath them.
            if (timer > 0) lblLight.Draw();
            foreach (var item in resourceItems) item.Draw();
            foreach (var part in (ReadOnlySpan<UIObject>)[lbl0, lbl1, lbl2, lbl3, lbl4, resTip]) part.Draw();
        }
        else if (RequestIndex == Troops)
        {
            lblFTE.Draw();
            lblFrame.Draw();
        }
        else
        {
            allianPageLineUp.Draw();
            if (allianHelpDataArray.Count == 0) noMarches.Draw();
            allianHelpList.Draw();
        }
        // The march tab goes without these buttons, because each march has its own and submit does
        // nothing there.
        if (RequestIndex != Marches)
        {
            btnSubmit.Draw();
            btnCancel.Draw();
        }
        citiesTip.Draw();
        selector.Draw();
        listBar.Draw();
    }

    public override void OnPopOver()
    {
        // The rows are let go before the base class finishes closing the page.
        allianHelpList.Clear();
        base.OnPopOver();
    }
}
