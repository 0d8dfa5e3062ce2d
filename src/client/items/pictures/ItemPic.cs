using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The picture of an item, by its id. Gems show their level, and gear has pictures of its own.</summary>
public sealed class ItemPic : UIObject
{
    private const int Gear = 14, NoItem = -1;

    /// <summary>The icon, the body of a gem, the number on it. A screen may leave out what it never shows.</summary>
    public Label?[] elements = [];

    public int itemId { get; private set; }

    private InventoryInfo? gearItemInfo;
    private MyItemLayout? layout;

    public override void Init()
    {
        gearItemInfo = null;
        foreach (var element in elements) element?.Init();
    }

    public void SetId(int id)
    {
        (gearItemInfo, itemId) = (null, id);
        setType();
    }

    /// <summary>Shows a piece of gear, whose look its id alone doesn't tell.</summary>
    public void SetItemInventoryInfo(InventoryInfo info)
    {
        (gearItemInfo, itemId) = (info, info.id);
        setType();
    }

    public void setType()
    {
        layout = gearItemInfo is { category: Gear } ? new MyGearItemLayout()
            : itemId is >= GemItemLayout.First and <= GemItemLayout.Last ? new GemItemLayout()
            : itemId == NoItem ? new GearBlankLayout()
            : new MyItemLayout();
        layout.init(elements, itemId, rect.X, rect.Y, rect.Width, rect.Height);
    }

    public void SetSize(float x, float y, float width, float height)
    {
        rect = new(x, y, width, height);
        layout?.setSize(x, y, width, height);
    }

    /// <summary>Shows what the item needs, or nothing.</summary>
    public override void SetVisible(bool visible)
    {
        if (visible) layout?.reset();
        else
            foreach (var element in elements) element?.SetVisible(false);
    }

    public override void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        foreach (var element in elements) element?.Draw();
        gui.EndGroup();
    }
}
