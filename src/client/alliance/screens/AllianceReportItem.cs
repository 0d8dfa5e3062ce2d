/*
 * Fills and draws one row of the battle list. Init prepares the labels and gives btnDefault and
 * btn_next the same click handler; SetRowData keeps the report in mdata and writes it into the
 * row. A click hands mdata to the handler under the Next action, which AllianceReportTab answers
 * by opening the detail page.
 */
namespace Highmarch.Client;

/// <summary>A battle of a member. The alliance's side is written dark, the other one red.</summary>
public sealed class AllianceReportItem : FullClickItem
{
    public const string Next = "alliance_report_next";

    public Label l_data = null!, l_type = null!, l_from = null!, l_from_name = null!, l_to = null!, l_to_name = null!, l_result = null!;
    public Button btn_next = null!;

    private HashObject? mdata;

    public override void Init()
    {
        base.Init();
        (l_type.useTile, l_result.useTile) = (true, true);
        (l_from.txt, l_to.txt) = (Datas.getArString("Common.From") + ":", Datas.getArString("Common.To") + ":");
        l_from_name.mystyle.RichText = l_to_name.mystyle.RichText = false;      // others chose these names
        // The lambda reads mdata when clicked, so a row that has been filled again sends the
        // report it holds now.
        btnDefault.OnClick = btn_next.OnClick = () => handlerDelegate?.handleItemAction(Next, mdata);
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves mdata null and the old texts standing; a click then passes
        // null, which AllianceReportTab ignores.
        mdata = data as HashObject;
        if (mdata is not { } header) return;
        var isOurs = _Global.INT32(header["side"]) == 1;
        l_data.txt = _Global.GetString(header["date24"]);
        foreach (var (label, side) in ((Label, string)[])[(l_from_name, "atknm"), (l_to_name, "defnm")])
        {
            label.SetFont();
            label.txt = _Global.GUIClipToWidth(label.mystyle, Name(side), label.rect.Width, "...", null);
        }
        // Side 1 means that the attacker is ours: atknm turns grey and defnm red. Any other value
        // swaps the two.
        l_from_name.SetNormalTxtColor(isOurs ? FontColor.New_Describe_Grey_1 : FontColor.Red);
        l_to_name.SetNormalTxtColor(isOurs ? FontColor.Red : FontColor.New_Describe_Grey_1);
        var icons = TextureMgr.Instance.IconSpt;
        l_type.tile = icons.GetTile(_Global.INT32(header["marchtype"]) == Constant.MarchType.SCOUT ? "icon_reports_scout" : "swords");
        l_result.tile = icons.GetTile(_Global.GetBoolean(header["isWin"]) ? "icon_reports_win" : "icon_reports_lose");

        // A missing or empty name becomes the general word for an enemy.
        string Name(string side) => _Global.GetString(header[side]) is { Length: > 0 } name ? name : Datas.getArString("Common.Enemy");
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[l_data, l_type, l_to, l_to_name, l_from, l_from_name, l_result, btn_next]) part.Draw();
        line.Draw();
    }
}
