namespace Highmarch.Realm;

/// <summary>A hero of a ruler, as his state keeps him. All that follows from level, skills and places is reckoned when it is asked for.</summary>
internal sealed partial class Hero(Tables tables, Player player, long id, HashObject record)
{
    private const int Day = 24 * 60 * 60;

    public readonly record struct Skill(int Id, int Level, bool IsActive, DataTable.HeroSkillFate Row, float Value);

    public long Id => id;
    /// <summary>The row of the hero table.</summary>
    public int Type => record.Int("type");
    public DataTable.HeroBasic Row { get; } = tables.Get<GDS_HeroBasic>().GetItemById(record.Int("type"))
        ?? throw new InvalidDataException($"There is no hero {record.Int("type")}.");
    /// <summary>An awakened hero rises above the last level of the others.</summary>
    public int Level { get => record.Int("level") + Risen; set => record.Set(value, "level"); }
    /// <summary>All the renown that he was ever given.</summary>
    public int Renown { get => record.Int("renown"); set => record.Set(value, "renown"); }
    public int Elevate { get => record.Int("elevate"); set => record.Set(value, "elevate"); }
    /// <summary>Whether he is still to be won with gifts.</summary>
    public bool IsStranger { get => record.Int("stranger") == 1; set => record.Set(value ? 1 : 0, "stranger"); }
    public bool IsAwake { get => record.Int("awake") == 1; set => record.Set(value ? 1 : 0, "awake"); }
    public int Skin { get => record.Int("skin"); set => record.Set(value, "skin"); }
    public HashObject Skins => record.Make("skins");

    /// <summary>The city where he lives, 0 for none; and his place there, from 1.</summary>
    public int City => player.Cities.Contains(record.Int("city")) ? record.Int("city") : 0;
    public int Place => City == 0 ? 0 : record.Int("place");
    public int CityOrder => City == 0 ? 0 : new City(player, City).Order;

    public void Move(int city, int place)
    {
        record.Set(city, "city");
        record.Set(place, "place");
    }

    /// <summary>The march that he leads, 0 for none.</summary>
    public long March { get => record.Long("march"); set => record.Set(value, "march"); }

    public long SleepLeft(long now) => Math.Max(0, record.Long("wakes") - now);
    public int SleepTotal => record.Int("sleep");

    public void Sleep(long now, long seconds)
    {
        record.Set(now + seconds, "wakes");
        record.Set(seconds, "sleep");
    }

    public void SleepLess(long seconds) => record.Add(-seconds, "wakes");

    public HeroStatus Status(long now) => IsStranger ? HeroStatus.Unlocked : City == 0 ? HeroStatus.Unassigned
        : March != 0 ? HeroStatus.Marching : SleepLeft(now) > 0 ? HeroStatus.Sleeping : HeroStatus.Assigned;

    /// <summary>How often he may explore each day.</summary>
    public int Explorations(long now) => Row.EXPLORE_TIMES + Bonuses.Of(tables, player, now).Explorations;

    public int Explored(long now) => record.Long("day") == now / Day ? record.Int("explored") : 0;

    public void Explore(long now)
    {
        record.Set(Explored(now) + 1, "explored");
        record.Set(now / Day, "day");
    }

    /// <summary>The level at which only an elevation leads further; 0 for none.</summary>
    public int Cap => Cells.Int(Cells.Entry(Row.ELEVATELEVEL, '*', Elevate));

    /// <summary>Whether gifts do nothing more for him: he is won, or stands where only an elevation leads further.</summary>
    public bool HasEnough => IsStranger ? Renown >= Row.RENOWN_REQUIRED : Cap > 0 && Level >= Cap;

    /// <summary>The renown at which his level ends, or with which he is won.</summary>
    public int NextRenown => IsStranger ? Row.RENOWN_REQUIRED : RenownOf(Level);

    public int RenownOf(int level) => tables.Get<GDS_HeroLevel>().GetItemById(Type, level)?.RENOWN ?? 0;

