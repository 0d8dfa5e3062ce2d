/*
 * Shows the incoming marches as a scroll list, with a counter and a text for when there are none.
 * Init prepares the widgets, and RefreshData takes a snapshot from GameMain.Ava.March, so a march
 * that appears later is listed only after the next RefreshData. The owner has to pass on Update,
 * Draw and OnPopOver.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All attacks that are seen, the nearest first.</summary>
public sealed class AvaIncomingAttackList : UIObject
{
    private const string AttackCounterKey = "WatchTower.IncomingAttacks";

    public Label attackCounter = null!, emptyText = null!;
    public ScrollList scroll = null!;
    public AvaIncomingAttackItem itemTemplate = null!;

    public override void Init()
    {
        base.Init();
        attackCounter.setBackground("square_black2", TextureType.DECORATION);
        emptyText.txt = Datas.getArString("AVA.chrome_attackme_None");
        emptyText.SetVisible(false);
        scroll.Clear();
        scroll.ClearData2();
        scroll.Init(itemTemplate);
        Count(0);
    }

    private void Count(int attacks) => attackCounter.txt = $"{Datas.getArString(AttackCounterKey)}: {_Global.GetString(attacks)}";

    public void RefreshData()
    {
        // A march without a specified arrival counts as 0 and so precedes those with a positive
        // one: 500, none, 300 become none, 300, 500.
        var attacks = GameMain.Ava.March.IncomingAttackList.OrderBy(march => march.destinationEtaSpecified ? march.destinationEta : 0).ToList();
        scroll.SetData(attacks);
        scroll.ResetPos();
        Count(attacks.Count);
        emptyText.SetVisible(attacks.Count == 0);
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        attackCounter.Draw();
        scroll.Draw();
        emptyText.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll.Clear();
        scroll.ClearData2();
    }
}
