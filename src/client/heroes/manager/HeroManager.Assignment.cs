/*
 * Sends a hero into a city's slot or out of it and applies the server's answers to the hero list
 * and the slots. The client counts slots from 0 and the server from 1, so slot 0 travels as 1 and
 * SlotOf takes the one off again, as it does for cities. Both answers change the slot first, then
 * the heroes they list, and tell the menus last. Heroes won in the campaign enter the hero list
 * here too.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Heroes move into the cities' hero houses and out of them.
public sealed partial class HeroManager
{
    /// <summary>Asks to move a hero into a city's slot, which counts from 0.</summary>
    public void RequestAssign(long heroId, long cityId, int slotIndex) =>
        VeskNet.RequestForGPB("assignHero.php", new PBMsgReqAssignHero { hid = heroId, cid = cityId, sid = slotIndex + 1 }, OnAssignHeroOK, OnError);

    public void RequestUnassign(long heroId, long cityId) =>
        VeskNet.RequestForGPB("unassignHero.php", new PBMsgReqUnassignHero { hid = heroId, cid = cityId }, OnUnassignHeroOK, OnError);

    /// <summary>
    /// Hero and slot are both looked up before the slot is written, so an unknown hero or place
    /// throws with nothing changed.
    /// </summary>
    public void OnAssignHeroOK(byte[]? data)
    {
        var reply = _Global.DeserializePBMsgFromBytes<PBMsgAssignHero>(data!);
        var (hero, slot) = (m_HeroList[reply.hid], SlotOf(reply.cityIndex, reply.sid));
        (slot.Status, slot.AssignedHero) = (HeroSlotStatus.Assigned, hero);
        PassTime();
        // A hero the client does not know is logged and passed over, and the rest are still
        // updated. A given sleep time becomes SleepTotal as well as SleepTime here, while
        // unassigning sets SleepTime alone.
        foreach (var news in reply.hero)
            if (Updated("AssignHero", news, true) is { } changed && news.sleepTimeSpecified) changed.SleepTotal = changed.SleepTime = news.sleepTime;
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroAssigned, hero);
    }

    public void OnUnassignHeroOK(byte[]? data)
    {
        var reply = _Global.DeserializePBMsgFromBytes<PBMsgUnassignHero>(data!);
        var slot = SlotOf(reply.cityIndex, reply.sid);
        if (slot.AssignedHero is not { } gone || slot.Status != HeroSlotStatus.Assigned && gone.Id != reply.hid)
        {
            Oops("UnassignHero: Assigned hero status error.");
            return;
        }
        (slot.Status, slot.AssignedHero) = (HeroSlotStatus.Unassigned, null);
        PassTime();
        foreach (var news in reply.hero)
            if (Updated("UnassignHero", news, false) is { } changed && news.sleepTimeSpecified) changed.SleepTime = news.sleepTime;
        // The slot is empty by now, so the menus get the hero that was kept in a local.
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroUnassigned, gone);
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroStatusUpdated, null);
    }

    /// <summary>Heroes whom the campaign has won for the player. The house counts them until he has looked.</summary>
    public void AddPVEHero(byte[]? data)
    {
        if (data == null) Oops("AddPVEHero: data is null.");
        else OnSyncPVEHeroOK(data);
    }

    public void OnSyncPVEHeroOK(byte[] data)
    {
        // A hero who is already listed ends the reading: those before him stay added and counted,
        // and no notification follows.
        foreach (var from in _Global.DeserializePBMsgFromBytes<PBMsgSyncPVEHero>(data).hero)
        {
            if (m_HeroList.ContainsKey(from.userHeroId))
            {
                Oops("OnSyncPVEHeroOK: Duplicate hero by id '{0}'.", from.userHeroId);
                return;
            }
            AddHero(from);
            // Kept in the settings and raised once for each hero: with 2 stored, three new heroes
            // make 5.
            var settings = Stage.Current.Services.Settings;
            settings.Set(Constant.Hero.HeroCollectCount, settings.Get(Constant.Hero.HeroCollectCount, 0) + 1);
        }
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroInfoListUpdated, null);
    }

    /// <summary>A place as the server counts, from 1. One that the client does not have fails.</summary>
    private HeroSlot SlotOf(int city, int slot) => m_HeroSlotLists[city - 1][slot - 1];

    private HeroInfo? Updated(string reader, IHeroUpdate news, bool fatesMustBeThere)
    {
        if (GetHeroInfo(news.userHeroId) is not { } hero)
        {
            // The doubled braces leave a plain {0} in the interpolated text, which Oops fills with
            // the id.
            Oops($"{reader}: Can not found hero by id '{{0}}'.", news.userHeroId);
            return null;
        }
        TakeUpdate(hero, news, reader, fatesMustBeThere);
        return hero;
    }
}