    /// <summary>Level and renown after gifts. A level ends when its renown is reached. What is too much at the cap counts after his elevation.</summary>
    public void Grow(int renown)
    {
        Renown = (int)Math.Min(Renown + (long)renown, int.MaxValue - 1);
        Level = HeroRules.Level(tables.Get<GDS_HeroLevel>(), Type, Level, Renown + 1, Cap);
    }

    /// <summary>Lets him rise as far as his renown goes. His client reckons this by itself, and lets a level end only when its renown is passed.</summary>
    public void RaiseCap()
    {
        Elevate++;
        Level = HeroRules.Level(tables.Get<GDS_HeroLevel>(), Type, Level, Renown, Cap);
    }

    /// <summary>Some have learned a level that there is no more: theirs is the one below it.</summary>
    public int SkillLevel(int skill)
    {
        var level = Math.Max(1, record.Int("skills", Text(skill)));
        return level > 1 && tables.Get<GDS_HeroSkillLevel>().GetItemById(skill, level) == null ? level - 1 : level;
    }

    public void Learn(int skill, int level) => record.Set(level, "skills", Text(skill));

    public IReadOnlyList<Skill> Skills => Known(Row.SKILL, Row.NEWSKILLIDS);
    public IReadOnlyList<Skill> Fates => Known(Row.FATE, Row.NEWFATEIDS);

    public HeroStrength Strength
    {
        get
        {
            var active = Rows(Row.SKILL, Row.NEWSKILLIDS).Concat(Rows(Row.FATE, Row.NEWFATEIDS)).Where(IsActive);
            var skills = active.Select(skill => new ActiveSkill(skill.ID, skill.EFFECT, SkillLevel(skill.ID)));
            return HeroSums.Strength(
                new(Type, Level, Risen, skills, RelicGains),
                tables.Get<GDS_HeroLevel>(), tables.Get<GDS_HeroAwakeLevel>(), tables.Get<GDS_HeroSkillLevel>());
        }
    }

    /// <summary>What the dresses that he has add to an effect, worn or not.</summary>
    public float Dressed(long effect) => Dresses
        .Where(row => Cells.Int(row.SKILL_EFFECT) == effect)
        .Sum(row => HeroRules.Value(row.SKILL_VALUE, effect, Strength));

    public IEnumerable<DataTable.HeroSkin> Dresses => Skins
        .Select(skin => tables.Get<GDS_HeroSkin>().GetItemById(_Global.INT32(skin.Value)))
        .OfType<DataTable.HeroSkin>();

    public int Might => HeroRules.Might(Strength) + (IsAwake ? FlameRules.Might(Row, tables.Get<GDS_HeroDestinyFlame>(), Flame.Lit) : 0);

    private List<Skill> Known(string first, string learned)
    {
        var strength = Strength;
        return [.. Rows(first, learned).Select(row => new Skill(
            row.ID, SkillLevel(row.ID), IsActive(row), row,
            HeroRules.Value(tables.Get<GDS_HeroSkillLevel>().GetItemById(row.ID, SkillLevel(row.ID))?.PARAMS ?? "", row.EFFECT, strength)))];
    }

    /// <summary>The skills or fates that he began with, and one for each elevation that teaches something.</summary>
    private IEnumerable<DataTable.HeroSkillFate> Rows(string first, string learned) =>
        first.Split('_').Concat(learned.Split('*').Take(Elevate))
            .Select(skill => tables.Get<GDS_HeroSkillFate>().GetItemById(_Global.INT32(skill)))
            .OfType<DataTable.HeroSkillFate>();

    /// <summary>Whether a skill or fate works: his level is high enough, and the hero whom it asks for lives with him. Those that ask for gear never do.</summary>
    private bool IsActive(DataTable.HeroSkillFate skill) => !IsStranger && Level >= skill.SKILL_RENOWN && skill.FATE_EQUIP_IDS == 0
        && (skill.FATE_HERO_IDS == 0 || City != 0 && Heroes.Records(player).Any(other => other.Value.Int("type") == skill.FATE_HERO_IDS && other.Value.Int("city") == City));
}
