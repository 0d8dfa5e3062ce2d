using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Pages that the player has opened once bear no mark any more. Each ruler has his own marks.</summary>
internal static class SeenPages
{
    public const string Skills = Constant.KEEP_BOOK.ALLIANCE_BUFF_MENU_OPEN, Shop = Constant.KEEP_BOOK.ALLIANCE_SHOP_MENU_OPEN;

    public static string Key(string page) => page + _Global.GetString(Datas.Instance.tvuid()) + _Global.GetString(Datas.Instance.worldid());

    public static void Mark(string page) => Stage.Current.Services.Settings.Set(Key(page), 1);
}
