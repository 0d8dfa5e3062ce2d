/*
 * Lists the parts that make up one resource's production, names in one label and values in
 * another. setData chooses the names by resource and adds units to the values by their position,
 * so the caller's data must follow the order of Grown or Taxed. The back button returns to the
 * overview in NewCastleMenu.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the production of one resource is made of.</summary>
public sealed class ResourceItemObj : UIObject
{
    /// <summary>
    /// Names and values share this separator, which keeps the lines of the two labels level.
    /// </summary>
    private const string Lines = "\n\n";
    /// <summary>
    /// Eight lines for food, wood, stone and ore. Moving an entry means changing the data and the
    /// positions in setData too.
    /// </summary>
    private static readonly string[] Grown =
    [
        "OpenPalace.BaseBuildingProduction", "OpenPalace.UrbanPraefectBonus", "OpenPalace.resbonus", "OpenPalace.WildsBonus",
        "OpenPalace.ItemBonus", "OpenPalace.OtherBonus", "OpenPalace.TotalBonus", "OpenPalace.TotalTimeReduction",
    ];
    /// <summary>
    /// Nine lines for gold, which comes from tax and pays salaries, so the positions differ from
    /// those of Grown.
    /// </summary>
    private static readonly string[] Taxed =
    [
        "OpenPalace.baseprod", "MainChrome.TaxRate", "OpenPalace.resbonus", "Common.Population", "ShowGoldToolTip.GeneralSalary",
        "OpenPalace.ItemBonus", "OpenPalace.OtherBonus", "OpenPalace.TotalBonus", "OpenPalace.TotalTimeReduction",
    ];

    public Button btnBack = null!;
    public Label labelName = null!, picIcon = null!, labelItemsName = null!, labelItemsValues = null!;
    public Label? frameBg;

    private string pathPic = "";

    public override void Init()
    {
        base.Init();
        btnBack.OnClick = handleBtn;
    }

    public void setData(IReadOnlyList<string> data, int type)
    {
        var gold = type == Constant.ResourceType.GOLD;
        // For gold, positions 1, 2, 6 and 7 are percentages and 4 is an hourly amount; for the
        // others 1 to 6 are percentages. So "5" at position 1 becomes "5%", while position 0 stays
        // as it came.
        labelItemsName.txt = string.Join(Lines, (gold ? Taxed : Grown).Select(Datas.getArString));
        labelItemsValues.txt = string.Join(Lines, data.Select((value, i) => gold
            ? i switch { 1 or 2 or 6 or 7 => value + "%", 4 => value + " " + Datas.getArString("Generals.Ghr"), _ => value }
            : i is >= 1 and <= 6 ? value + "%" : value));
        pathPic = "icon_rec" + type;
        (picIcon.useTile, picIcon.tile) = (true, TextureMgr.Instance.ElseIconSpt?.GetTile(pathPic));
        labelName.SetFont(FontSize.Font_20, FontType.TREBUC);
        labelName.txt = RequirementRows.ResourceName(type);
    }

    /// <summary>
    /// Does nothing when the castle menu is not there.
    /// </summary>
    public void handleBtn() => (MenuMgr.Instance.getMenu("NewCastleMenu") as NewCastleMenu)?.overviewContent.popSubResource();

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        frameBg?.Draw();
        btnBack.Draw();
        labelName.Draw();
        picIcon.Draw();
        labelItemsName.Draw();
        labelItemsValues.Draw();
        Gui.Current.EndGroup();
    }
}
