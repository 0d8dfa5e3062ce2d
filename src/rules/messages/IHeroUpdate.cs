/*
 * Lets one reader apply partial changes from the assign, unassign and boost messages to a hero.
 * Nearly each value is paired with a Specified flag, which must be checked first: where it is
 * false, the value means nothing and must not overwrite what is known.
 */
namespace Highmarch.Rules;

/// <summary>What has changed in a hero: what is not specified stays as it is.</summary>
public interface IHeroUpdate
{
    long userHeroId { get; }
    HeroStatus HeroStatus { get; }
    bool statusSpecified { get; }
    int heroId { get; }
    bool heroIdSpecified { get; }
    int level { get; }
    bool levelSpecified { get; }
    int renown { get; }
    bool renownSpecified { get; }
    int nextRenown { get; }
    bool nextRenownSpecified { get; }
    int attack { get; }
    bool attackSpecified { get; }
    int hp { get; }
    bool hpSpecified { get; }
    int load { get; }
    bool loadSpecified { get; }
    /// <summary>
    /// Skills and Fates have no flag of their own; each element carries flags for its actived and
    /// effectId.
    /// </summary>
    IEnumerable<IHeroSkillUpdate> Skills { get; }
    IEnumerable<IHeroSkillUpdate> Fates { get; }
    int might { get; }
    bool mightSpecified { get; }
    int maxExplore { get; }
    bool maxExploreSpecified { get; }
    int explored { get; }
    bool exploredSpecified { get; }
    int sleepTime { get; }
    bool sleepTimeSpecified { get; }
    int crit { get; }
    bool critSpecified { get; }
    int critDMG { get; }
    bool critDMGSpecified { get; }
    int isawake { get; }
    bool isawakeSpecified { get; }
    int destinyFlameCount { get; }
    bool destinyFlameCountSpecified { get; }
    int awakeRenown { get; }
    bool awakeRenownSpecified { get; }
}
