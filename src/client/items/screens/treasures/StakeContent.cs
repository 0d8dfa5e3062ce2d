/*
 * Builds and draws the list of ways to open the chest at hand. resetDisplay joins Treasure's finds
 * with Shop's offers, so both must be loaded before it runs. Init comes first, as it ties the rows
 * to the handler that hears their clicks.
 */
namespace Highmarch.Client;

/// <summary>The ways to open the chest at hand.</summary>
public sealed class StakeContent : UIObject
{
    public ScrollList scrollList = null!;
    public StakeItem itemTemplate = null!;

    public void Init(IEventHandler handler)
    {
        itemTemplate.Init();
        scrollList.Init(itemTemplate);
        scrollList.itemDelegate = handler;
    }

    /// <summary>The keys that the server and the shop both know, and the bare hand.</summary>
    public void resetDisplay()
    {
        var offers = Shop.Instance.dataProduct ?? [];
        // Rows follow the order of crestDescription, and a key that Shop doesn't offer gets none.
        var rows = (Treasure.Instance.crestDescription ?? []).SelectMany(find => offers.Where(offer => _Global.GetString(offer["ID"]) == find.Key)).ToList();
        // Only this row has a type, by which StakeItem knows the bare hand. It is added even when
        // no key is sold.
        rows.Add(new() { { "type", 1 }, { "ID", 0 } });
        scrollList.SetData(rows);
        scrollList.ResetPos();
        disableButtons(false);
    }

    public void disableButtons(bool disable) => scrollList.ForEachItem(row =>
    {
        (row as StakeItem)?.btnSelect?.SetDisabled(disable);
        return true;
    });

    public void Clear() => scrollList.Clear();

    public override void Update() => scrollList.Update();

    public override void Draw()
    {
        if (!visible) return;
        Engine.Gui.Current.BeginGroup(rect);
        scrollList.Draw();
        Engine.Gui.Current.EndGroup();
    }
}
