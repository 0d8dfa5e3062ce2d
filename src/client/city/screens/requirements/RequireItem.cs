/*
 * Fills one row of a list of requirements and draws it. SetRowData chooses between two layouts: a
 * note is one text across the whole row, anything else shows kind, needed and owned with a mark
 * and stars. As the same row can be filled again with other data, each pass sets the widths,
 * places and visibility that the other layout changes. Init has to run first, since it measures
 * the cell and hides the stars.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One row of what something takes. Levels carry the stars of their prestige.</summary>
public sealed class RequireItem : ListItem
{
    /// <summary>
    /// Places inside the row or its cell: NEED_X and OWN_X are where the two texts stand when there
    /// are no stars.
    /// </summary>
    private const int NEED_X = 245, OWN_X = 70, ICON_X = 30, NoteX = 35;
    /// <summary>
    /// Note is the value of Requirement.type that marks a row of mere text; the other two are the
    /// ids of the parts within a cell.
    /// </summary>
    private const string Note = "11111", Text = "l_description", Icon = "l_icon";

    public Label? l_need;
    /// <summary>Cells with a text and a picture.</summary>
    public ComposedUIObj? il_require, il_have;
    public Label? l_star1, l_star2, l_star3, l_ownstar1, l_ownstar2, l_ownstar3;
    public Label? l_line, l_frame;
    /// <summary>The whole row is a button while what it asks for is missing and can be had in a building; an arrow tells it.</summary>
    public Button? btnGo;
    public Label? l_go;
    /// <summary>The picture behind every other row.</summary>
    public string framebackGround = "";
    public FontColor defaultColor = FontColor.Description_Dark;
    /// <summary>The row stands on one of the dark screens of the sciences.</summary>
    public bool isTech;

    /// <summary>
    /// The width of il_require as laid out, kept because a note stretches that cell over the row.
    /// </summary>
    private float cellWidth;
    /// <summary>
    /// Read by the button at the moment of the click, so its handler is set only once; -1 while
    /// there is nowhere to go.
    /// </summary>
    private int building;

    private Label?[] NeedStars => [l_star1, l_star2, l_star3];
    private Label?[] OwnStars => [l_ownstar1, l_ownstar2, l_ownstar3];

    public override void Init()
    {
        base.Init();
        il_require?.show = true;
        cellWidth = il_require?.rect.Width ?? 0;
        il_have?.show = true;
        l_line?.setBackground("between line_list_small", TextureType.DECORATION);
        btnGo?.OnClick = () => Building.Instance.GoTo(building);
        foreach (var star in (Label?[])[.. NeedStars, .. OwnStars])
        {
            star?.setBackground("icon_quest_recommend", TextureType.ICON);
            star?.SetVisible(false);
        }
    }

    public override void SetIndexInList(int index)
    {
        base.SetIndexInList(index);
        if (l_frame == null) return;
        // Rows 0, 2, 4 and so on have the frame.
        l_frame.SetVisible(index % 2 == 0);
        if (l_frame.visible) l_frame.setBackground(string.IsNullOrWhiteSpace(framebackGround) ? "rank_single_background" : framebackGround, TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not Requirement row) return;
        var (unmet, met) = isTech ? (FontColor._RedOrange2_, FontColor.New_Level_Yellow) : (FontColor.Red, defaultColor);
        var note = row.type == Note;
        // A row that is met gets -1, and a negative building of its own has the same effect:
        // neither button nor arrow is shown.
        building = row.ok ? -1 : row.building;
        btnGo?.SetVisible(building >= 0);
        l_go?.SetVisible(building >= 0);
        ShowCells(!note);
        // Must come before SetCell, which takes the width of the text from the width of the cell.
        il_require?.rect.Width = note ? rect.Width : cellWidth;
        Prestige.Show(NeedStars, note ? 0 : row.reqPrestige);
        Prestige.Show(OwnStars, note ? 0 : row.ownPrestige);
        if (note)
        {
            SetCell(il_require, row.required, null);
            var text = Part(il_require, Text);
            // SetCell puts a text without a picture at 10, so the note's own place is set after
            // it.
            text?.rect.X = NoteX;
            text?.SetNormalTxtColor(FontColor._RedOrange2_);
            return;
        }
        SetCell(il_have, row.own, TextureMgr.Instance.LoadTexture(row.ok ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON));
        SetCell(il_require, row.type, Resource.Instance.getResourceTexure(row.typeId));
        l_need?.txt = row.required;
        // Comes after SetCell, which has just set the place of the owned text and would undo the
        // shift for the stars.
        SetPrestigeComponent(row.reqPrestige, row.ownPrestige);
        var color = row.ok ? met : unmet;
        // A sale turns only the needed amount green, and only if the row is met; the other two
        // texts keep the common colour.
        l_need?.SetNormalTxtColor(row is { ok: true, bSale: true } ? FontColor.Pure_Green : color);
        Part(il_have, Text)?.SetNormalTxtColor(color);
        Part(il_require, Text)?.SetNormalTxtColor(color);
    }

    public override void DrawItem()
    {
        l_frame?.Draw();
        l_line?.Draw();
        btnGo?.Draw();
        l_go?.Draw();
        l_need?.Draw();
        il_require?.Draw();
        il_have?.Draw();
        l_star1?.Draw();
        l_star2?.Draw();
        l_star3?.Draw();
        if (il_have == null) return;
        var gui = Gui.Current;      // the owned stars stand in the cell of the owned level
        gui.BeginGroup(il_have.rect);
        l_ownstar1?.Draw();
        l_ownstar2?.Draw();
        l_ownstar3?.Draw();
        gui.EndGroup();
    }

    private void ShowCells(bool shown)
    {
        l_need?.SetVisible(shown);
        Part(il_have, Text)?.SetVisible(shown);
        Part(il_have, Icon)?.SetVisible(shown);
        // The text of il_require is left out on purpose of the list here, as a note is written
        // into it.
        Part(il_require, Icon)?.SetVisible(shown);
    }

    private void SetPrestigeComponent(int needed, int owned)
    {
        // Moves by half the room of the stars, so that they spread evenly about NEED_X. Two stars
        // take 25 + 14 = 39, and (39 + 5) / 2 = 22 puts the number at 267. Stars 25 wide then
        // stand at 237 and 223, from 22 left of 245.
        l_need?.rect.X = NEED_X + (needed < 1 ? 0 : (Prestige.WidthOf(needed) + 5) / 2);
        Prestige.Place(NeedStars, l_need?.rect.X ?? 0);
        Part(il_have, Icon)?.rect.X = ICON_X;
        var own = Part(il_have, Text);
        // Here the whole room is added: two stars put the text at 70 + 39 + 5 = 114, and the
        // leftmost star, if 25 wide, stands at 70.
        own?.rect.X = OWN_X + (owned < 1 ? 0 : Prestige.WidthOf(owned) + 5);
        Prestige.Place(OwnStars, own?.rect.X ?? 0);
    }

    private static Label? Part(ComposedUIObj? cell, string name) => cell?.getChildByID(name) as Label;

    private static void SetCell(ComposedUIObj? cell, string text, ITexture? picture)
    {
        if (cell == null || Part(cell, Text) is not { } label) return;
        var icon = Part(cell, Icon);
        label.txt = text;
        // Without a picture or a place for one the text starts at 10, otherwise 5 behind the icon;
        // it then takes the rest of the cell.
        label.rect.X = picture == null || icon == null ? 10 : icon.rect.Right + 5;
        label.rect.Width = cell.rect.Width - label.rect.X;
        icon?.Background = picture;
    }
}
