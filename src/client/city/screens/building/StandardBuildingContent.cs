using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A building: its picture, what it does now and after the next level, what that level takes, and the ways to get it. The
/// screens of all buildings show it. They call <see cref="UpdateData(object)"/> with fresh facts whenever something has changed.
/// </summary>
public sealed partial class StandardBuildingContent : UIObject
{
    private const float StripInset = 11.7f;

    public Label? l_bg1, l_bg2;
    /// <summary>"l_description", "l_content1" and "l_content2" (this level and the next), "img_building", "btn_destroy", "btn_deconstruct".</summary>
    public ComposedUIObj content = null!;
    /// <summary>"btn_ac1", "btn_ac2", "l_status", "l_time".</summary>
    public ComposedUIObj statuscon = null!;
    public RequireContent clone_requirecon = null!;
    public Label sc_l_price = null!, sc_l_err = null!, sc_l_instanttip = null!;
    public SaleComponent sc_l_saleComp = null!;
    /// <summary>Beside the buttons, where no word needs the room.</summary>
    public Label? l_emblem;
    public Button btnHelp = null!;
    /// <summary>False where the screen lays out the strip of buttons itself.</summary>
    public bool Adjust_Rect = true;

    private readonly WaitingBuild waiting = new();
    private readonly Countdown countdown = new();
    private RequireContent? requirecon;
    private Button btn_ac1 = null!, btn_ac2 = null!, con_btn_destroy = null!, con_btn_desconstruct = null!;
    private Label l_status = null!, l_time = null!;
    private bool isStatus_time, hidesRemoval;
    private float salvageX;
    private string freeIn = "";

    public Building.BuildingInfo? buildingInfo { get; private set; }
    /// <summary>The next level can begin now.</summary>
    public bool req_ok { get; private set; }

    public override void Init()
    {
        base.Init();
        content.Init();
        statuscon.Init();
        (btn_ac1, btn_ac2) = (statuscon.getButtonByID("btn_ac1")!, statuscon.getButtonByID("btn_ac2")!);
        (l_status, l_time) = ((Label)statuscon.getChildByID("l_status")!, (Label)statuscon.getChildByID("l_time")!);
        (con_btn_destroy, con_btn_desconstruct) = (content.getButtonByID("btn_destroy")!, content.getButtonByID("btn_deconstruct")!);
        freeIn = Text("AvailableTime");
        salvageX = con_btn_destroy.rect.X;
        con_btn_destroy.txt = Datas.getArString("Common.Salvage_Button");
        con_btn_desconstruct.txt = Datas.getArString("Common.Demolish_Button");
        (con_btn_destroy.OnClick, con_btn_desconstruct.OnClick) = (callDestory, callDesconstruct);
        btnHelp.OnClick = OpenInGameHelp;
        if (Adjust_Rect) LayOutStrip();
        rect.Y = 150;
        requirecon = Copies.Of(clone_requirecon);
        requirecon.Init();
        sc_l_saleComp.Init();
        foreach (var star in Stars) star?.setBackground("icon_quest_recommend", TextureType.ICON);
        Prestige.Show(Stars, 0);
        foreach (var label in (Label[])[sc_l_price, l_time])
        {
            label.SetFont(FontSize.Font_18, FontType.TREBUC);
            label.SetNormalTxtColor(FontColor.Button_White);
        }
        (hidesRemoval, isStatus_time) = (false, false);
        waiting.Forget();
    }

    private void LayOutStrip()
    {
        var top = statuscon.rect.Y + StripInset;
        statuscon.rect.X = 0;
        (l_status.rect.Width, l_time.rect.Width, sc_l_price.rect.Width) = (400, 500, 250);
        sc_l_err.rect = sc_l_err.rect with { Y = top, Width = 373.7f, Height = 106 };
        sc_l_err.mystyle.Padding = sc_l_err.mystyle.Padding with { Right = 10 };
        sc_l_instanttip.rect.Y = top;
    }

    /// <summary>Shows what is known of a building; anything else shows none.</summary>
    public void UpdateData(object? param)
    {
        buildingInfo = param as Building.BuildingInfo;
        showRequire();
        req_ok = requirecon is { req_ok: true };
        showContent();
        btnHelp.SetVisible(HasHelp());
        JustShown();
    }

    public void showRequire()
    {
        if (buildingInfo == null || requirecon == null) return;
        requirecon.SetVisible(!buildingInfo.isTopLevel);
        requirecon.showRequire([.. buildingInfo.requirements], IsFollowing);
    }

    /// <summary>The running work was paid for: when it was from here, the next level begins as soon as the builders are free.</summary>
    public void setWaitingFlagTrue() => waiting.Paid();

    /// <summary>Hides the ways to remove the building: a city cannot do without it.</summary>
    public void HideDestroyAndDeconstructBtn()
    {
        hidesRemoval = true;
        con_btn_destroy.SetVisible(false);
        con_btn_desconstruct.SetVisible(false);
    }

    public void Clear()
    {
        waiting.Forget();
        requirecon?.Clear();
        TryDestroy(requirecon);
        requirecon = null;
    }

    public bool HasHelp() => buildingInfo is not { typeId: var type } || HelpText.Knows(type);

    /// <summary>What a click on the first button does; guides press it for the player.</summary>
    internal void ClickFirst() => btn_ac1.Click();

    public void OpenInGameHelp()
    {
        if (buildingInfo is not { } info) return;
        MenuMgr.Instance.PushMenu("InGameHelp", new InGameHelpSetting { type = "building", key = _Global.ToString(info.typeId), name = info.buildName }, "trans_horiz");
    }

    public override void Update()
    {
        base.Update();
        requirecon?.Update();
        if (sc_l_saleComp.gethasCutSale()) sc_l_saleComp.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        if (buildingInfo?.queueStatus is { timeRemaining: >= 0 } job) countdown.Show(l_time, "", job.timeRemaining);
        if (isStatus_time && buildingInfo?.otherQueueStatus is { } other) countdown.Show(l_status, freeIn, other.timeRemaining);
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        l_bg1?.Draw();
        l_bg2?.Draw();
        content.Draw();
        btnHelp.Draw();
        DrawNextLevel();
        statuscon.Draw();
        if (!sc_l_err.visible && !sc_l_instanttip.visible && statuscon.visible) l_emblem?.Draw();
        sc_l_err.Draw();
        sc_l_instanttip.Draw();
        sc_l_price.Draw();
        requirecon?.Draw();
        sc_l_saleComp.Draw();
        gui.EndGroup();
    }

    private static string Text(string key) => Datas.getArString("ModalBuild." + key);
}
