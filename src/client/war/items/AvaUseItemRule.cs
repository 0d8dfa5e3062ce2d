namespace Highmarch.Client;

/// <summary>How things of the war are used.</summary>
public abstract class AvaUseItemRule
{
    /// <summary>The types of items to which the rule applies.</summary>
    public abstract int[] GetIdoneousItemTypes();
    /// <summary>Whether screens have a button to use the item.</summary>
    public abstract bool ShowUse(AvaItem item);
    /// <summary>Whether the item can be used now. That the player has one is asked elsewhere.</summary>
    public abstract bool CanUse(AvaItem item);
    /// <param name="args">Where to, for what moves the outpost.</param>
    public abstract void Use(AvaItem item, params object[] args);

    protected static bool IsCombat => GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Combat;

    protected void Used(int itemId)
    {
        Game.Event?.Fire(this, new AvaUseItemEventArgs(itemId));
        MenuMgr.Instance?.PushMessage(Datas.getArString("ToastMsg.UseItem"));
    }
}
