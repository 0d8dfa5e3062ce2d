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

    /// <summary>Their list has come.</summary>
    public bool Ready { get; private set; }

    /// <summary>The effect is a share, told in per cent.</summary>
    public static bool IsPercentEffect(long effectId) => HeroRules.IsPercentEffect(effectId);

    public HeroInfo? GetHeroInfo(long heroId) => m_HeroList.GetValueOrDefault(heroId);
    public HeroInfo? GetHeroInfoByType(int type) => m_HeroList.Values.FirstOrDefault(hero => hero.Type == type);

    public HeroSkill? GetHeroSkill(long heroId, int skillType) => GetHeroInfo(heroId)?.Skill.Find(skill => skill.Type == skillType);
    public HeroSkill? GetHeroFate(long heroId, int fateType) => GetHeroInfo(heroId)?.Fate.Find(fate => fate.Type == fateType);

    /// <summary>The places of the city with that number, from 0.</summary>
    public List<HeroSlot>? GetHeroSlotList(int cityIndex) => m_HeroSlotLists.ElementAtOrDefault(cityIndex);
    public HeroSlot? GetHeroSlot(int cityIndex, int slotIndex) => GetHeroSlotList(cityIndex)?.ElementAtOrDefault(slotIndex);

    /// <summary>The number of the city where he lives, -1 when he lives in none.</summary>
    public int GetHeroCityIndex(long heroId) =>
        GetHeroInfo(heroId) is { Status: HeroStatus.Assigned or HeroStatus.Marching or HeroStatus.Sleeping } hero
            ? m_HeroSlotLists.FindIndex(slots => slots.Exists(slot => slot.AssignedHero == hero)) : -1;

    public void SetHeroMarchStatus(long heroId)
    {
        if (GetHeroInfo(heroId) is { } hero)
        {
            hero.Status = HeroStatus.Marching;
            MenuMgr.Instance?.SendNotification(Constant.Hero.HeroStatusUpdated, null);
        }
        else Oops("SetHeroMarchStatus: Can not found hero by id '{0}'.", heroId);
    }

    public void SubtractItem(int itemId, int count = 1) => MyItems.Instance.subtractItem(itemId, count);

    /// <summary>Tells the player that something about the heroes is wrong, and forgets them: the next who asks for them fetches them anew.</summary>
    public void Oops(string errorMessage)
    {
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroErrorMessage, errorMessage);
        ErrorMgr.Instance.PushError("", errorMessage, true, Datas.getArString("Common.OK"), null);
        Free();
    }

    /// <summary>The server has refused a request.</summary>
    public void OnError(string[] errors) => Oops(Datas.getArString("Error.err_" + Code(errors)));

    private static string Code(string[] errors) => errors.Length > 1 ? errors[1] : "";

    private void Oops(string message, object first, object? second = null) => Oops(string.Format(CultureInfo.InvariantCulture, message, first, second));
}
