/*
 * Draws one row of the menu of rankings and opens the screen that its Board names. SetRowData
 * keeps the Board and fills name and icon from it; Open, which both buttons call, reads the kept
 * Board later.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A ranking that can be opened.</summary>
public sealed class LeaderBoardItem : ListItem
{
    public sealed record Board(string Icon, string IconType, string Name, string Menu, object? Param);

    private const float cirleAlpha = 0.65f;

    public Button btnDefault = null!;
    public Label? backImage, iconBack, rankName, cirleIcon;

    private Board? board;

    public override void Init()
    {
        base.Init();
        backImage?.setBackground("Rank_Background", TextureType.DECORATION);
        cirleIcon?.setBackground("report-cup-bg", TextureType.DECORATION);
        btnDefault.OnClick = Open;
        btnSelect?.OnClick = Open;
    }

    public override void SetRowData(object? data)
    {
        board = data as Board;
        // Other data leaves the old texts standing, but with board now null a click does nothing.
        if (board == null) return;
        rankName?.txt = Datas.getArString(board.Name);
        if (icon == null) return;
        // Set both ways, so that a row given a second Board doesn't keep the drawing mode of the
        // first.
        icon.useTile = board.IconType == TextureType.ICON_ELSE;
        if (icon.useTile) icon.tile = TextureMgr.Instance.ElseIconSpt.GetTile(board.Icon);
        else icon.setBackground(board.Icon, board.IconType);
    }

    private void Open()
    {
        if (board != null) MenuMgr.Instance.PushMenu(board.Menu, board.Param, "trans_horiz");
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        backImage?.Draw();
        btnDefault.Draw();
        var color = gui.Color;
        // Only the circle is fainter: an alpha of 0.8 becomes 0.52 for it, and the old colour is
        // put back afterwards.
        gui.Color = color.WithAlpha(color.A * cirleAlpha);
        cirleIcon?.Draw();
        gui.Color = color;
        iconBack?.Draw();
        icon?.Draw();
        rankName?.Draw();
        btnSelect?.Draw();
        gui.EndGroup();
    }
}
