using static Highmarch.Rules._Global;

namespace Highmarch.Client;

/// <summary>What the player has learned for the war.</summary>
public sealed class AvaPlayerSkill(AvaManager avaEntry) : AvaModule(avaEntry)
{
    private readonly Dictionary<int, AvaPlayerSkillItem> skills = [];

    /// <summary>Reads the player's skills. Without a table there are none, and one without an entry in his state begins at level 0.</summary>
    public override void Init()
    {
        foreach (var row in GameMain.GdsManager.GetGds<GDS_AvaSkill>()?.GetItems() ?? [])
            if (!skills.ContainsKey(row.TYPE)) skills.Add(row.TYPE, new(this, row.TYPE));
    }

    public AvaPlayerSkillItem? GetPlayerSkill(int type) => skills.GetValueOrDefault(type);
    public AvaPlayerSkillItem[] GetPlayerSkills() => [.. skills.Values];

    /// <summary>What a skill gives now. Who has not learned it yet has what the first level gives.</summary>
    public DataTable.AvaSkill? Row(int type) => GetPlayerSkill(type) is { } skill ? skill.GetGdsItem(skill.Level) ?? skill.GetGdsItem(1) : null;

    /// <summary>How many times as fast the player's skill makes marches.</summary>
    public float Pace => WarRules.Pace(GetPlayerSkill(WarRules.PaceSkill) is { } skill ? skill.GetGdsItem(skill.Level) : null);

    public void SkillLevelUp(int type, int nextLevel) => VeskNet.AvaSkillUpgrade(type, nextLevel, OnSkillLevelUpOK);

    private void OnSkillLevelUpOK(HashObject reply)
    {
        var (type, level) = (INT32(reply["skillType"]), INT32(reply["level"]));
        GetPlayerSkill(type)?.Level = level;
        AvaEntry.Player.ExpendablePoint -= INT64(reply.At("deduct", "eap"));
        foreach (var (item, count) in reply.At("deduct", "items") ?? []) MyItems.Instance.subtractItem(INT32(item), INT32(count));
        Game.Event?.Fire(this, new AvaPlayerSkillLevelUpEventArgs(type, level));
    }
}
