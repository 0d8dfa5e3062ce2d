/*
 * Shows a row that is either a partner in a rally or one kind of his troops, told apart by whether
 * Row.Kind is 0. RallyDetailedInfo makes the rows, flips the partner on the Open action and sends
 * new ones; this class fills and draws them and counts down a waiting partner's time.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Somebody who takes part in a rally; below him, when he is opened, each kind of his troops.</summary>
public sealed class RallyParnerInfoItem : ListItem
{
    public const string Open = "open_partner";

    /// <summary>A partner, or a kind of the troops of the one above.</summary>
    public sealed record Row(RallyPartnerInfo Partner, int Kind = 0, int Count = 0);

    public Label back = null!, fromUserPhoto = null!, fromName = null!, updateTime = null!, troop = null!, troopIcon = null!, troopName = null!, troopCount = null!;

    private Row? data;
    private long shown = -1;

    public override void Init()
    {
        base.Init();
        // Reads data when pressed, so a reused row reports the partner it holds now.
        btnSelect?.OnClick = () => handlerDelegate?.handleItemAction(Open, data?.Partner);
    }

    public override void SetRowData(object? row)
    {
        (data, shown) = (row as Row, -1);
        if (data is not { } told) return;
        // A kind of troops has neither a button nor a time to fill, so it ends early. Kind 5 takes
        // the picture ui_5 and the name unitName.u5.
        if (told.Kind != 0)
        {
            (troopIcon.useTile, troopIcon.tile) = (true, TextureMgr.Instance.UnitSpt?.GetTile("ui_" + told.Kind));
            (troopName.txt, troopCount.txt) = (Datas.getArString("unitName.u" + told.Kind), _Global.NumFormat(told.Count));
            return;
        }
        RallyAttackItem.ShowFace(fromUserPhoto, told.Partner.fromUserPhoto);
        fromName.txt = told.Partner.fromName;
        troop.txt = $"Troop:{_Global.NumFormat(told.Partner.troopTotal)}";
        btnSelect?.txt = Datas.getArString(told.Partner.isSelected ? "Common.Close_Button" : "Common.Troops");
        ShowTime();
    }

    private void ShowTime()
    {
        if (data is not { Kind: 0, Partner: var partner }) return;
        // Only status 1 counts down: endTime 500 at 440 gives 60. Other states give 0, so their
        // text is set once after SetRowData has put shown to -1.
        var left = partner.rallyMarchStatus == 1 ? Math.Max(0, partner.endTime - GameMain.unixtime) : 0;
        if (left == shown) return;
        shown = left;
        updateTime.txt = partner.rallyMarchStatus == 1 ? $"Waiting: {_Global.timeFormatStr(left)}" : Datas.getArString("WarHall.Jioned");
    }

    public override void Update()
    {
        base.Update();
        ShowTime();
    }

    public override void Draw()
    {
        if (!visible || data == null) return;
        Gui.Current.BeginGroup(rect);
        // An item can have shown the other sort of row before, so only the parts that SetRowData
        // fills for this sort are drawn.
        foreach (var part in data.Kind != 0 ? (ReadOnlySpan<UIObject?>)[troopIcon, troopName, troopCount] : [back, fromUserPhoto, fromName, btnSelect, updateTime, troop])
            part?.Draw();
        Gui.Current.EndGroup();
    }
}
