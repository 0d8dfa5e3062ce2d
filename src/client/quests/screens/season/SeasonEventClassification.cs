/*
 * Builds and draws a table of season classes, a row for each, with a belt behind the player's own.
 * OnPush works out the texts of a row and hands them to addRow, which adds a button, the cells
 * and, from the second row on, a line to three shared lists that DrawItem paints. The row number
 * is derived from the count of cells, so Clear has to empty the lists before each fill. The header
 * labels also give the cells their columns and style.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The classes of a ranked season: what each asks, and where the player stands.</summary>
public sealed class SeasonEventClassification : PopMenu
{
    private const int IconBorder = 8, Canvas = 960, Wide = 640;
    /// <summary>The plate has its badge on the left; the name stands in the middle of the rest.</summary>
    private const int Badge = 20;


    public SimpleLabel titleBg = null!, redBelt = null!;
    public Label desc = null!, titleClass = null!, titleMinRank = null!, titleMinTrophy = null!, titleMyTrophy = null!;
    /// <summary>
    /// titleNum has to match the number of cells that addRow adds per row, because it turns the
    /// cell count into a row number: 8 cells / 4 = row 2.
    /// </summary>
    public int titleNum = 4, cellHeight, gap, bottomPadding, redBeltOffset;
    public RectF lineRect;

    private readonly List<Label> cells = [], lines = [];
    private readonly List<SimpleButton> btns = [];

    public override void Init()
    {
        base.Init();
        Clear();
        title?.txt = Datas.getArString("SeasonRank.ClassPageTitle");
        desc.txt = Datas.getArString("SeasonRank.ClassPageDesc");
        foreach (var (i, label) in Columns.Index()) label.txt = Datas.getArString("SeasonRank.ClassTableName_" + _Global.GetString(i + 1));
        titleBg.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("square_black2", TextureType.DECORATION);
        redBelt.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("Event_mytiao", TextureType.DECORATION);
        redBelt.SetVisible(false);
    }

    /// <summary>
    /// The order is shared: Init numbers the captions 1 to 4 by it, and addRow puts its texts under
    /// the label of the same index.
    /// </summary>
    private Label[] Columns => [titleClass, titleMinRank, titleMinTrophy, titleMyTrophy];

    private void Clear()
    {
        cells.Clear();
        lines.Clear();
        btns.Clear();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Clear();
        redBelt.SetVisible(false);
        if (param is not HashObject told || told["classification"] is not { } classes) return;
        // The end of the header is the starting value, so the height below is still right when no
        // row is added.
        var (score, own, bottom) = (_Global.INT32(told.At("myScore", "score")), _Global.INT32(told.At("myScore", "class")), titleBg.rect.Bottom);
        for (var i = 0; i < classes.Count(); i++)
        {
            // A missing key leaves no blank row, since addRow counts cells and not i.
            if (classes[_Global.ap + _Global.GetString(i)] is not { } row) continue;
            // The own class shows the score itself, the others the distance to it. With a score of
            // 1200, a class from 1000 shows +200, one from 1200 shows 0 without a plus, and one
            // from 1500 shows the negative 300.
            var ahead = score - _Global.INT32(row["minTrophy"]);
            var mine = _Global.NumFormat(i == own ? score : ahead);
            var least = _Global.NumFormat(_Global.INT32(row["minTrophy"]));
            bottom = addRow(Text("image"), Text("name"), Text("minRank"), least, i != own && ahead >= 1 ? "+" + mine : mine, Text("description"), i == own);

            string Text(string key) => _Global.GetString(row[key]);
        }
        // Centres the page on the canvas: a height of 760 gives Y = (960 - 760) / 2 = 100.
        rect = new(0, (Canvas - (bottom + bottomPadding)) / 2, Wide, bottom + bottomPadding);
        resetLayout();
    }

    /// <returns>Where the row ends.</returns>
    public float addRow(string classIcon, string classStr, string minRank, string minTrophy, string myTrophy, string desc, bool highlight)
    {
        var row = cells.Count / titleNum;
        var y = titleBg.rect.Bottom + gap + row * (lineRect.Height + cellHeight + 2 * gap);
        if (row > 0)
        {
            var line = new Label { rect = lineRect with { Y = y - gap - lineRect.Height } };
            line.setBackground("between line_list_small", TextureType.DECORATION);
            lines.Add(line);
        }
        btns.Add(new SimpleButton { rect = lineRect with { Y = y, Height = cellHeight }, OnClick = () => Tell(classStr, desc) });
        foreach (var (i, text) in ((string[])[classStr, minRank, minTrophy, myTrophy]).Index())
        {
            var cell = new Label { txt = text, rect = Columns[i].rect with { Y = y, Height = cellHeight } };
            // Each cell wears a copy, because colour, border and offset differ from cell to cell.
            cell.Wear(titleClass.mystyle.Copy());
            cell.SetNormalTxtColor(i == 0 || highlight ? FontColor.Button_White : FontColor.Description_Light);
            if (i == 0)
            {
                cell.mystyle.Border = new(IconBorder, IconBorder, IconBorder, IconBorder);
                cell.mystyle.ContentOffset = new(Badge, 0);
                cell.setBackground(classIcon, TextureType.DECORATION);
            }
            cells.Add(cell);
        }
        if (!highlight) return y + cellHeight;
        redBelt.rect = redBelt.rect with { Y = y + redBeltOffset };
        redBelt.SetVisible(true);
        return y + cellHeight;
    }

    private static void Tell(string name, string description) => MenuMgr.Instance.PushEventDoneDialog(new($"{name}\n\n{description}")
    {
        Shape = new(590, 500, new(45, 70, 500, 460)), IsShowCloseButton = true,
    });

    public override void DrawItem()
    {
        desc.Draw();
        titleBg.Draw();
        foreach (var column in Columns) column.Draw();
        foreach (var button in btns) button.Draw();
        foreach (var line in lines) line.Draw();
        // Painted after the lines and before the cells, so that the texts of the own row stay
        // readable on the belt.
        redBelt.Draw();
        foreach (var cell in cells) cell.Draw();
    }
}
