/*
 * Shows a list of items with their counts in a framed box. The constructor builds all labels once,
 * and Draw only paints them, in the order in which Add put them into parts.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What lay in the chest that the player has just opened, above the adviser who talks on.</summary>
public sealed class ChestView : UIElement
{
    private const int Columns = 2, Picture = 32, Line = 36;

    /// <summary>The colour of the chest's text, which is that of the adviser's words.</summary>
    private static readonly Color Ink = _Global.ARGB("FF452F18");

    private readonly List<SimpleLabel> parts = [];

    public ChestView((int Item, int Count)[] things)
    {
        rect = new(20, 92, 610, 206);
        // Page, frame, then things: the order of adding is the order of painting, so what comes
        // later lies on top.
        var page = Add(new(10, 10, rect.Width - 30, rect.Height - 30), "");
        page.setBackground("ui_fte_bottom", TextureType.FTE);
        var frame = Add(new(0, 0, rect.Width, rect.Height), "");
        frame.setBackground("fte_frame", TextureType.FTE);
        frame.mystyle.Border = new(70, 70, 70, 70);
        for (var i = 0; i < things.Length; i++)
        {
            var (item, count) = things[i];
            // Fills row by row. The fourth thing (i = 3) stands at x = 38 + 1 * 280 = 318 and y =
            // 30 + 1 * 36 = 66. A fifth row would end at 30 + 4 * 36 + 32 = 206, the box's lower
            // edge.
            var (x, y) = (38 + i % Columns * 280, 30 + i / Columns * Line);
            var picture = Add(new(x, y, Picture, Picture), "");
            (picture.useTile, picture.tile) = (true, TextureMgr.Instance.ElseIconSpt.GetTile("i" + _Global.GetString(item)));
            // In the first column the text runs from 80 to 310, just short of the second column at
            // 318.
            Add(new(x + Picture + 10, y, 230, Picture), $"{Datas.getArString("itemName.i" + _Global.GetString(item))} {_Global.Times(count)}");
        }
    }

    private SimpleLabel Add(RectF place, string text)
    {
        var label = new SimpleLabel();
        label.Sys_Constructor();
        (label.rect, label.txt, label.font) = (place, text, FontSize.Font_20);
        label.mystyle.Alignment = Align.MiddleLeft;
        label.SetNormalTxtColor();
        // Set after SetNormalTxtColor, so that Ink is the colour that stays.
        label.mystyle.Normal.TextColor = Ink;
        parts.Add(label);
        return label;
    }

    public override void Draw()
    {
        // Places of the parts are relative to rect, so they need this group, and it must be closed
        // again after them.
        Gui.Current.BeginGroup(rect);
        foreach (var part in parts) part.Draw();
        Gui.Current.EndGroup();
    }
}
