using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A frame for the player's lines, with words in it. One that he does not have yet is grey and locked.</summary>
public sealed class UserSettingFrameItem : ListItem
{
    public const string Clicked = "OnFrameClick", Updated = "OnFrameUpdateData";

    private const float Faded = 0.5f;

    public Button btnWhole = null!;
    public Label frame = null!, lbLock = null!, highlight = null!, chat = null!;

    public string FrameName { get; private set; } = "";
    public bool Locked => lbLock.visible;

    [Live]
    public bool Highlight
    {
        get => highlight.visible;
        set
        {
            if (!Locked) highlight.SetVisible(value);
        }
    }

    public override void Init()
    {
        base.Init();
        lbLock.setBackground("ui_pve_lock", TextureType.DECORATION);
        highlight.setBackground("icon_satisfactory", TextureType.ICON);
        lbLock.SetVisible(false);
        highlight.SetVisible(false);
        btnWhole.rect = frame.rect;
        btnWhole.OnClick = () => handlerDelegate?.handleItemAction(Clicked, this);
        chat.txt = Datas.getArString("UserSetting.ChatBox_Example");
    }

    public override void SetRowData(object? data)
    {
        FrameName = data as string ?? "";
        frame.mystyle.Normal.Background = MessageBalloon.Bubble(FrameName, "blue");
        UpdateData();
    }

    public override void UpdateData()
    {
        if (FrameName == "") return;
        var isOwn = FrameMgr.Instance.ChatFrameLock(FrameName);
        lbLock.SetVisible(!isOwn);
        btnWhole.SetVisible(isOwn);
        (frame.alphaEnable, frame.alpha) = (!isOwn, Faded);
        if (!isOwn) highlight.SetVisible(false);
        handlerDelegate?.handleItemAction(Updated, this);
    }

    public override void DrawItem()
    {
        btnWhole.Draw();
        frame.Draw();
        chat.Draw();
        lbLock.Draw();
        highlight.Draw();
    }
}
