/*
 * Shows a knight's card beside a table of what his gear adds. OnPush finds the knight, lets
 * GearReport calculate and format the sums of his pieces, and fills table and card. The menu also
 * registers as a touchable in Init and must take itself out again in OnPopOver.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One of the player's knights, and what his gear adds to each kind of troops.</summary>
public sealed class KnightInformationPopMenu : PopMenu, ITouchable
{
    public GearTroopTable table = null!;
    public KnightPhoto photo = null!;

    private Action<ITouchable>? mActivated;

    public override void Init()
    {
        base.Init();
        table.Init();
        photo.Init();
        ShowHeads(table);
        GestureManager.Instance.RegistTouchable(this);
    }

    /// <summary>
    /// OtherKnightInfomationPopMenu uses this too, so a change to the headings shows in both menus.
    /// </summary>
    internal static void ShowHeads(GearTroopTable table)
    {
        foreach (var (head, name) in ((Label, string)[])
            [(table.attack, "Gear.EquipmentAttributeAttack"), (table.life, "Gear.EquipmentAttributeLife"), (table.speed, "Gear.EquipmentAttributeSpeed"),
            (table.load, "Gear.EquipmentAttributeLoad"), (table.deattack, "Gear.EquipmentAttributeDeAttack"), (table.delife, "Gear.EquipmentAttributeDeLife")])
            head.txt = Datas.getArString(name);
    }

    /// <summary>A knight's id; without one it is the knight of the gear screens.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A parameter that is not a string counts as an empty one. If no knight is found by id and
        // there is no current one either, table and card stay unfilled.
        if ((GearManager.Instance.GetKnight(_Global.INT32(param as string ?? "")) ?? GearData.Instance.CurrentKnight) is not { } knight) return;
        table.Datas = GearReport.Instance.Format(GearReport.Instance.Calculate(knight.Arms));
        photo.ShowMine(knight);
    }

    public override void Update()
    {
        base.Update();
        table.Update();
    }

    public override void DrawItem()
    {
        table.Draw();
        photo.Draw();
        // The callback runs on each draw of the menu, not on a touch.
        mActivated?.Invoke(this);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        GestureManager.Instance.RemoveTouchable(this);
        table.DestroyResource();
    }

    /// <summary>
    /// Claims a fixed area of 640 by 960, whatever the menu's own rectangle is.
    /// </summary>
    public RectF GetAbsoluteRect() => new(0, 0, 640, 960);
    public int GetZOrder() => 1000;
    public string GetName() => "";
    public bool IsVisible() => visible;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
}
