/*
 * Lets the player try out a tax rate and send it, and shows the production of the current city on
 * a second tab. The slider and the number field both write g_lastTax, each brings the other in
 * line, and ShowWhatComes then tells the outcome. Nothing is sent until handleChangeTax; a
 * successful reply reloads the page through setData. The production tab is run by the navigator,
 * onto which the resource page and its details are pushed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The city at a glance: the tax, which the ruler sets here, and what the fields yield.</summary>
public sealed partial class OverviewContent : UIObject
{
    private const int HighestTax = 100, NumberPad = 4;

    public ToolBar toolBar = null!;
    public Slider sliderTax = null!;
    public Button btnChangeTax = null!;
    public InputText inputTaxNum = null!;
    public Label labelPercentSign = null!, labelTaxRate = null!, labelMiniNum = null!, labelMaxNum = null!, labelPercent = null!, labelTaxRateTip = null!;
    public Label? bgTaxInput, bgTaxRate;
    public ResourceViewObj resourceContent = null!;
    public ResourceItemObj resourceSubContent = null!;

    private readonly NavigatorController controller = new();
    /// <summary>
    /// g_lastTax is the rate now chosen on screen, which may differ from the city's real one until
    /// it is sent. g_curCityID is the city that setData last read.
    /// </summary>
    private int selectedToolBarIndex, g_lastTax, g_curCityID;
    private HashObject seed = [];

    [Live] public NavigatorController navigatorController => controller;

    public override void Init()
    {
        base.Init();
        toolBar.Init();
        toolBar.selectedIndex = selectedToolBarIndex = 0;
        toolBar.indexChangedFunc = indexChangedFunc;
        sliderTax.Init(HighestTax);
        sliderTax.valueChangedFunc = handlerSliderValueChanged;
        inputTaxNum.type = NumberPad;
        inputTaxNum.Init();
        inputTaxNum.filterInputFunc = handlerFilterInputFunc;
        inputTaxNum.inputDoneFunc = handlerInputDoneFunc;
        inputTaxNum.txt = Text(g_lastTax);
        btnChangeTax.OnClick = handleChangeTax;
        labelTaxRateTip.txt = Datas.getArString("OpenPalace.changeTaxRateTip");
        (labelMiniNum.txt, labelMaxNum.txt, labelPercentSign.txt) = ("0", Text(HighestTax), "%");
        resourceContent.Init();
        resourceSubContent.Init();
        controller.clear();
        controller.Init();
    }

    /// <summary>
    /// Drops a rate that was chosen but not sent, since the city's own rate is read again. The city
    /// must be set first, as the figures below depend on it.
    /// </summary>
    public void setData()
    {
        g_curCityID = GameMain.Instance.getCurCityId();
        seed = GameMain.Instance.getSeed();
        toolBar.toolbarStrings = [Datas.getArString("Common.City"), Datas.getArString("Common.Production")];
        btnChangeTax.txt = Datas.getArString("OpenPalace.chgtaxrate");
        labelTaxRate.txt = Datas.getArString("ChangeTax.TaxRate");
        labelTaxRate.SetFont(FontSize.Font_20);
        labelTaxRate.SetNormalTxtColor(FontColor.Title);
        g_lastTax = Resource.Instance.taxRate(g_curCityID);
        inputTaxNum.txt = Text(g_lastTax);
        sliderTax.SetCurValue(g_lastTax);
        ShowWhatComes();
        // Fills g_curProduction and g_upKeep, which the next line hands on.
        InitResourceData();
        resourceContent.setData(g_curProduction, g_upKeep);
    }

    /// <summary>What the chosen tax leads to, what the fields yield, and what the troops eat.</summary>
    protected override object?[] Now
    {
        get
        {
            // The figures are worked out before the list is built, because the list reads the
            // fields that this call fills.
            InitResourceData();
            return [WhatComes, g_upKeep, .. g_curProduction];
        }
    }

    protected override void ShowNow()
    {
        // Uses the production and upkeep that Now has put into the fields, and does not work them
        // out again.
        ShowWhatComes();
        resourceContent.setData(g_curProduction, g_upKeep);
    }

    private void indexChangedFunc(int index)
    {
        selectedToolBarIndex = index;
        // The resource page goes onto the navigator each time the production tab is picked; the
        // tax tab is drawn without it.
        if (index == 1) controller.push(resourceContent);
    }

    /// <summary>Keeps the digits, and of these no more than the highest tax.</summary>
    private string handlerFilterInputFunc(string old, string text)
    {
        // Clamped as a 64-bit number before the cast, so a long entry can't overflow: "150"
        // becomes 100.
        Choose((int)Math.Clamp(_Global.INT64(_Global.FilterStringToNumberStr(text)), 0, HighestTax));
        // A zero empties the field while typing, so the next digit does not follow a 0.
        // handlerInputDoneFunc puts the "0" back.
        return g_lastTax == 0 ? "" : Text(g_lastTax);
    }

    private string handlerInputDoneFunc(string text)
    {
        var digits = _Global.FilterStringToNumberStr(text);
        // A field without digits counts as a tax of 0 and is shown as "0".
        Choose(digits == "" ? 0 : _Global.INT32(text));
        return digits == "" ? "0" : text;
    }

    /// <summary>
    /// Serves the number field: it moves the slider but leaves the field's text alone, because the
    /// input handlers return that themselves.
    /// </summary>
    private void Choose(int tax)
    {
        g_lastTax = tax;
        sliderTax.SetCurValue(tax);
        ShowWhatComes();
    }

    /// <summary>
    /// The counterpart for the slider: it writes the number field.
    /// </summary>
    private void handlerSliderValueChanged(long value)
    {
        g_lastTax = (int)value;
        inputTaxNum.txt = Text(g_lastTax);
        ShowWhatComes();
    }

    /// <summary>What the chosen tax leads to: who stays, what they pay, and whether they are enough for the fields.</summary>
    private void ShowWhatComes()
    {
        // Red warns that fewer people would stay than the fields need: 900 against 1000 is red,
        // while exactly 1000 stays grey.
        var isTooMuch = Resource.Instance.AtTax(g_lastTax, g_curCityID).People < Resource.Instance.populationLabor(g_curCityID);
        labelPercent.txt = WhatComes;
        labelPercent.SetNormalTxtColor(isTooMuch ? FontColor.New_PopUp_Title_Red : FontColor.New_Describe_Grey_1);
    }

    private string WhatComes => Resource.Instance.TellTax(g_lastTax, Resource.Instance.populationLabor(g_curCityID), g_curCityID);

    private void handleChangeTax()
    {
        // Takes the rate from the field's text, then keeps it with the city in locals, since the
        // player may change either before the reply comes.
        g_lastTax = _Global.INT32(inputTaxNum.txt);
        var (city, tax) = (g_curCityID, g_lastTax);
        Castle.Instance.changeTaxModal(tax, reply => successChangeTax(reply, city, tax));
    }

    private void successChangeTax(HashObject reply, int city, int asked)
    {
        // A reply without "updateSeed" does not count as a success: no message, no reload and no
        // check of quests.
        if (reply["updateSeed"] == null) return;
        if ((city, asked) == (GameMain.Instance.getCurCityId(), g_lastTax)) setData();       // else he looks at another city, or chooses anew
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.ChangeTaxSuccess"));
        Quests.Instance.checkForElse();
    }

    /// <summary>Leaves the pages of details.</summary>
    public void onPop()
    {
        // Goes back to the navigator's root, so that no page of details is left for the next
        // opening.
        controller.pop3Root();
        toolBar.selectedIndex = 0;
    }

    public override void Update()
    {
        // The navigator gets time only while its tab is shown; FixedStep and Draw keep to the same
        // condition.
        if (selectedToolBarIndex == 1) controller.u_Update();
    }

    public override void FixedStep()
    {
        if (selectedToolBarIndex == 1) controller.u_FixedUpdate();
    }

    public override void Draw()
    {
        if (!visible) return;
        // Brings the figures up to date before they are drawn, by way of Now and ShowNow.
        KeepUp();
        Gui.Current.BeginGroup(rect);
        toolBar.Draw();
        if (selectedToolBarIndex == 1) controller.DrawItems();
        else DrawTax();
        Gui.Current.EndGroup();
    }

    private void DrawTax()
    {
        bgTaxRate?.Draw();
        bgTaxInput?.Draw();
        labelTaxRateTip.Draw();
        sliderTax.Draw();
        btnChangeTax.Draw();
        inputTaxNum.Draw();
        labelPercentSign.Draw();
        labelTaxRate.Draw();
        labelMiniNum.Draw();
        labelMaxNum.Draw();
        labelPercent.Draw();
    }
}
