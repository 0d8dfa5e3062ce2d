/*
 * Lets one reader handle a whole hero from several messages. It has no Specified flags, unlike
 * IHeroUpdate, so a value that was left out looks the same as one that was sent with its default.
 */
namespace Highmarch.Rules;

/// <summary>A hero as the server tells him, in whatever message.</summary>
public interface IHeroRecord
{
    long userHeroId { get; }
    HeroStatus HeroStatus { get; }
    int heroId { get; }
    int level { get; }
    int renown { get; }
    int nextRenown { get; }
    int attack { get; }
    int hp { get; }
    int load { get; }
    IEnumerable<IHeroSkillRecord> Skills { get; }
    IEnumerable<IHeroSkillRecord> Fates { get; }
    int might { get; }
    int maxExplore { get; }
    int explored { get; }
    int sleepTime { get; }
    int cityIndex { get; }
    int slot { get; }
    int elevate { get; }
    int crit { get; }
    int critDMG { get; }
    int isawake { get; }
    int destinyFlameCount { get; }
    int awakeRenown { get; }
}
