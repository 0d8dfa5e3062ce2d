namespace Highmarch.Client;

/// <summary>What a player must have reached before he can give: "b_10_5;as_3_2;p_15;al_2" is a building, a skill of the alliance, his level and the alliance's.</summary>
public sealed class AvaDonateCondition
{
    private const string TitleBuiding = "b", TitleAllianceSkill = "as", TitlePlayerLevel = "p", TitleMight = "m", TitleAllianceLevel = "al";

    public AvaDonateCondition(string? condition)
    {
        foreach (var entry in (condition ?? "").Split(';')) ParseCondition(entry.Split('_'));
    }

    /// <summary>The types of buildings that are needed, with the level of each.</summary>
    public List<(int Type, int Level)> Buildings { get; } = [];
    public List<(int Id, int Level)> AllianceSkills { get; } = [];
    public int PlayerLevel { get; private set; }
    public long Might { get; private set; }
    public int AllianceLevel { get; private set; }

    private void ParseCondition(string[] fields)
    {
        if (fields.Length < 2) return;
        var value = _Global.INT32(fields[1]);
        switch (fields[0])
        {
            case TitleBuiding when fields.Length > 2: Buildings.Add((value, _Global.INT32(fields[2]))); break;
            case TitleAllianceSkill when fields.Length > 2: AllianceSkills.Add((value, _Global.INT32(fields[2]))); break;
            case TitlePlayerLevel: PlayerLevel = value; break;
            case TitleMight: Might = value; break;
            case TitleAllianceLevel: AllianceLevel = value; break;
        }
    }
}
