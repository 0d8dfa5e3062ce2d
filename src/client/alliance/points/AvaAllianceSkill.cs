using System.Globalization;

namespace Highmarch.Client;

/// <summary>A skill that the alliance learns together. What the tables lack of a level stays as it was.</summary>
public sealed class AvaAllianceSkill
{
    private int level, maxLevel;

    public AvaAllianceSkill(int id, int level)
    {
        (Id, this.level) = (id, level);
        Load();
    }

    public int Id { get; }

    /// <summary>The skill's level; 0 while it is not learned.</summary>
    public int Level
    {
        get => level;
        set
        {
            if (level == value) return;
            level = value;
            Load();
        }
    }

    /// <summary>The last level without a gap before it.</summary>
    public int MaxLevel
    {
        get
        {
            if (maxLevel == 0) while (Row(maxLevel + 1) != null) maxLevel++;
            return maxLevel;
        }
    }

    public int BuffId { get; private set; }
    public int Duration { get; private set; }
    public int NextLevelBuffId { get; private set; }
    public Requirement ToNextLevelRequirement { get; private set; } = new("");
    public Cost ToNextLevelCost { get; private set; } = new("");
    /// <summary>Where it works; of a skill that isn't learned, where it would.</summary>
    public BuffScene Scene { get; private set; }
    public int Value { get; private set; }
    public BuffValueType ValueType { get; private set; }
    public int NextLevelValue { get; private set; }
    public BuffValueType NextLevelValueType { get; private set; }

    /// <summary>The skills that there are, in the table's order.</summary>
    public static List<int> SkillIds() => [.. (GameMain.GdsManager.GetGds<GDS_AllianceSkill>()?.GetItems() ?? []).Select(row => row.ID).Distinct()];

    private DataTable.AllianceSkill? Row(int of) => GameMain.GdsManager.GetGds<GDS_AllianceSkill>()?.GetItemById(Text(Id), Text(of));


    private void Load()
    {
        var buffs = GameMain.GdsManager.GetGds<GDS_Buff>();
        if (Row(level) is { } row)
        {
            (BuffId, Duration) = (row.BUFF_ID, row.DURATION);
            var buff = buffs?.GetItemById(BuffId) ?? new();
            (Scene, ValueType, Value) = ((BuffScene)buff.SCENE, (BuffValueType)buff.VALUE_TYPE, buff.VALUE);
        }
        if (Row(level + 1) is { } next)
        {
            (ToNextLevelRequirement, ToNextLevelCost, NextLevelBuffId) = (new(next.REQS), new(next.COSTS), next.BUFF_ID);
            var buff = buffs?.GetItemById(NextLevelBuffId) ?? new();
            (NextLevelValueType, NextLevelValue) = ((BuffValueType)buff.VALUE_TYPE, buff.VALUE);
            if (level == 0) Scene = (BuffScene)buff.SCENE;
        }
    }

    /// <summary>Learns the next level. When the server knows another level than this client does, its word holds.</summary>
    public void Upgrade(int allianceId, Action? onUpgradeOk, Action<int, string>? onUpgradeError)
    {
        var (next, price) = (Level + 1, ToNextLevelCost.Eap);
        VeskNet.RequestForGPB("allianceSkillUpgrade.php", new PBMsgReqAllianceSkillUpgrade { allianceId = allianceId, skillId = Id, skillNextLevel = next }, _ =>
        {
            GameMain.Ava.Alliance.ExpendablePoint -= price;
            Level = next;
            onUpgradeOk?.Invoke();
        }, error =>
        {
            var (message, code) = (error.ElementAtOrDefault(0) ?? "", VeskNet.RefusalOf(error.ElementAtOrDefault(1)));
            if (code == Constant.ErrorCode.SkillIsOutOfStep && int.TryParse(message, NumberStyles.Integer, CultureInfo.InvariantCulture, out var known)) Level = known;
            onUpgradeError?.Invoke(code, message);
        });
    }

    /// <summary>"1_3*2_5_2": the alliance's level 3, and skill 5 at level 2.</summary>
    public sealed class Requirement
    {
        private const int LevelTag = 1, SkillTag = 2;

        public Requirement(string text)
        {
            foreach (var fields in Fields(text))
            {
                if (fields is [LevelTag, var alliance, ..]) AllianceLevel = alliance;
                else if (fields is [SkillTag, var skill, var level, ..]) Skills.Add((skill, level));
            }
        }

        public int AllianceLevel { get; }
        public List<(int Id, int Level)> Skills { get; } = [];
    }

    /// <summary>What a skill costs: "1_500" stands for 500 of the alliance's points.</summary>
    public sealed class Cost
    {
        private const int EapTag = 1;

        public Cost(string text)
        {
            foreach (var fields in Fields(text))
                if (fields is [EapTag, var points, ..]) Eap = points;
        }

        public int Eap { get; }
    }

    private static IEnumerable<int[]> Fields(string text) => text.Split('*').Select(entry => entry.Split('_').Select(field => _Global.INT32(field)).ToArray());
}
