using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's heroes, as the server has told them. Wrong news of them drop all of it, and the list is fetched anew.</summary>
public sealed partial class HeroManager
{
    private readonly Dictionary<long, HeroInfo> m_HeroList = [];
    private readonly List<List<HeroSlot>> m_HeroSlotLists = [.. Enumerable.Range(0, CityQueue.instance.MaxReleasedCityCnt).Select(_ => new List<HeroSlot>())];

    public static HeroManager Instance => Stage.Current.One<HeroManager>();
    public static void Free() => Stage.Current.Set<HeroManager>(null);

    /// <summary>The effect is a share, told in per cent.</summary>
    public static bool IsPercentEffect(long effectId) => HeroRules.IsPercentEffect(effectId);
    /// <summary>Heroes of a category share their levels.</summary>
    public static int GetHeroCategory(int heroType) => heroType / 100;
    public static int GetHeroCategory(HeroInfo heroInfo) => GetHeroCategory(heroInfo.Type);

    public void SubtractItem(int itemId, int count = 1) => MyItems.Instance.subtractItem(itemId, count);

    /// <summary>Tells the player that something about the heroes is wrong, and forgets them: the next who asks for them fetches them anew.</summary>
    public void Oops(string errorMessage)
    {
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroErrorMessage, errorMessage);
        Show(errorMessage);
        Free();
    }

    /// <summary>The server has refused a request. When it has not answered at all the heroes stay, but the order may have been carried out.</summary>
    public void OnError(string[] errors)
    {
        if (Code(errors) != VeskNet.NET_ERROR)
        {
            Oops(VeskNet.Why(errors));
            return;
        }
        Show(VeskNet.Why(errors));
        RequestHeroHouseList(GameMain.Instance.getCurCityId());
    }

    private static void Show(string error) => ErrorMgr.Instance.PushError("", error, true, Datas.getArString("Common.OK"), null);

    private static string Code(string[] errors) => errors.Length > 1 ? errors[1] : "";

    private void Oops(string message, object first, object? second = null) => Oops(string.Format(CultureInfo.InvariantCulture, message, first, second));
}
