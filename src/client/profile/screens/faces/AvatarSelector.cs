using System.Globalization;

namespace Highmarch.Client;

/// <summary>Where the player chooses his portrait and the frame around it.</summary>
public sealed class AvatarSelector : PopMenu, IEventHandler
{
    private const int FrameTab = 1;
    private const string Blue = "button_60_blue", Green = "button_60_green", Grey = "button_60_grey";

    public ToolBar toolBar = null!;
    public Label? titleLine, lbTips;
    public Label lbOwned = null!;
    public SaleComponent money = null!;
    public Button btnUse = null!, btnOK = null!;
    public ScrollList avatarList = null!, frameList = null!;
    public AvatarListItem avatarListItem = null!;
    public FrameListItem frameListItem = null!;

    private string selectedAvatar = "", initialFrame = "", selectedFrame = "";

    private static string Worn => AvatarMgr.Instance.PlayerAvatar;
    private static bool HasItem => MyItems.Instance.countForItem(Constant.ItemId.Portrait) > 0;
    private bool IsOnFrames => toolBar.selectedIndex == FrameTab;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Avatar.SelectorTitle");
        titleLine?.setBackground("between line", TextureType.DECORATION);
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("PlayerInfo.AvaterChange_Avater"), Datas.getArString("PlayerInfo.AvaterChange_Frame")];
        foreach (var (list, cell) in ((ScrollList, ListItem)[])[(avatarList, avatarListItem), (frameList, frameListItem)])
        {
            list.Init(cell);
            list.itemDelegate = this;
        }
        money.Init();
        btnUse.OnClick = Use;
        btnOK.txt = Datas.getArString("Common.OK_Button");
        btnOK.OnClick = Frame;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        lbTips?.txt = Datas.GetFormattedString("Avatar.SelectorTips", AvatarMgr.Instance.AvatarUnlockLevel);
        ShowItem();
        selectedAvatar = Worn;
        avatarList.SetData(AvatarMgr.Instance.GetAvatars().ToArray());
        avatarList.ResetPos();
        initialFrame = selectedFrame = FrameMgr.Instance.PlayerHeadFrame;
        frameList.SetData(FrameMgr.Instance.GetHeadFrames().ToArray());
        frameList.ResetPos();
        Enable(btnUse, false);
        Enable(btnOK, false);
    }

    /// <summary>He may wear what he has chosen already, and only the answer was lost.</summary>
    protected override object?[] Now => [MyItems.Instance.countForItem(Constant.ItemId.Portrait), Worn];

    protected override void ShowNow() => ShowItem();

    private void ShowItem()
    {
        var has = HasItem;
        lbOwned.txt = string.Create(CultureInfo.InvariantCulture,
            $"{Datas.getArString("itemName.i" + Constant.ItemId.Portrait)}   {Datas.getArString("Common.Owned")}: {MyItems.Instance.countForItem(Constant.ItemId.Portrait)}");
        lbOwned.SetVisible(has);
        money.SetVisible(!has);
        if (!has) money.ShowPrice(Shop.Instance.getItem(_Global.INT32(Datas.Instance.itemlist()?.At("i" + Constant.ItemId.Portrait, "category")), Constant.ItemId.Portrait));
        btnUse.txt = Datas.getArString(has ? "Common.Use_button" : "Common.BuyAndUse_button");
        Enable(btnUse, selectedAvatar != Worn);
    }

    private void Enable(Button button, bool on)
    {
        button.SetDisabled(!on);
        var look = !on ? Grey : button == btnOK || HasItem ? Blue : Green;
        button.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(look + "_normalnew", TextureType.BUTTON);
        if (on) button.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(look + "_downnew", TextureType.BUTTON);
    }

    public void handleItemAction(string action, object? param)
    {
        switch (action, param)
        {
            case ("OnUpdateData", AvatarListItem cell): cell.Highlight = cell.Code == selectedAvatar; break;
            case ("OnFrameUpdateData", FrameListItem cell): cell.Highlight = cell.Code == selectedFrame; break;
            case ("OnClick", AvatarListItem cell):
                selectedAvatar = cell.Code;
                avatarList.UpdateData();
                Enable(btnUse, selectedAvatar != Worn);
                break;
            case ("OnFrameClick", FrameListItem cell):
                selectedFrame = cell.Code;
                frameList.UpdateData();
                Enable(btnOK, selectedFrame != initialFrame);
                break;
        }
    }

    private void Use()
    {
        if (selectedAvatar == Worn) return;
        if (HasItem) MyItems.Instance.changeAvatarDo(selectedAvatar);
        else MyItems.Instance.changeAvatarBuyAndDo(selectedAvatar);
    }

    private void Frame()
    {
        if (selectedFrame != initialFrame) FrameMgr.Instance.decorationUpdate("avatar", selectedFrame);
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case "OnItemAmountChanged": ShowItem(); break;
            case "ChangeAvatar": close(); break;
            case Constant.Notice.DecorationUpdate:
                initialFrame = FrameMgr.Instance.PlayerHeadFrame;
                Enable(btnOK, selectedFrame != initialFrame);
                break;
        }
    }

    public override void Update()
    {
        base.Update();
        if (IsOnFrames) frameList.Update();
        else
        {
            avatarList.Update();
            money.Update();
        }
    }

    public override void DrawItem()
    {
        foreach (var part in IsOnFrames ? (ReadOnlySpan<UIObject?>)[frameList, btnOK, toolBar, titleLine] : [avatarList, lbTips, lbOwned, money, btnUse, toolBar, titleLine])
            part?.Draw();
    }

    public override void OnPopOver()
    {
        avatarList.Clear();
        frameList.Clear();
        base.OnPopOver();
    }
}
