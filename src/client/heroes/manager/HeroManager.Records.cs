/*
 * Turns hero messages into HeroInfo objects and keeps those up to date. A whole record goes
 * through AddHero, which builds the hero, copies plain values with TakeValues, fills skills and
 * fates, then stores and places him. A partial one goes through TakeUpdate, which changes an
 * existing hero and takes only the values marked as present.
 */
namespace Highmarch.Client;

// How the heroes of the server's messages become the client's.
public sealed partial class HeroManager
{
    /// <summary>All that a whole record tells but skills, skins and places.</summary>
    private static void TakeValues(HeroInfo hero, IHeroRecord from)
    {
        // Nothing is checked for presence here, so a zero in the record overwrites the old value.
        hero.Status = from.HeroStatus;
        hero.Type = from.heroId;
        hero.Level = from.level;
        (hero.CurTotalRenown, hero.NextTotalRenown) = (from.renown, from.nextRenown);
        (hero.Attack, hero.Health, hero.Load, hero.Might) = (from.attack, from.hp, from.load, from.might);
        (hero.Crit, hero.CritDmg) = (from.crit, from.critDMG);
        (hero.isAwake, hero.DestinyFlameCount, hero.CurrentTotalAwakeRenown) = (from.isawake == 1, from.destinyFlameCount, from.awakeRenown);
        (hero.Explored, hero.MaxExplore, hero.SleepTime) = (from.explored, from.maxExplore, from.sleepTime);
    }

    /// <summary>A hero whom the player has just won.</summary>
    private void AddHero(IHeroRecord from)
    {
        var hero = new HeroInfo(from.userHeroId, from.elevate);
        TakeValues(hero, from);
        hero.Skill.AddRange(from.Skills.Select(New));
        hero.Fate.AddRange(from.Fates.Select(New));
        // Assigning by key replaces a hero with the same id, where Add would throw.
        m_HeroList[hero.Id] = hero;
        hero.ListSkins([]);     // their skills ask for the hero
        Place(hero, from);
    }

    private static HeroSkill New(IHeroSkillRecord from)
    {
        var skill = new HeroSkill(from.id, from.lv);
        skill.Take(from);
        return skill;
    }

    /// <summary>Puts him where he lives, if the client knows the place.</summary>
    private void Place(HeroInfo hero, IHeroRecord from)
    {
        // Messages count cities and places from 1, the lists from 0: city 2, place 1 is looked up
        // as 1 and 0. A 0 becomes -1, which finds no slot, and the hero is left without a place.
        if (GetHeroSlot(from.cityIndex - 1, from.slot - 1) is { } slot) (slot.Status, slot.AssignedHero) = (HeroSlotStatus.Assigned, hero);
    }

    /// <summary>Takes what has changed. Skills and fates that the hero lacks are told; they never come this way.</summary>
    private void TakeUpdate(HeroInfo hero, IHeroUpdate from, string reader, bool fatesMustBeThere)
    {
        // Each flag tells whether the field was sent; without the test, an absent level would be
        // read as its default and wipe the known one.
        if (from.statusSpecified) hero.Status = from.HeroStatus;
        if (from.heroIdSpecified) hero.Type = from.heroId;
        if (from.levelSpecified) hero.Level = from.level;
        if (from.renownSpecified) hero.CurTotalRenown = from.renown;
        if (from.nextRenownSpecified) hero.NextTotalRenown = from.nextRenown;
        if (from.attackSpecified) hero.Attack = from.attack;
        if (from.hpSpecified) hero.Health = from.hp;
        if (from.loadSpecified) hero.Load = from.load;
        if (from.critSpecified) hero.Crit = from.crit;
        if (from.critDMGSpecified) hero.CritDmg = from.critDMG;
        if (from.isawakeSpecified) hero.isAwake = from.isawake == 1;
        if (from.destinyFlameCountSpecified) hero.DestinyFlameCount = from.destinyFlameCount;
        if (from.awakeRenownSpecified) hero.CurrentTotalAwakeRenown = from.awakeRenown;
        if (from.mightSpecified) hero.Might = from.might;
        // The doubled braces survive the interpolation as {0}, which Oops fills with the id later.
        TakeSkills(hero.Skill, from.Skills, $"{reader}: Can not found hero skill by id '{{0}}'.");
        // With null as the message, fates that the hero lacks are passed over silently.
        TakeSkills(hero.Fate, from.Fates, fatesMustBeThere ? $"{reader}: Can not found hero fate by id '{{0}}'." : null);
        if (from.exploredSpecified) hero.Explored = from.explored;
        if (from.maxExploreSpecified) hero.MaxExplore = from.maxExplore;
    }

    /// <summary>
    /// Matches the message's id against Type, which New set from the same id. A missing skill does
    /// not end the loop, so the entries after it are still applied to this hero object.
    /// </summary>
    private void TakeSkills(List<HeroSkill> skills, IEnumerable<IHeroSkillUpdate> news, string? missing)
    {
        foreach (var from in news)
            if (skills.Find(it => it.Type == from.id) is { } skill) skill.Take(from, from.activedSpecified, from.effectIdSpecified);
            else if (missing != null) Oops(missing, from.id);
    }
}
