using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The player's bag. How many there are of each item stands in the player's state; beside it there is a row for each kind, in the
/// list of its category. Both change only through <see cref="priv_setItemCount"/>.
/// </summary>
public sealed partial class MyItems
{
    public static MyItems Instance => Stage.Current.One<MyItems>();

    private static HashObject Seed => GameMain.Instance.getSeed();
    private static HashObject? Table(int id) => Datas.Instance.itemlist()?[Key(id)];
    private static string Key(long id) => "i" + Text(id);

    /// <summary>A whole state came just now, and the lists were made anew.</summary>
    public bool IsShowItemChangeMsg { get; set; }

    public void init(HashObject seed)
    {
        InitItemList();
        priv_InitCoolDownItem();
        saveItemCoutDic();
    }

    public void UpdateAllItemList(HashObject seed)
    {
        InitItemList();
        priv_InitCoolDownItem();
        TellMenus();
    }

    /// <summary>Called each second: takes away what fades with time.</summary>
    public void Update() => priv_FlushTimerItems();

    private static void TellMenus() => MenuMgr.Instance?.sendNotification(Constant.Notice.UPDATE_ITEM, null);
}
