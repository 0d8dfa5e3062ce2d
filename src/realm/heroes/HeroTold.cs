/*
 * Turns a Hero into the replies that clients read, without changing him. Each kind of message has
 * its own nested classes for heroes, states and skills, so the same values are filled in for each.
 * Where two classes are alike on the wire, one is written to bytes and read back as the other:
 * Joined does so with the result of New, and Skills with every skill. States are cast by number
 * from the hero's own status. Times are reckoned against the now that the caller hands in.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Heroes in the messages that clients read.</summary>
internal static class HeroTold
{
    /// <summary>
    /// The fullest picture of a hero, for the list of the hero house: beside his strength it holds
    /// sleep, explorations, relics, awakening and dresses.
    /// </summary>
    public static PBMsgHeroHouseList.PBMsgHero Whole(Hero hero, long now)
    {
        // Taken once, so that attack, health and load come from one and the same reading.
        var strength = hero.Strength;
        var told = new PBMsgHeroHouseList.PBMsgHero
        {
            userHeroId = hero.Id, status = (PBMsgHeroHouseList.PBMsgHeroStatus)hero.Status(now),
            heroId = hero.Type, level = hero.Level, renown = hero.Renown, nextRenown = hero.NextRenown,
            attack = strength.Attack, hp = strength.Health, load = strength.Load, might = hero.Might,
            maxExplore = hero.Explorations(now), explored = hero.Explored(now),
            sleepTime = (int)hero.SleepLeft(now), totalSleepTime = hero.SleepTotal,
            cityIndex = hero.CityOrder, slot = hero.Place, elevate = hero.Elevate,
            gear1 = hero.RelicAt(1), gear2 = hero.RelicAt(2), gear3 = hero.RelicAt(3), gear4 = hero.RelicAt(4),
            crit = hero.Crit, critDMG = hero.CritDamage,
            isawake = hero.IsAwake ? 1 : 0, destinyFlameCount = hero.Flame.Lit, awakeRenown = hero.AwakeRenown,
            heroSkinId = hero.Skin, skins = hero.Skins.HasChildren ? ReplyText.Of(hero.Skins) : "",
        };
        told.skill.AddRange(Skills<PBMsgHeroHouseList.PBMsgSkillActived>(hero.Skills));
        told.fate.AddRange(Skills<PBMsgHeroHouseList.PBMsgSkillActived>(hero.Fates));
        return told;
    }

    /// <summary>A hero whom the ruler has just got.</summary>
    public static PBMsgAddHero New(Hero hero, long now)
    {
        var strength = hero.Strength;
        var told = new PBMsgAddHero
        {
            userHeroId = hero.Id, status = (PBMsgAddHero.PBMsgHeroStatus)hero.Status(now),
            heroId = hero.Type, level = hero.Level, renown = hero.Renown, nextRenown = hero.NextRenown,
            attack = strength.Attack, hp = strength.Health, load = strength.Load, might = hero.Might,
            maxExplore = hero.Explorations(now), explored = hero.Explored(now), sleepTime = 0,
            cityIndex = hero.CityOrder, slot = hero.Place, elevate = hero.Elevate, crit = hero.Crit, critDMG = hero.CritDamage,
            isawake = 0, destinyFlameCount = 0, awakeRenown = 0,
        };
        told.skill.AddRange(Skills<PBMsgAddHero.PBMsgSkillActived>(hero.Skills));
        told.fate.AddRange(Skills<PBMsgAddHero.PBMsgSkillActived>(hero.Fates));
        return told;
    }

    /// <summary>A hero who joins after a battle of the campaign.</summary>
    public static PBMsgSyncPVEHero Joined(Hero hero, long now)
    {
        var told = new PBMsgSyncPVEHero();
        // The hero of this message is read from the bytes of New's reply, which holds only while
        // both classes keep the same field numbers and types. A field added to one must be added
        // to the other alike.
        told.hero.Add(PBMessage.FromBytes<PBMsgSyncPVEHero.PBMsgHero>(New(hero, now).ToBytes()));
        return told;
    }

    /// <summary>A hero who has moved: where he is now, and what that makes of him.</summary>
    public static PBMsgAssignHero.PBMsgHero Moved(Hero hero, long now)
    {
        var strength = hero.Strength;
        var told = new PBMsgAssignHero.PBMsgHero
        {
            userHeroId = hero.Id, status = (PBMsgAssignHero.PBMsgHeroStatus)hero.Status(now),
            attack = strength.Attack, hp = strength.Health, load = strength.Load, might = hero.Might,
        };
        told.skill.AddRange(Skills<PBMsgAssignHero.PBMsgSkillActived>(hero.Skills));
        told.fate.AddRange(Skills<PBMsgAssignHero.PBMsgSkillActived>(hero.Fates));
        return told;
    }

    /// <summary>What gifts have made of him. Of explorations nothing is told: they would begin anew.</summary>
    public static PBMsgBoostHero Grown(Hero hero, long now, int item, bool isWon)
    {
        var strength = hero.Strength;
        var told = new PBMsgBoostHero
        {
            userHeroId = hero.Id, status = (PBMsgBoostHero.PBMsgHeroStatus)hero.Status(now),
            level = hero.Level, renown = hero.Renown, nextLevelRenown = hero.NextRenown,
            attack = strength.Attack, hp = strength.Health, load = strength.Load, might = hero.Might, popGetHero = isWon, itemId = item,
        };
        told.skill.AddRange(Skills<PBMsgBoostHero.PBMsgSkillActived>(hero.Skills));
        told.fate.AddRange(Skills<PBMsgBoostHero.PBMsgSkillActived>(hero.Fates));
        return told;
    }

    /// <summary>His numbers in the answers that are trees.</summary>
    public static HashObject Basics(Hero hero)
    {
        var strength = hero.Strength;
        return Tree.Of(
            ("1", strength.Attack), ("2", strength.Health), ("3", strength.Load), ("4", hero.Crit),
            ("5", hero.CritDamage), ("6", hero.Might), ("7", hero.IsAwake ? 1 : 0), ("8", hero.Flame.Lit),
            ("9", hero.Level));
    }

    /// <summary>The classes for skills are alike in all messages.</summary>
    private static IEnumerable<T> Skills<T>(IEnumerable<Hero.Skill> skills) where T : PBMessage, new()
    {
        // Runs while the caller's AddRange reads it, so the hero's skills are read at that moment.
        // Each is filled in once as the skill class of the house list and then read back from its
        // bytes as T, which needs equal field numbers in both.
        foreach (var skill in skills)
        {
            var told = new PBMsgHeroHouseList.PBMsgSkillActived { id = skill.Id, actived = skill.IsActive, lv = skill.Level, effectId = skill.Row.EFFECT };
            // The value travels as text; the invariant culture keeps a point in fractions whatever
            // the server's language.
            told.effect.Add(skill.Value.ToString(CultureInfo.InvariantCulture));
            yield return PBMessage.FromBytes<T>(told.ToBytes());
        }
    }
}
