using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Makes the cells of one gear menu from its template, and destroys them with it.</summary>
public sealed class GearItems(GearScrollViewItem template)
{
    /// <summary>The cells of all open gear menus, of which one may lie over another.</summary>
    private sealed class Open { public readonly List<GearItems> Menus = []; }

    private const int Slots = 6;

    private readonly List<GearScrollViewItem> createdObjects = [];

    private static List<GearItems> Menus => Stage.Current.One<Open>().Menus;

    /// <summary>The cells of the gear menu that was opened last; null while none is open.</summary>
    public static GearItems? Instance => Menus.LastOrDefault();

    /// <summary>The six empty places of a knight.</summary>
    public GearScrollViewItem[]? BlankArmItem { get; private set; }

    public void Init()
    {
        BlankArmItem = null;
        Menus.Remove(this);
        Menus.Add(this);
    }

    public void InitBlankItems()
    {
        if (BlankArmItem != null) return;
        BlankArmItem = new GearScrollViewItem[Slots];
        for (var at = 0; at < Slots; at++)
        {
            BlankArmItem[at] = CreateBlankItem();
            BlankArmItem[at].tagItem.position = at;
            GestureManager.Instance.RemoveTouchable(BlankArmItem[at]);
        }
    }

    public GearScrollViewItem CreateBlankItem() => Make(GearScrollViewItem.ItemType.Blank, -1);

    /// <summary>A piece that a knight wears.</summary>
    public GearScrollViewItem? CreateKnightArmItem(Arm? arm)
    {
        if (arm == null) return null;
        var cell = Make(GearScrollViewItem.ItemType.Knight, arm.Category);
        cell.TheArm = arm;
        return cell;
    }

    public GearScrollViewItem? CreateKnightItem(Arm? arm) => CreateKnightArmItem(arm);

    /// <summary>The cell that follows the pointer while a piece is dragged. It hears no touches itself.</summary>
    public GearScrollViewItem? CreateMoveArmItem(Arm? arm)
    {
        if (arm == null) return null;
        var cell = Make(GearScrollViewItem.ItemType.Move, arm.Category);
        cell.TheArm = arm;
        GestureManager.Instance.RemoveTouchable(cell);
        return cell;
    }

    public GearScrollViewItem? CreateMoveItem(Arm? arm) => CreateMoveArmItem(arm);

    public static bool IsStoneIDLegal(int id) => GearManager.Instance.IsStoneIDLegal(id);

    /// <summary>Copies the template and keeps nothing of it but the piece's picture.</summary>
    private GearScrollViewItem Make(GearScrollViewItem.ItemType type, int position)
    {
        var cell = Copies.Of(template);
        createdObjects.Add(cell);
        (cell.btn, cell.star, cell.hilight, cell.stars) = (null, null, null, []);
        cell.tagItem = new() { type = type, position = position };
        cell.Init();
        return cell;
    }

    public void OnPopOver()
    {
        foreach (var cell in createdObjects)
            if (cell.Alive) cell.OnPopOver();
        createdObjects.Clear();
        BlankArmItem = null;
        Menus.Remove(this);
    }
}
