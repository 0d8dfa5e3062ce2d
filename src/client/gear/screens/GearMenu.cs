/*
 * Shows the gear of knights on two tabs, one for a knight's equipment and one for information on
 * the knights. Init builds the parts, OnPush chooses the knight and hands the wished id to the
 * tabs, and Update and DrawItem then pass on to the head, the tabs and the loading wheel.
 * Notifications refresh the information tab and steer the sharing of a picture, from opening
 * GearShareMenu to the message about the outcome. The current knight is kept in GearData, not
 * here.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The gear of the knights of a city.</summary>
public sealed class GearMenu : WYXMenu, ILessonPage
{
    private const int HeadHeight = 150;

    public MenuHead baseMenuHead = null!;
    public TabControl tabControl = null!;
    public GearEquipment equipment = null!;
    public GearGeneralsInfoPanel generals = null!;
    /// <summary>What all cells are copied from.</summary>
    public GearScrollViewItem item = null!;

    private GearItems? cells;
    /// <summary>The wheel that turns while a picture is being shared.</summary>
    private LoadingLabelImpl? loadingLabel;

    [Live] public MenuHead? mMenuHead { get; private set; }

    public override void Init()
    {
        base.Init();
        cells = new(item);
        cells.Init();
        // A head that is still alive is used again; only otherwise is a new one copied from
        // baseMenuHead.
        if (mMenuHead is not { Alive: true }) mMenuHead = Copies.Of(baseMenuHead);
        mMenuHead.Init();
        mMenuHead.rect.Height = HeadHeight;
        mMenuHead.leftHandler = null;
        tabControl.Items = [equipment, generals];
        tabControl.OnSetTitle = SetTitle;
        tabControl.Init();
        tabControl.ToolBarNames = [Datas.getArString("Common.KnightEquipTab"), Datas.getArString("Common.KnightEquipInfoTab")];
        canBeBottom = true;
    }

    /// <summary>A knight's id, and whether the way back leads "home" or "back".</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        frameTop?.rect = new(0, 94, 640, 46);
        InitGearEquipmentBackground();
        // Without an array of at least two entries the push ends here: no knight is chosen and the
        // tabs aren't pushed.
        if (param is not object[] { Length: >= 2 } wish) return;
        // Any other word leaves the head's button as it is.
        if (wish[1] as string == "home") SetMenuHeadHomeButton();
        else if (wish[1] as string == "back") SetMenuHeadBackButton();
        // The knights are parsed, then put in sequence, and only then is one chosen, so that the
        // choice is made from the new sequence. With a lesson's knight the page opens at index 0,
        // whatever id was asked for.
        var (data, isLesson) = (GearData.Instance, General.Instance.HasFteKnight());
        General.Instance.ParseKnights(GearManager.Instance.GearKnights);
        data.SetKnightSequence();
        if (isLesson) data.SetCurrentIndex(0);
        else data.SetCurrentKnightID(_Global.INT32(wish[0]));
        tabControl.OnPush(wish[0]);
        // Set after the tabs' push, so that the knight's name replaces any title they set through
        // OnSetTitle meanwhile.
        if (data.CurrentKnight is { } knight) SetTitle(General.Instance.getKnightShowName(knight.Name, GameMain.Instance.getCityOrderWithCityId(knight.CityID)));
    }

    public bool HasLesson => equipment.HasLesson;

    public void SetTitle(string title) => mMenuHead?.setTitle(title);
    public void SetMenuHeadHomeButton() => mMenuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_HOME);
    public void SetMenuHeadBackButton() => mMenuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);

    public void InitGearEquipmentBackground() => bgMiddleBodyPic = BackgroundTile("gearMenuBack");
    public void InitGearGeneralBackground() => bgMiddleBodyPic = BackgroundTile("ui_bg_wood");

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.KnightsChanged: generals.UpdateKnightInfo(); break;
            // What was above has changed a piece of his.
            case Constant.Notice.TOP_MENU_CHANGE when body is string[] and ["ArmMenu", _, "pop", ..]: generals.UpdateKnightInfo(); break;
            case Constant.Notice.ShowShareMenu:
                equipment.endShare();
                MenuMgr.Instance.PushMenu(nameof(GearShareMenu), "", KnightViews.Zoom);
                break;
            // GearShareMenu sends this once the player agrees. The wheel then stays until
            // TellShared, CloseGearLoading or OnPopOver drops it.
            case Constant.Notice.ShowGearLoading: loadingLabel = new(false, rect.Width / 2, rect.Height / 2); break;
            case Constant.Notice.CloseGearLoading: loadingLabel = null; break;
            case Constant.Notice.ShareSendFBPostOK: TellShared(_Global.GetString(body)); break;
            case Constant.Notice.ShareSendFBPostFailed: TellShared(Datas.getArString("Gear.ShareFace_NotHaveFace")); break;
        }
    }

    private void TellShared(string text)
    {
        ErrorMgr.Instance.PushError("", text);
        loadingLabel = null;
    }

    /// <summary>
    /// The first call that returns true ends the chain, so base.OnBackButton is reached only when
    /// no lesson runs and neither tab has used the key for itself.
    /// </summary>
    public override bool OnBackButton() =>
        NewFteMgr.Instance.IsDoingFte || equipment.HideTip() || generals.knightInfo.TakesBackKey() || base.OnBackButton();

    public override void Update()
    {
        base.Update();
        mMenuHead?.Update();
        tabControl.Update();
        loadingLabel?.Update();
    }

    public override void DrawBackground()
    {
        if (IsPaint()) DrawMiddleBg();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        mMenuHead?.Draw();
        frameTop?.Draw();
        tabControl.Draw();
        // Drawn last, so that the wheel lies over the tabs.
        loadingLabel?.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        // Read before the tabs are popped, so that it tells which one was open.
        GearData.Instance.GearLastTab = tabControl.MappingIndex;
        tabControl.OnPop();
        GearNet.Instance.Flush();
    }

    public override void OnPopOver()
    {
        equipment.OnPopOver();
        generals.OnClear();
        cells?.OnPopOver();
        cells = null;
        loadingLabel = null;
        // The head is this menu's own copy, so it is destroyed here. The null makes a later Init
        // copy a new one, and lets the other methods skip the head until then.
        TryDestroy(mMenuHead);
        mMenuHead = null;
        base.OnPopOver();
    }
}
