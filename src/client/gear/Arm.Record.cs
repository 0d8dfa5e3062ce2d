/*
 * Carries a piece between its node and its properties, in both directions. Parse fills the
 * properties and builds new ArmSkill objects; SynSeed writes the pairs from Told back, then the
 * skills' values. Until then the node holds the older values, so IsChanged and IsArmChanged find
 * edits by comparing with it, and SyncArm can take the wearer back from it. Renew merges an answer
 * into the node and parses again.
 */
namespace Highmarch.Client;

// How a piece is read from its node, and written back.
public sealed partial class Arm
{
    /// <summary>Reads the piece from its node. A piece without a list of skills is not valid.</summary>
    public override bool Parse()
    {
        if (mSeed is not { } node) return false;
        Int("uid", value => PlayerID = value);
        Text("p", value => Picture = value);
        Int("gid", value => GDSID = value);
        Int("r", value => Rare = value);
        Int("t", value => Category = value);
        Int("at", value => Attack = value);
        Int("hp", value => HP = value);
        Int("il", value => locked = value);
        Int("ls", value => StarLevel = value);
        Int("tr", value => TroopLimit = value);
        Int("cl", value => SkillLevel = value);
        Int("ce", value => Experence = value);
        Int("te", value => ToExperence = value);
        Int("knight", value => KnightID = value);
        // Read after "knight", so the id in the detail wins when both are there. Name, remark and
        // city are not in Told, so SynSeed doesn't write them back.
        if (node["knightDetail"] is { } wearer)
        {
            if (wearer["knightId"] is { } id) KnightID = _Global.INT32(id);
            if (wearer["knightName"] is { } name) KnightName = _Global.GetString(name);
            if (wearer["knightRemark"] is { } remark) KnightRemark = _Global.GetString(remark);
            if (wearer["cityType"] is { } city) CityId = _Global.INT32(city);
        }
        Int("status", value => status = value);
        Int("tier", value => TierLevel = value);
        Text("setid", value => setid = value);
        Text("threesetattribute", value => Threesetattribute = value);
        Text("fivesetattribute", value => Fivesetattribute = value);
        Text("remark", value => RemarkName = value);
        Int("star", value => Star = value);
        // The values above are already taken over when this returns false; Skills, SkillsRare and
        // ReqLevel keep what they had.
        if (node["s"] is not { } skills) return false;
        (Skills, SkillsRare) = ([], 0);
        foreach (var (_, told) in skills)
        {
            var skill = new ArmSkill { TheArm = this };
            skill.Parse(told);
            // Position is the server's place less one, so "p" 1 lands at key 0. Of two skills with
            // the same place the later one stays.
            Skills[skill.Position] = skill;
            SkillsRare += skill.Rare;
        }
        ReqLevel = GetArmReqLevel(GDSID);
        return true;

        // A missing key leaves the property as it was: without "tier", a new piece keeps TierLevel
        // 1.
        void Int(string key, Action<int> take) { if (node[key] is { } value) take(_Global.INT32(value)); }
        void Text(string key, Action<string> take) { if (node[key] is { } value) take(_Global.GetString(value)); }
    }

    /// <summary>Takes over what the server tells of it after it was changed. Stones that it has not heard of yet stay in their places.</summary>
    public void Renew(HashObject told)
    {
        if (mSeed is not { } node) return;
        // Taken before Parse, which replaces the ArmSkill objects. The stones go back into the
        // skills, not into the node, so one that differs from the node's "s" counts as changed.
        var stones = Skills.ToDictionary(entry => entry.Key, entry => entry.Value.Stone);
        // Copies just the keys that the node already has. ToArray finishes the walk over them
        // before the node is written to.
        foreach (var key in node.Keys.Where(key => told[key] != null).ToArray()) node[key] = told[key];
        Parse();
        foreach (var (place, stone) in stones)
            if (Skills.TryGetValue(place, out var skill)) skill.Stone = stone;
    }

    public override bool SynSeed()
    {
        if (!mIsParseValid) return false;
        foreach (var (key, value) in Told()) SetSeedValue(key, value);
        return Skills.Values.All(skill => skill.SynSeed());
    }

    /// <summary>
    /// Of Told, numbers alone are compared: a new RemarkName or Setid doesn't count here.
    /// </summary>
    public override bool IsChanged() => mIsParseValid
        && (Told().Any(entry => entry.Value is int && entry.Key is not ("uid" or "te") && IsChanged(entry.Key, entry.Value)) || Skills.Values.Any(skill => skill.IsChanged()));

    /// <summary>Somebody else wears it than the server knows.</summary>
    public bool IsArmChanged() => IsChanged("knight", KnightID) || IsChanged("status", status);

    /// <summary>Takes the wearer whom the server knows.</summary>
    public void SyncArm()
    {
        if (mIsParseValid) (KnightID, status) = (_Global.INT32(mSeed?["knight"]), _Global.INT32(mSeed?["status"]));
    }

    private (string Key, object? Value)[] Told() =>
    [
        ("uid", PlayerID), ("gid", GDSID), ("p", Picture), ("r", Rare), ("t", Category), ("at", Attack), ("hp", HP), ("il", locked), ("ls", StarLevel), ("tr", TroopLimit),
        ("cl", SkillLevel), ("ce", Experence), ("te", ToExperence), ("knight", KnightID), ("status", status), ("tier", TierLevel), ("star", Star), ("remark", RemarkName ?? ""),
        ("setid", Setid), ("threesetattribute", Threesetattribute), ("fivesetattribute", Fivesetattribute),
    ];
}
