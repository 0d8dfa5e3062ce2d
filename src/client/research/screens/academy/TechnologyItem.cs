/*
 * Shows one line of the academy as a row and reports clicks on it. SetRowData fills the labels and
 * keeps the TechVO; a click on the row or on btn_right passes that same object to handlerDelegate
 * under OpenLine, and AcademyBuilding then opens the line.
 */
namespace Highmarch.Client;

/// <summary>A line of the academy in their list.</summary>
public sealed class TechnologyItem : FullClickItem
{
    public const string OpenLine = "open_tech_content";

    public Label l_bg = null!, l_title = null!, l_description = null!, l_img = null!;
    public Button btn_right = null!;
    public Label sl_lock = null!;
    /// <summary>The line below the row, only where rows lie on one sheet.</summary>
    public Label? sepLine;

    private TechVO? tvo;

    public override void Init()
    {
        base.Init();
        l_img.useTile = true;
        // A picture that is already set on the label is kept.
        if (sl_lock.Background == null) sl_lock.setBackground("icon_lock", TextureType.ICON);
        if (sepLine is { Background: null }) sepLine.setBackground("between line_list_small", TextureType.DECORATION);
        btnDefault.rect = l_bg.rect;
        btnDefault.OnClick = btn_right.OnClick = onClick;
    }

    public override void SetRowData(object? data)
    {
        // Other data leaves the row, and what its click opens, as they were.
        if (data is not TechVO row) return;
        tvo = row;
        sl_lock.SetVisible(StudyLine.IsLocked(row));
        l_title.SetFont(FontSize.Font_20, FontType.TREBUC);
        l_title.txt = StudyLine.Title(row);
        l_description.txt = row.description;
        l_img.tile = TextureMgr.Instance.IconSpt.GetTile(row.texturePath);
    }

    private void onClick() => handlerDelegate?.handleItemAction(OpenLine, tvo);

    /// <summary>
    /// True only while the whole row is within the list. With Y 300, bottom 400 and a list 400
    /// high, pos 250 gives 50 and 150, so true; pos 310 gives -10, so false.
    /// </summary>
    public override void SetScrollPos(int pos, int listHeight) =>
        l_img.drawTileByGraphics = rect.Y - pos >= 0 && rect.Bottom - pos <= listHeight;

    public override void DrawItem()
    {
        l_bg.Draw();
        base.DrawItem();
        l_img.Draw();
        sl_lock.Draw();
        l_title.Draw();
        l_description.Draw();
        btn_right.Draw();
        sepLine?.Draw();
    }
}
