using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The gear of the knights of a city.</summary>
public sealed class GearMenu : WYXMenu
{
    private const int HeadHeight = 150;

    public MenuHead baseMenuHead = null!;
    public TabControl tabControl = null!;
    public GearEquipment equipment = null!;
    /// <summary>What all cells are copied from.</summary>
    public GearScrollViewItem item = null!;

    private GearItems? cells;

    [Live] public MenuHead? mMenuHead { get; private set; }

    public override void Init()
    {
        base.Init();
        cells = new(item);
        cells.Init();
        if (mMenuHead is not { Alive: true }) mMenuHead = Copies.Of(baseMenuHead);
        mMenuHead.Init();
        mMenuHead.rect.Height = HeadHeight;
        mMenuHead.leftHandler = null;
        tabControl.Items = [equipment];
        tabControl.OnSetTitle = SetTitle;
        tabControl.Init();
        tabControl.ToolBarNames = [Datas.getArString("Common.KnightEquipTab")];
        canBeBottom = true;
    }

    /// <summary>A knight's id, and whether the way back leads "home" or "back".</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        frameTop?.rect = new(0, 94, 640, 46);
        InitGearEquipmentBackground();
        if (param is not object[] { Length: >= 2 } wish) return;
        if (wish[1] as string == "home") SetMenuHeadHomeButton();
        else if (wish[1] as string == "back") SetMenuHeadBackButton();
        var (data, isLesson) = (GearData.Instance, General.Instance.HasFteKnight());
        General.Instance.ParseKnights(GearManager.Instance.GearKnights);
        data.SetKnightSequence();
        if (isLesson) data.SetCurrentIndex(0);
        else data.SetCurrentKnightID(_Global.INT32(wish[0]));
        tabControl.OnPush(wish[0]);
        if (data.CurrentKnight is { } knight) SetTitle(General.Instance.getKnightShowName(knight.Name, GameMain.Instance.getCityOrderWithCityId(knight.CityID)));
    }

    public void SetTitle(string title) => mMenuHead?.setTitle(title);
    public void SetMenuHeadHomeButton() => mMenuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_HOME);
    public void SetMenuHeadBackButton() => mMenuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);

    public void InitGearEquipmentBackground() => bgMiddleBodyPic = BackgroundTile("gearMenuBack");
    public void InitGearGeneralBackground() => bgMiddleBodyPic = BackgroundTile("ui_bg_wood");

    public override bool OnBackButton() => NewFteMgr.Instance.IsDoingFte || base.OnBackButton();

    public override void Update()
    {
        base.Update();
        mMenuHead?.Update();
        tabControl.Update();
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
    }

    public override void OnPop()
    {
        base.OnPop();
        GearData.Instance.GearLastTab = tabControl.MappingIndex;
        tabControl.OnPop();
        GearNet.Instance.Flush();
    }

    public override void OnPopOver()
    {
        equipment.OnPopOver();
        cells?.OnPopOver();
        cells = null;
        TryDestroy(mMenuHead);
        mMenuHead = null;
        base.OnPopOver();
    }
}
