/*
 * Shows a row with fixed texts and a button for the last war's result. It opens nothing itself:
 * the click passes LastResult to handlerDelegate, whose handleItemAction does the rest.
 */
namespace Highmarch.Client;

/// <summary>The way to the result of the last war.</summary>
public sealed class AvAEventItem : ListItem
{
    public const string LastResult = "AvA_LastResult";

    public Label sl_Line = null!;

    public override void SetRowData(object? data)
    {
        sl_Line.setBackground("between line_list_small", TextureType.DECORATION);
        btnSelect?.changeToBlueNew();
        btnSelect?.txt = Datas.getArString("AVA.details_lastAVAresultcheckbtn");
        // The delegate is looked up at the click, so it may be set after the row is filled; while
        // it is null, a click does nothing.
        btnSelect?.OnClick = () => handlerDelegate?.handleItemAction(LastResult, null);
        icon?.setBackground("ava_icon_last_result", TextureType.ICON);
        title?.txt = Datas.getArString("AVA.details_lastAVAresulttitle");
        description?.txt = Datas.getArString("AVA.details_lastAVAresultdesc");
    }

    public override void Draw()
    {
        Engine.Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject?>)[title, icon, description, btnSelect, sl_Line]) part?.Draw();
        Engine.Gui.Current.EndGroup();
    }
}
