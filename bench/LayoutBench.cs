/*
 * Writes a synthetic layout and times reading it, arranging it again and testing a point against
 * it. Prepared makes the text and sets a stage that finds no pictures, so it has to run before the
 * reader does. Reorder and IsHitUI parse once and keep the tree, while ReadFile parses at every
 * call. In both of the former, the tree is arranged before its elements are collected.
 */
using System.Text;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>An overlay's layout of 25 grids, 120 frames and 200 elements, in a file of 60 KB with 1,500 attributes.</summary>
public static class LayoutBench
{
    /// <summary>
    /// 25 grids of 5 frames make 125 places for up to 2 elements each. The 200 elements therefore
    /// fill the first 100 frames, and the frames of grids 20 to 24 stay empty.
    /// </summary>
    const int Grids = 25, Frames = 5, Elements = 200;

    public static Action ReadFile()
    {
        var file = Prepared();
        // A stream is used up by reading, so each call gets a new one over the same bytes.
        return () => XAMLResReader.ReadFile(new MemoryStream(file));
    }

    /// <summary>Aim: 0.5 ms, with the collecting of the elements.</summary>
    public static Action Reorder()
    {
        var root = (UIFrame)XAMLResReader.ReadFile(new MemoryStream(Prepared()))!;
        var elements = new UIElementMgr();
        // Turns over at each call, so the first column of grid3 goes to 40, then 30, then 40.
        // Without a change, a call might find nothing to arrange.
        var wide = false;
        return () =>
        {
            ((Grid)root.FindItem("grid3")!).Col(0).Value = (wide = !wide) ? 40u : 30u;
            UIElementMgr.Reorder(root);
            elements.CatchElement(root);
        };
    }

    public static Action IsHitUI()
    {
        var root = (UIFrame)XAMLResReader.ReadFile(new MemoryStream(Prepared()))!;
        var elements = new UIElementMgr();
        // Arranged and collected beforehand, so the action times the hit test alone.
        UIElementMgr.Reorder(root);
        elements.CatchElement(root);
        return () => elements.IsHitUI(new(1, 1));
    }

    static byte[] Prepared()
    {
        Stage.Current = new Stage { Pictures = _ => null };
        var text = new StringBuilder("<WYXMenu Name=\"Top\"><Grid Name=\"all\">");
        // The element count is declared with the grids and isn't reset, so numbers run on through
        // the whole layout.
        for (int grid = 0, element = 0; grid < Grids; grid++)
        {
            // The nested string literal is there to get braces into the text: it comes out as
            // Border="{1, 1, 0, 0}". The column of 30 belongs to frame 0, and the loop adds star
            // widths *1 to *4 for the other frames.
            text.Append($"""<Grid Name="grid{grid}" Grid.Col="0" Grid.Row="{grid}" Border="{"{1, 1, 0, 0}"}"><Grid.ColumnDefinitions><ColumnDefinition Width="30"/>""");
            for (var frame = 1; frame < Frames; frame++) text.Append($"<ColumnDefinition Width=\"*{frame}\"/>");
            text.Append("</Grid.ColumnDefinitions>");
            for (var frame = 0; frame < Frames; frame++)
            {
                text.Append($"""<ContainRef Name="grid{grid}.frame{frame}" Grid.Col="{frame}" Grid.Row="0" MinHeight="20">""");
                for (var i = 0; i < 2 && element < Elements; i++, element++)
                    text.Append(
                        $"""<Label ContainRef.deep="{i}" ContainRef.hFill="DockRight" ContainRef.vFill="Center" ContainRef.lockType="LockSize" rect="{"{0, 0, 20, 20}"}" Text="number {element}" FontSizeEnum="Font_20" NormalTextColorEnum="Title" Alignment="MiddleRight"/>""");
                text.Append("</ContainRef>");
            }
            text.Append("</Grid>");
        }
        return Encoding.UTF8.GetBytes(text.Append("</Grid></WYXMenu>").ToString());
    }
}
