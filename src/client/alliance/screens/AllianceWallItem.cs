/*
 * Draws one row of the alliance wall, either the notice or a member's message, out of a Hashtable.
 * Init sets what is the same for all rows; SetRowData then fills in texts, colours and visibility,
 * and ends with LayOut, which derives the row's height from the text. The buttons decide nothing
 * themselves: they pass an action name and the row to handlerDelegate, which can read messageId
 * and Data from it.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The notice, or what a member has written. As high as its text.</summary>
public sealed class AllianceWallItem : ListItem
{
    public const string Delete = "alliancewall_delete_item", Edit = "alliancewall_edit_item";
    private const int LeastHeight = 50, Gap = 10, ButtonHeight = 65;

    public Label userName = null!, time_ = null!, message = null!, iconType = null!, lEdge = null!, lableLine1 = null!, lableLine2 = null!;
    public Button btnEdit = null!, btnDelete = null!;

    public int messageId { get; private set; }
    /// <summary>What the row shows.</summary>
    [Live]
    public Hashtable Data { get; private set; } = [];

    /// <summary>A message as the server tells it, in the form of a new one.</summary>
    internal static Hashtable Fields(HashObject entry)
    {
        var fields = new Hashtable();
        foreach (var (name, value) in entry) fields[name] = value.Value;
        return fields;
    }

    public override void Init()
    {
        base.Init();
        btnDelete.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("alliancewall_Delete", TextureType.BUTTON);
        btnDelete.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("alliancewall_Delete2", TextureType.BUTTON);
        btnEdit.txt = Datas.getArString("Common.Edit");
        lEdge.setBackground("chat_help_DialogBox", TextureType.DECORATION);
        lableLine1.setBackground("between line", TextureType.DECORATION);
        lableLine2.setBackground("between line", TextureType.DECORATION);
        userName.mystyle.RichText = message.mystyle.RichText = false;      // others wrote it
        // The delegate is looked up at the click, so it may be set after Init; without one a click
        // does nothing.
        btnDelete.OnClick = () => handlerDelegate?.handleItemAction(Delete, this);
        btnEdit.OnClick = () => handlerDelegate?.handleItemAction(Edit, this);
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row as it was, height included.
        if (data is not Hashtable table) return;
        Data = table;
        messageId = _Global.INT32(table["messageId"]);
        var isNotice = _Global.INT32(table["type"]) == Constant.AllianceWallType.NOTICE;
        userName.txt = isNotice ? Datas.getArString("Alliance.NoticeBoard") : _Global.GetString(table["displayName"]);
        // The ready-made text in lastUpdatedTime is used only where "at" is absent or null.
        time_.txt = table["at"] is { } at ? _Global.DateTime(_Global.INT64(at)) : _Global.GetString(table["lastUpdatedTime"]);       // the realm's clock is not the player's
        message.txt = _Global.GetString(table["message"]);
        // Affects colour only, and the notice's reds go before it, even if the player wrote the
        // notice.
        var own = _Global.INT32(table["userId"]) == Datas.Instance.tvuid();
        userName.SetNormalTxtColor(isNotice ? FontColor.Red : own ? FontColor.Green : FontColor.New_Describe_Grey_1);
        message.SetNormalTxtColor(isNotice ? FontColor.Dark_Red : own ? FontColor.Green : FontColor.New_Describe_Grey_1);
        time_.SetNormalTxtColor(FontColor.Grey);
        // One button needs a notice and the other a message, so at most one is visible and LayOut
        // can give both the same place.
        btnEdit.SetVisible(isNotice && _Global.GetBoolean(table["modify"]));
        btnDelete.SetVisible(!isNotice && _Global.GetBoolean(table["delete"]));
        lEdge.SetVisible(!isNotice);
        lableLine1.SetVisible(isNotice);
        lableLine2.SetVisible(isNotice);
        // A notice counts as the Chancellor's whatever officerType says, so it carries his icon.
        var office = isNotice ? Constant.Alliance.Chancellor : _Global.INT32(table["officerType"]);
        iconType.SetVisible(office is Constant.Alliance.Chancellor or Constant.Alliance.ViceChancellor);
        iconType.setBackground(office == Constant.Alliance.Chancellor ? "icon_Chancellors" : "icon_Vice_Chancellors", TextureType.ICON);
        LayOut(isNotice);
    }

    /// <summary>
    /// Runs after the texts are set, from top to bottom, as each rect is built on the one before
    /// it.
    /// </summary>
    private void LayOut(bool isNotice)
    {
        userName.rect.Height = userName.GetTxtHeight();
        message.rect = new(100, userName.rect.Bottom + Gap, 455, 0);
        // Text 30 high gives max(50, 40) = 50; text 120 high gives 130.
        message.rect.Height = Math.Max(LeastHeight, message.GetTxtHeight() + Gap);
        // Lines up the button's lower edge with the message's. Beside a message of the least
        // height, 50, it begins 15 above the message's top.
        btnEdit.rect.Y = btnDelete.rect.Y = message.rect.Bottom - ButtonHeight;
        (lEdge.rect.Y, lEdge.rect.Height) = (message.rect.Y - Gap, message.rect.Height + Gap);
        lableLine2.rect.Y = message.rect.Bottom + 2;
        // lEdge starts 10 higher and is 10 taller than the message, so both end at the same height
        // and a message's row ends 5 below its text box.
        rect.Height = (isNotice ? lableLine2 : lEdge).rect.Bottom + 5;
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[lableLine1, lableLine2, lEdge, userName, time_, message, iconType, btnEdit, btnDelete]) part.Draw();
    }
}
