/*
 * Sends the requests that boost, add and elevate heroes and raise their skills, and applies the
 * answers. What an answer is not asked for, such as the item used, the number of items or the menu
 * to tell, is kept in fields between request and answer. Those fields hold one value each, so a
 * second request of the same kind overwrites the first. Items leave the bag only when the server
 * has agreed.
 */
namespace Highmarch.Client;

// Heroes are won, earn renown, learn and are elevated.
public sealed partial class HeroManager
{
    private int m_LastUsedItem, m_lastCountOfUsedBoostItems;
    private string m_ElevateFromMenu = "";

    public void RequestBoost(long heroId, int itemType, int times)
    {
        SetLastCountOfUsedBoostItems(times);
        VeskNet.RequestForGPB("boostHero.php", new PBMsgReqBoostHero { hid = heroId, iid = itemType, utimes = times }, OnBoostHeroOK, OnError);
    }

    /// <summary>
    /// A negative number counts as 0, so that settling a boost can't add items to the bag.
    /// </summary>
    public void SetLastCountOfUsedBoostItems(int count) => m_lastCountOfUsedBoostItems = Math.Max(count, 0);

    public void RequestAddHero(int itemId)
    {
        m_LastUsedItem = itemId;
        VeskNet.RequestForGPB("addHero.php", new PBMsgReqAddHero { iid = itemId }, OnAddHeroOK, OnAddHeroError);
    }

    /// <summary>The menus hear the given name when it is done.</summary>
    public void RequestHeroElevate(long heroId, string fromMenu)
    {
        m_ElevateFromMenu = fromMenu;
        VeskNet.RequestForGPB("heroElevate.php", new PBMsgReqElevateHero { hid = heroId }, OnHeroElevateOK);
    }

    /// <summary>Asks to raise a skill; nothing is asked when the player does not have its hero.</summary>
    public void RequestHeroSkillLevelUp(int skillId)
    {
        // The digits above the last two of a skill's id are the type of its hero: 1203 / 100 gives
        // type 12.
        if (GetHeroInfoByType(skillId / 100) is not { } hero) return;
        VeskNet.RequestForGPB("heroSkillLevelUp.php", new PBMsgReqHeroSkillLevelUp { hid = hero.Id, sid = skillId }, OnHeroSkillLevelUpOk);
    }

    public void OnBoostHeroOK(byte[]? data)
    {
        var reply = _Global.DeserializePBMsgFromBytes<PBMsgBoostHero>(data!);
        if (GetHeroInfo(reply.userHeroId) is not { } hero)
        {
            Oops("BoostHero: Can not found hero by id '{0}'.", reply.userHeroId);
            return;
        }
        // Reached only when the hero is known; otherwise the bag and the remembered number stay as
        // they are.
        SubtractItem(reply.itemId, m_lastCountOfUsedBoostItems);
        m_lastCountOfUsedBoostItems = 0;
        TakeUpdate(hero, reply, "BoostHero", false);
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroBoosted, null);
        // Only an answer with this flag announces an unlocked hero and fetches the list again.
        if (!reply.popGetHero) return;
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroUnlock, hero);
        RequestHeroHouseList(GameMain.Instance.getCurCityId());     // the next one may wait to be befriended
    }

    /// <summary>
    /// A hero who is already listed is logged, and then neither the list nor the bag changes.
    /// </summary>
    public void OnAddHeroOK(byte[]? data)
    {
        var hero = _Global.DeserializePBMsgFromBytes<PBMsgAddHero>(data!);
        if (m_HeroList.ContainsKey(hero.userHeroId))
        {
            Oops("OnAddHeroOK: Duplicate hero by id '{0}'.", hero.userHeroId);
            return;
        }
        AddHero(hero);
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroInfoListUpdated, null);
        // The item's name is looked up by its number: item 31 has the key "itemName.i31".
        MenuMgr.Instance?.PushMessage(Datas.GetFormattedString("ToastMsg.UseItem", Datas.getArString("itemName.i" + Text(m_LastUsedItem))));
        SubtractItem(m_LastUsedItem);
    }

    public void OnAddHeroError(string[] errors)
    {
        // These two refusals only show a short message with the text for their code; other errors
        // go the common way.
        if (VeskNet.RefusalOf(Code(errors)) is Constant.ErrorCode.HeroIsKnown or Constant.ErrorCode.NoRoomForHero)
            MenuMgr.Instance?.PushMessage(Datas.getArString("Error.err_" + Code(errors)));
        else OnError(errors);
    }

    /// <summary>A hero whom the client does not know fails before anything is changed.</summary>
    public void OnHeroElevateOK(byte[]? data)
    {
        var reply = _Global.DeserializePBMsgFromBytes<PBMsgHeroElevateResult>(data!);
        var hero = m_HeroList[reply.heroId];
        // Both calls run while the hero still has his old elevation. Level, renown and the items
        // to subtract are worked out after the new one is set, so the order matters.
        AddHeroElevateNewSkill(hero);
        AddHeroElevateNewFate(hero);
        hero.Elevate = reply.heroElevate;
        hero.CalculateLevelAndRenown();
        hero.SubtractItemForElevate(hero.Elevate);
        Celebrate(m_ElevateFromMenu);
    }

    /// <inheritdoc cref="OnHeroElevateOK"/>
    public void OnHeroSkillLevelUpOk(byte[]? data)
    {
        var reply = _Global.DeserializePBMsgFromBytes<PBMsgHeroSkillLevelUpResult>(data!);
        // The id may belong to a skill or a fate, and skills are searched first. If neither has
        // it, this throws before items or levels change.
        var skill = GetHeroSkill(reply.heroId, reply.skillId) ?? GetHeroFate(reply.heroId, reply.skillId)
            ?? throw new KeyNotFoundException($"Hero {reply.heroId} has no skill {reply.skillId}.");
        // The items are subtracted while the skill still has its old level; the effect values and
        // the hero's attributes are refreshed after the new level is set.
        skill.SubtractItemForLevelUp();
        skill.Level = reply.skillLevel;
        skill.RefreshEffectParam();
        RefreshHeroAtbBySkill(skill);
        Celebrate(Constant.Hero.SkillLevelUpOK);
    }

    /// <summary>
    /// Shared by elevation, skills and awakening. The notification carries no hero, so listeners
    /// have to read the new state themselves, and callers finish their changes first.
    /// </summary>
    private static void Celebrate(string news)
    {
        SoundMgr.Instance.PlayEffect("wyx_hero_proplight", TextureType.AUDIO_HERO);
        MenuMgr.Instance?.SendNotification(news, null);
    }
}
