/*
 * Gives the separate hero messages common interfaces, so that code which takes in a hero need not
 * know which message brought him. Messages with a whole hero become IHeroRecord, those with
 * changes IHeroUpdate, and their nested skill classes follow suit. Most interface members are met
 * by the message's own fields of the same name; only status, skills and fates are passed on here.
 * PBMsgBoostHero differs most and answers several members explicitly, so those are seen only
 * through the interface.
 */
namespace Highmarch.Rules;

// Each hero message has classes of its own for the same things. Here they become the same to their readers.

public sealed partial class PBMsgAddHero : IHeroRecord
{
    /// <summary>
    /// Casts by number without a check, so the numbers of HeroStatus must stay equal to those of
    /// the messages.
    /// </summary>
    public HeroStatus HeroStatus => (HeroStatus)status;
    public IEnumerable<IHeroSkillRecord> Skills => skill;
    public IEnumerable<IHeroSkillRecord> Fates => fate;

    public sealed partial class PBMsgSkillActived : IHeroSkillRecord;
}

public sealed partial class PBMsgSyncPVEHero
{
    public sealed partial class PBMsgHero : IHeroRecord
    {
        public HeroStatus HeroStatus => (HeroStatus)status;
        public IEnumerable<IHeroSkillRecord> Skills => skill;
        public IEnumerable<IHeroSkillRecord> Fates => fate;
    }

    public sealed partial class PBMsgSkillActived : IHeroSkillRecord;
}

public sealed partial class PBMsgHeroHouseList
{
    public sealed partial class PBMsgHero : IHeroRecord
    {
        public HeroStatus HeroStatus => (HeroStatus)status;
        public IEnumerable<IHeroSkillRecord> Skills => skill;
        public IEnumerable<IHeroSkillRecord> Fates => fate;
        public int[] Relics => [gear1, gear2, gear3, gear4];

        /// <summary>The skins that the player has for him. A text that is no list names none.</summary>
        public IEnumerable<int> OwnedSkins
        {
            get
            {
                try
                {
                    // Only the values count, not their keys: values 5 and 7 give 5 and 7. The
                    // spread copies them at once, so parsing and conversion both run inside the
                    // try. Each read of the property parses the text again.
                    return string.IsNullOrEmpty(skins)
                        ? []
                        : [.. (JSONParse.ParseStatic(skins) ?? []).Select(skin => _Global.INT32(skin.Value))];
                }
                catch (JSONParseError)
                {
                    return [];
                }
            }
        }
    }

    public sealed partial class PBMsgSkillActived : IHeroSkillRecord;
}

public sealed partial class PBMsgAssignHero
{
    public sealed partial class PBMsgHero : IHeroUpdate
    {
        public HeroStatus HeroStatus => (HeroStatus)status;
        public IEnumerable<IHeroSkillUpdate> Skills => skill;
        public IEnumerable<IHeroSkillUpdate> Fates => fate;
    }

    public sealed partial class PBMsgSkillActived : IHeroSkillUpdate;
}

public sealed partial class PBMsgUnassignHero
{
    public sealed partial class PBMsgHero : IHeroUpdate
    {
        public HeroStatus HeroStatus => (HeroStatus)status;
        public IEnumerable<IHeroSkillUpdate> Skills => skill;
        public IEnumerable<IHeroSkillUpdate> Fates => fate;
    }

    public sealed partial class PBMsgSkillActived : IHeroSkillUpdate;
}

// Of the explorations it tells how many there may be, and then they begin anew.
public sealed partial class PBMsgBoostHero : IHeroUpdate
{
    public HeroStatus HeroStatus => (HeroStatus)status;
    public IEnumerable<IHeroSkillUpdate> Skills => skill;
    public IEnumerable<IHeroSkillUpdate> Fates => fate;
    /// <summary>
    /// Always true, so a reader takes renown from each boost as it stands.
    /// </summary>
    bool IHeroUpdate.renownSpecified => true;
    int IHeroUpdate.nextRenown => nextLevelRenown;
    bool IHeroUpdate.nextRenownSpecified => nextLevelRenownSpecified;
    int IHeroUpdate.maxExplore => maxExploreTime;
    bool IHeroUpdate.maxExploreSpecified => maxExploreTimeSpecified;
    int IHeroUpdate.explored => 0;
    /// <summary>
    /// Tied to the maximum: when maxExploreTime is sent, the count goes back to 0 with it; when it
    /// is not, both stay as they were.
    /// </summary>
    bool IHeroUpdate.exploredSpecified => maxExploreTimeSpecified;
    /// <summary>
    /// This 0 is only a filler that the false flag below tells readers to ignore; the same goes for
    /// sleepTime.
    /// </summary>
    int IHeroUpdate.heroId => 0;
    bool IHeroUpdate.heroIdSpecified => false;
    int IHeroUpdate.sleepTime => 0;
    bool IHeroUpdate.sleepTimeSpecified => false;

    public sealed partial class PBMsgSkillActived : IHeroSkillUpdate
    {
        /// <summary>
        /// A skill in a boost always states whether it is active, so false here switches it off
        /// instead of leaving it alone.
        /// </summary>
        public bool activedSpecified => true;
    }
}

public sealed partial class PBMsgInitHeroExplore
{
    public HeroStatus HeroStatus => (HeroStatus)status;
}
