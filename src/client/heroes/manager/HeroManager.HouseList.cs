namespace Highmarch.Client;

// The list of all heroes and of their places.
public sealed partial class HeroManager
{
    public void RequestHeroHouseList(long cityId) =>
        VeskNet.RequestForGPB("heroHouseList.php", new PBMsgReqHeroHouseList { cid = cityId }, OnHeroHouseListOK, OnError, true);

    /// <summary>Takes the list into what is known already: nobody is forgotten.</summary>
    public void OnHeroHouseListOK(byte[]? data)
    {
        if (data == null) return;
        var list = _Global.DeserializePBMsgFromBytes<PBMsgHeroHouseList>(data);
        foreach (var slots in m_HeroSlotLists) Open(slots, list);
        foreach (var from in list.hero)
        {
            if (!m_HeroList.TryGetValue(from.userHeroId, out var hero)) m_HeroList.Add(from.userHeroId, hero = new(from.userHeroId, from.elevate));
            TakeValues(hero, from);
            hero.SleepTotal = from.totalSleepTime;
            hero.Relic.Clear();
            hero.Relic.AddRange(from.Relics);
            hero.HeroSkinId = from.heroSkinId;
            hero.ListSkins(from.OwnedSkins);
            TakeOrAdd(hero.Skill, from.Skills);
            TakeOrAdd(hero.Fate, from.Fates);
            Move(hero, from);
        }
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroInfoListUpdated, null);
        Ready = true;
        UpdataAwakedHeroDestinyFlameBuffEffect();
    }

    private static void Open(List<HeroSlot> slots, PBMsgHeroHouseList list)
    {
        for (var i = 0; i < list.heroHouseSlots; i++)
        {
            if (i == slots.Count) slots.Add(new(i));
            var open = i < list.opennedSlot;
            slots[i].Status = open ? HeroSlotStatus.Unassigned : HeroSlotStatus.Locked;
            if (!open) slots[i].ActiveLevel = list.unlockSlotDesc[i - list.opennedSlot];
        }
    }

    /// <summary>He lives in one place: whoever has moved him meanwhile, the client must not find him in the old one.</summary>
    private void Move(HeroInfo hero, IHeroRecord from)
    {
        if (GetHeroSlot(from.cityIndex - 1, from.slot - 1) == null) return;
        foreach (var slot in m_HeroSlotLists.SelectMany(slots => slots))
            if (slot.AssignedHero == hero) slot.AssignedHero = null;
        Place(hero, from);
    }

    private static void TakeOrAdd(List<HeroSkill> skills, IEnumerable<IHeroSkillRecord> news)
    {
        foreach (var from in news)
            if (skills.Find(it => it.Type == from.id) is { } skill) skill.Take(from);
            else skills.Add(New(from));
    }
}
