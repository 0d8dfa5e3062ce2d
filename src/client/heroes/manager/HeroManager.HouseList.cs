namespace Highmarch.Client;

// The list of all heroes and of their places.
public sealed partial class HeroManager
{
    /// <summary>The next list tells elevations and levels of skills that the client may not know; otherwise its own count.</summary>
    private bool forgetsSkills;

    /// <summary>In the background: when the connection is lost nobody is told, and the next <see cref="Check"/> asks again.</summary>
    public void RequestHeroHouseList(long cityId)
    {
        m_SendInitRequestFlag = true;
        var orders = VeskNet.Orders;
        VeskNet.RequestForGPB("heroHouseList.php", new PBMsgReqHeroHouseList { cid = cityId }, data =>
        {
            if (orders == VeskNet.Orders || !m_ReceiveInitResponseFlag) OnHeroHouseListOK(data);
            if (orders != VeskNet.Orders) RequestHeroHouseList(cityId);        // it may not know what the player has done meanwhile
        }, errors =>
        {
            m_SendInitRequestFlag = false;
            if (Code(errors) != VeskNet.NET_ERROR) OnError(errors);
        }, true);
    }

    /// <summary>Takes the list into what is known already: nobody is forgotten, but all places are given anew.</summary>
    public void OnHeroHouseListOK(byte[]? data)
    {
        m_SendInitRequestFlag = false;      // a list that can't be read is none
        if (data == null) return;
        var list = _Global.DeserializePBMsgFromBytes<PBMsgHeroHouseList>(data);
        PassTime();
        foreach (var slots in m_HeroSlotLists) Open(slots, list);
        foreach (var from in list.hero)
        {
            if (!m_HeroList.TryGetValue(from.userHeroId, out var hero)) m_HeroList.Add(from.userHeroId, hero = new(from.userHeroId, from.elevate));
            if (forgetsSkills) hero.Elevate = from.elevate;
            TakeValues(hero, from);
            hero.SleepTotal = from.totalSleepTime;
            hero.Relic.Clear();
            hero.Relic.AddRange(from.Relics);
            hero.HeroSkinId = from.heroSkinId;
            hero.ListSkins(from.OwnedSkins);
            TakeOrAdd(hero.Skill, from.Skills, forgetsSkills);
            TakeOrAdd(hero.Fate, from.Fates, forgetsSkills);
            Place(hero, from);
        }
        (m_SendInitRequestFlag, m_ReceiveInitResponseFlag, forgetsSkills) = (true, true, false);
        listedFor = Today;
        Tell(Constant.Hero.HeroInfoListUpdated);
        UpdataAwakedHeroDestinyFlameBuffEffect();
    }

    private static void Open(List<HeroSlot> slots, PBMsgHeroHouseList list)
    {
        foreach (var slot in slots) slot.AssignedHero = null;
        for (var i = 0; i < list.heroHouseSlots; i++)
        {
            if (i == slots.Count) slots.Add(new(i));
            var open = i < list.opennedSlot;
            slots[i].Status = open ? HeroSlotStatus.Unassigned : HeroSlotStatus.Locked;
            if (!open) slots[i].ActiveLevel = list.unlockSlotDesc[i - list.opennedSlot];
        }
    }

    private static void TakeOrAdd(List<HeroSkill> skills, IEnumerable<IHeroSkillRecord> news, bool withLevels)
    {
        foreach (var from in news)
        {
            if (skills.Find(it => it.Type == from.id) is not { } skill) skills.Add(New(from));
            else
            {
                if (withLevels) skill.Level = from.lv;      // open screens hold the skill itself
                skill.Take(from);
            }
        }
    }
}
