/*
 * Lets readers handle several hero messages through shared interfaces. Messages that add, sync or
 * list heroes pass as IHeroRecord, those that assign or unassign as IHeroUpdate, and their nested
 * skill classes carry the matching skill interface. The properties store nothing: each read goes
 * back to the message's own fields.
 */
namespace Highmarch.Client;

// Each hero message has classes of its own for the same things. Here they become the same to their readers.

public sealed partial class PBMsgAddHero : IHeroRecord
{
    public HeroStatus HeroStatus => (HeroStatus)status;
    /// <summary>
    /// This compiles only because the nested skill class implements IHeroSkillRecord: IEnumerable
    /// is covariant, so a sequence of that class passes as one of the interface.
    /// </summary>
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
        /// <summary>
        /// Each read builds a new array, so writing to it leaves the message alone; gear1 stands at
        /// index 0, gear4 at index 3.
        /// </summary>
        public int[] Relics => [gear1, gear2, gear3, gear4];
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

public sealed partial class PBMsgBoostHero
{
    public HeroStatus HeroStatus => (HeroStatus)status;

    public sealed partial class PBMsgSkillActived : IHeroSkillUpdate
    {
        /// <summary>
        /// Fixed at true, so whoever checks it takes actived as told, even when it holds its
        /// default.
        /// </summary>
        public bool activedSpecified => true;
    }
}

public sealed partial class PBMsgInitHeroExplore
{
    public HeroStatus HeroStatus => (HeroStatus)status;
}
