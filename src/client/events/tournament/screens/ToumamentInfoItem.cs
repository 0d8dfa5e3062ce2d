/*
 * Draws two kinds of rows: a band of ranks with a button that opens its prizes, and a paragraph of
 * text. SetRowData fills the labels, and Draw paints them in a group at the row's rect, so their
 * places count from the row's corner.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What some ranks of the tournament earn.</summary>
public sealed class ToumamentInfoItem : ListItem
{
    private const int Badges = 4;

    public Label titleFirst = null!, betweenline = null!;

    public override void SetRowData(object? data)
    {
        if (data is not ToumamentInfoItemData row) return;
        title?.txt = row.itemDataTitle;
        titleFirst.setBackground(row.itemDataRankTexName, TextureType.DECORATION);
        // Up to index 4 the picture stands alone: 4 gives an empty text, 5 gives "5".
        titleFirst.txt = row.index > Badges ? Text(row.index) : "";
        betweenline.setBackground("bg_line_bright", TextureType.DECORATION);
        btnSelect?.txt = Datas.getArString("Common.View");
        btnSelect?.changeToBlueNew();
        btnSelect?.OnClick = () => ToumamentRankItem.ShowPrizes(row.m_bonus, false);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        title?.Draw();
        description?.Draw();
        btnSelect?.Draw();
        titleFirst.Draw();
        betweenline.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>A paragraph of the rules.</summary>
public sealed class ToumamentInfoDescItem : ListItem
{
    public Label m_desc = null!;

    /// <summary>
    /// Data that is no string empties the paragraph, so a row used again can't keep its former
    /// text.
    /// </summary>
    public override void SetRowData(object? data) => m_desc.txt = data as string ?? "";

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        m_desc.Draw();
        Gui.Current.EndGroup();
    }
}
