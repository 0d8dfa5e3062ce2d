/*
 * Drives the march through pages that lie in a navigator of its own. OnPush begins the record and
 * opens either the type page or, for a type already known, the first page that checkUI finds;
 * btn_next then goes through nextHandler and checkUI from page to page until the march is sent.
 * Rows report through handleItemAction and the rest of the game through handleNotification, and
 * both lead back to the lists and figures. OnPopOver closes the sheet to late answers and empties
 * the pages.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>
/// A whole march on one sheet: its pages follow each other, and the last one sends it. What is chosen stands in
/// <see cref="MarchDataManager"/>, which checks and sends as it does for the screens that lie one above the other.
/// </summary>
public sealed partial class MarchMenu : MarchStep, IEventHandler
{
    private static readonly RectF Line = new(45, 105, 490, 17), Pages = new(10, 0, 570, 800);

    public NavigatorHead navHead = null!;
    public MarchTypeCon mc_type = null!;
    public ComposedUIObj con_general = null!, con_troop = null!, con_resource = null!;
    public ScrollList scroll_general = null!, scroll_troop = null!, scroll_resource = null!;
    public MarchGeneralItem2 ins_GeneralItem = null!;
    /// <summary>
    /// One template serves the troops and the goods alike, which is why SliderValueChange can hand
    /// room to the rows of either list.
    /// </summary>
    public MarchResourceItem2 ins_ResourceItem = null!;
    public MarchBoostComplex mc_boost = null!;
    public Label blankTip = null!;
    public Button btn_next = null!, btn_AddMarchSize = null!;

    private readonly NavigatorController nc = new();
    /// <summary>
    /// True between OnPush and OnPopOver. Answers about the target or the knights may come after
    /// the sheet has closed, and they check this before they touch a page.
    /// </summary>
    private bool isOpen;

    public override NavigatorController getmyNacigator() => nc;

    private UIObject? Top => nc.topUI;

    public override void Init()
    {
        base.Init();
        nc.clear();
        nc.Init();
        nc.soundOn = false;
        // Each push refreshes the figures, while each pop also drops the extra room made by items,
        // through Returned.
        nc.pushedFunc = (_, _) => updateStatusBar();
        nc.popedFunc = (_, _) => Returned();
        navHead.controller = nc;
        navHead.Init();
        foreach (var page in (MarchStep[])[mc_type, mc_boost])
        {
            page.isPage = true;
            page.Init();
        }
        // The boosts change the march time, which is shown in the status bar and not on the boost
        // page itself.
        mc_boost.OnTimeChanged = updateStatusBar;
        scroll_general.Init(ins_GeneralItem);
        scroll_troop.Init(ins_ResourceItem);
        scroll_resource.Init(ins_ResourceItem);
        // The rows of all four lists speak to this sheet, so an action must be told apart by its
        // name alone.
        mc_type.t_scroll.itemDelegate = scroll_general.itemDelegate = scroll_troop.itemDelegate = scroll_resource.itemDelegate = this;
        btn_next.OnClick = nextHandler;
        btn_AddMarchSize.OnClick = OnAddMarchSize;
        InitStatusBar();
    }

    /// <summary>Takes a <see cref="MarchStart"/>, or nothing.</summary>
    public override void OnPush(object? param)
    {
        // Comes first, for everything below reads the record. A parameter of another kind counts
        // as none.
        March.Begin(param as MarchStart);
        base.OnPush(param);
        isOpen = true;
        nc.clear();
        nc.Init();
        // Below 0 no type is chosen yet. Otherwise checkUI runs with no page on top: Missing finds
        // nothing to ask for and Next takes this as the start, so a transport opens on the troops
        // and an attack on the knights.
        if (March.march_type < 0)
        {
            mc_type.Begin(March.cachedData);
            nc.push(mc_type);
        }
        else checkUI();
        Look();
        March.GetDistTileInfo();
    }

    public void handleItemAction(string action, object? param)
    {
        // An action whose parameter is of the wrong kind matches no case and is dropped.
        switch (action)
        {
            case Constant.Action.MARCH_TYPE_SELECT when param is MarchChoice choice:
                MarchTypeCon.Choose(choice);
                updateStatusBar();
                break;
            case Constant.Action.MARCH_GENERAL_SELECT when param is GeneralInfoVO knight: Lead(knight); break;
            case Constant.Action.MARCH_SPEEDUP_HERO: WakeHero(param); break;
            // A row sends this before Chosen. The order matters: the sums are reckoned here first,
            // and only then does SliderValueChange share out the room and perhaps paint the total
            // red.
            case Constant.Action.MARCH_TROOP_SELECT or Constant.Action.MARCH_RESOURCE_SELECT or MarchResourceItem2.Led: updateStatusBar(); break;
            case MarchResourceItem2.Chosen: SliderValueChange(); break;
        }
    }

    public override void handleNotification(string? type, object? body)
    {
        // A notice whose condition fails is not lost but goes on to the base class, as
        // KnightsChanged does during an AVA march.
        switch (type)
        {
            case Constant.Notice.OnMarchSizeBuffSeleted: UpdateMarchSizeCap(); break;
            case Constant.Notice.KnightsChanged when !March.isAVA: updateGeneralExp(); break;
            case "AvaUseSpeedUpItemOk" or "AvaUnitsRefreshed" when March.isAVA: resetTroopList(); break;
            case Constant.Notice.OnMarchAddItemUse: OnMarchAddItemUse(_Global.INT64(body)); break;
            default: base.handleNotification(type, body); break;
        }
    }

    /// <summary>A march of the campaign leaves only when its answer is there.</summary>
    protected override bool EndsWith(string? news) => news == Constant.Notice.SEND_MARCH ? March.march_type != MarchType.PVE : base.EndsWith(news);

    public void setXYfromBookMark(string x, string y) => mc_type.setXY(x, y);

    public override void Update()
    {
        base.Update();
        // The pages belong to the inner navigator, so the sheet has to pass each tick on to it.
        nc.u_Update();
    }

    public override void FixedStep()
    {
        base.FixedStep();
        nc.u_FixedUpdate();
    }

    public override void DrawBackground()
    {
        base.DrawBackground();
        texture_line.rect = Line;
        texture_line.Draw();
    }

    public override void DrawTitle() => navHead.Draw();

    public override void DrawItem()
    {
        // The pages are placed from the corner of this group. The button and the figures come
        // after its end, so they keep the coordinates of the sheet and lie above the pages.
        Gui.Current.BeginGroup(Pages);
        nc.DrawItems();
        Gui.Current.EndGroup();
        btn_next.Draw();
        DrawStatusBar();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // From here on a late answer finds the sheet closed and does not fill lists that are being
        // emptied.
        isOpen = false;
        nc.clear();
        foreach (var list in (ScrollList[])[scroll_general, scroll_troop, scroll_resource]) list.Clear();
        foreach (var page in (ComposedUIObj[])[con_general, con_troop, con_resource]) page.clearUIObject(false, false);
        mc_type.Clear();
        mc_boost.Clear();
    }
}
