/*
 * Builds the page on which like pieces are chosen and given for the next star of one piece. Open
 * looks up the row of the star above the present one, lays out the kinds and the items, and fills
 * the list; a tap on a row then changes selectedArmLst, and ShowCount renews the title and the
 * button. Init has to run before Open, since it keeps the list's rectangle from which Open works
 * out the new one. Closed and Risen pass the outcome to the owner.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a star takes: items, and like pieces that the player chooses.</summary>
public sealed partial class GearArmUpgradeStarSelectMenu : UIObject, IEventHandler
{
    private const int LineHigh = 50;
    private const string Short = "#FF8A6BFF";

    public SimpleLabel frameSimpleLabel = null!;
    public Label titleLabel = null!, gearArmLabel = null!;
    public Button upgradeBtn = null!, closeBtn = null!;
    public ScrollList scrollList = null!;
    public GearArmUpgradeStarSelectItem gearArmUpgradeStarItem = null!;
    /// <summary>Each shows an item and how many of it there are.</summary>
    public ComposedUIObj[] composedsLst = [];

    /// <summary>The player goes back; the piece has its star.</summary>
    public Action? Closed, Risen;

    private readonly List<Label> gearArmLabelLst = [];
    /// <summary>
    /// One entry for each item the star takes. Its count is also the next free slot in ShowItems
    /// and the number of lines by which Open lowers the list.
    /// </summary>
    private readonly List<(int Item, int Count)> costs = [];
    /// <summary>
    /// A piece in here has IsSelected set as well; the two must change together, or the rows show
    /// another choice than the one that is counted.
    /// </summary>
    private readonly List<Arm> selectedArmLst = [];
    private RectF scrollListRect;
    private DataTable.GearAdvance? gearAdvance;
    private Arm? dataArm;
    private bool isUpgradeStarItemAdequate;

    private static GearManager Gear => GearManager.Instance;

    public override void Init()
    {
        base.Init();
        frameSimpleLabel.mystyle.Border = new(12, 12, 12, 12);
        upgradeBtn.txt = Datas.getArString("Geartips.button1");
        upgradeBtn.OnClick = OnUpgradeStarClick;
        closeBtn.txt = Datas.getArString("Geartips.button2");
        closeBtn.OnClick = () => Closed?.Invoke();
        // Kept once: at a later Init the list may already stand lower because of Open, and the
        // shifts would add up.
        if (scrollListRect == default) scrollListRect = scrollList.rect;
        scrollList.Init(gearArmUpgradeStarItem);
        scrollList.itemDelegate = this;
        foreach (var slot in composedsLst) slot.Init();
    }

    public void Open(Arm arm)
    {
        // Goes first, because it takes back the marks of the former choice and empties costs,
        // which ShowItems fills from the start.
        Clear();
        dataArm = arm;
        var table = Gear.GetGearAdvanceGDS();
        // Without a row for the next star this is null: the count is then 0, the title is empty
        // and the button stays grey.
        gearAdvance = table.GetItemById(arm.GDSID, arm.Star + 1);
        // A kind named in both lists is taken once, or its pieces would stand in the list twice:
        // 3, 5 and 5, 7 give 3, 5, 7.
        int[] kinds = [.. (table.GetNeedgear(gearAdvance) ?? []).Concat(table.GetGeneralgear(gearAdvance) ?? []).Select(kind => Cells.Int(kind)).Distinct()];
        ShowKinds(kinds);
        ShowItems(table.GetItem(gearAdvance) ?? []);
        // Needs the costs from ShowItems. Two items move the list down by 100 and make it 100
        // shorter, so its lower edge stays where it was.
        scrollList.rect = scrollListRect with { Y = scrollListRect.Y + LineHigh * costs.Count, Height = scrollListRect.Height - LineHigh * costs.Count };
        scrollList.SetRow_Col_PerPage();
        scrollList.SetData(kinds.SelectMany(kind => Gear.GearWeaponry.GetGearUpgradeStarItemLst(kind, arm.PlayerID)).ToList());
        scrollList.MoveToTop();
        ShowCount();
    }

    /// <summary>Shows the kinds of pieces that can be given for the star.</summary>
    private void ShowKinds(int[] kinds)
    {
        foreach (var kind in kinds)
        {
            var picture = Copies.Of(gearArmLabel);
            GearSysHelpUtils.ChangeLabelToTile(picture, Gear.GetArmUpgradeStarName(kind));
            // The first picture takes the place of the pattern, and a later one begins where the
            // one before it ends.
            picture.rect.X = gearArmLabelLst.Count == 0 ? gearArmLabel.rect.X : gearArmLabelLst[^1].rect.Right;
            gearArmLabelLst.Add(picture);
        }
    }

    /// <summary>Shows the items that the star takes; what the player lacks is red.</summary>
    private void ShowItems(string[] entries)
    {
        isUpgradeStarItemAdequate = true;
        foreach (var slot in composedsLst) slot.SetVisible(false);
        foreach (var entry in entries)
        {
            // An entry such as "1200_3" asks for three of item 1200. One with fewer than two parts
            // is passed over and costs nothing.
            if (entry.Split('_') is not [var item, var count, ..]) continue;
            var (id, needed) = (Cells.Int(item), Cells.Int(count));
            var owned = MyItems.Instance.countForItem(id);
            // Looks at costs.Count before the entry is added. An item for which no slot is left is
            // not shown, but it is still required and paid.
            if (costs.Count < composedsLst.Length && composedsLst[costs.Count] is { component: [Label icon, Label text, ..] } slot)
            {
                slot.SetVisible(true);
                GearSysHelpUtils.SetMyItemIcon(icon, id);
                var have = owned < needed ? $"<color={Short}>{_Global.GetString(owned)}</color>" : _Global.GetString(owned);
                text.txt = $"{MyItems.GetItemName(id)}  {have}/{_Global.GetString(needed)}";
            }
            costs.Add((id, needed));
            // One lack is enough: once false, it stays false for the entries that follow.
            isUpgradeStarItemAdequate &= owned >= needed;
        }
    }

    public override void Update() => scrollList.Update();

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        frameSimpleLabel.Draw();
        foreach (var picture in gearArmLabelLst) picture.Draw();
        foreach (var slot in composedsLst) slot.Draw();
        titleLabel.Draw();
        scrollList.Draw();
        closeBtn.Draw();
        upgradeBtn.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>Takes back the choice of all pieces, in sight or not.</summary>
    public void Clear()
    {
        // The mark is on the piece and not on its row, so emptying the list alone would leave it
        // marked.
        foreach (var arm in selectedArmLst) arm.IsSelected = false;
        selectedArmLst.Clear();
        foreach (var picture in gearArmLabelLst) picture.OnPopOver();
        gearArmLabelLst.Clear();
        costs.Clear();
        scrollList.Clear();
        (dataArm, gearAdvance) = (null, null);
    }
}
