/*
 * Turns a guide's record of lent things into typed lists, and those into knights and gear shaped
 * like the player's own. BuildFromJson reads the lists once; NewFteFakeDatasMgr later walks them
 * and calls FakeKnight or FakeGearArm for each piece. Neither method stores what it makes or marks
 * it with a guide's number: the caller does both.
 */
using System.Globalization;
using Highmarch.Engine;
using static Highmarch.Client.NewFteConstants;

namespace Highmarch.Client;

/// <summary>What a guide lends to the player, so that there is something to try.</summary>
public sealed class NewFteRewards
{
    /// <summary>
    /// Held by the current Stage, so all pieces made there draw from one upward count.
    /// </summary>
    private sealed class Counter { public int Next = -1_000_000_000; }

    public sealed record ItemData(int itemId, int itemCount);
    public sealed record KnightData(int knightId, int knightLevel);

    public sealed class GearData(HashObject node)
    {
        /// <summary>
        /// Stands for a record without an id of its own; one that states -1 is treated the same.
        /// </summary>
        private const int FreshId = -1;
        private static readonly string[] Skills = [RewardsKey.GearSkill1, RewardsKey.GearSkill2, RewardsKey.GearSkill3, RewardsKey.GearSkill4];

        public int gearId { get; } = _Global.INT32(node[RewardsKey.GearId]);
        public int gearCount { get; } = _Global.INT32(node[RewardsKey.GearCount]);
        public int gearStarLevel { get; } = _Global.INT32(node[RewardsKey.GearStarLevel]);
        public int gearSkillLevel { get; } = _Global.INT32(node[RewardsKey.GearSkillLevel]);
        /// <summary>The tier of the lent gear; the lowest is 1.</summary>
        public int gearTierLevel { get; } = Math.Max(1, _Global.INT32(node[RewardsKey.GearTierLevel]));
        public int gearPlayerId { get; } = node["GearPlayerId"] is { } id ? _Global.INT32(id) : FreshId;
        /// <summary>A list, or one key for each; 0 for the skill that all pieces of the kind have there.</summary>
        public int[] skillIds { get; } = [.. Skills.Select((key, at) => _Global.INT32(node[key] ?? node.At("GearSkill", _Global.ap + at.ToString(CultureInfo.InvariantCulture))))];

        public bool HasOwnId => gearPlayerId != FreshId;
    }

    public List<ItemData> itemDatas { get; private init; } = [];
    public List<GearData> gearDatas { get; private init; } = [];
    public List<KnightData> knightDatas { get; private init; } = [];

    /// <summary>
    /// No node gives null rather than empty lists, so callers can tell a guide that lends nothing.
    /// </summary>
    public static NewFteRewards? BuildFromJson(HashObject? node) => node == null ? null : new()
    {
        itemDatas = [.. _Global.GetObjectValues(node[RewardsKey.Items]).Select(Item)],
        gearDatas = [.. _Global.GetObjectValues(node[RewardsKey.Gears]).Select(gear => new GearData(gear))],
        knightDatas = [.. _Global.GetObjectValues(node[RewardsKey.Knights])
            .Select(knight => new KnightData(_Global.INT32(knight[RewardsKey.KnightId]), _Global.INT32(knight[RewardsKey.KnightLevel])))],
    };

    public static ItemData Item(HashObject node) => new(_Global.INT32(node[RewardsKey.ItemId]), _Global.INT32(node[RewardsKey.ItemCount]));

    /// <summary>A knight as the player's state has them.</summary>
    public static HashObject FakeKnight(KnightData knight)
    {
        var level = knight.knightLevel;
        var node = new HashObject();
        // Numbers go in as culture-free text. Experience is 10 x level x (level - 1), so 20 at
        // level 2 and 60 at level 3; below 2 it is 0.
        foreach (var (key, value) in ((string, int)[])
            [("cityId", GameMain.Instance.getCurCityId()), ("knightId", knight.knightId), ("knightName", 1), ("knightLevel", level),
            ("experience", level >= 2 ? 10 * level * (level - 1) : 0), ("knightEnergy", 100), ("knightStatus", 1)])
            node.Add(key, (object)value.ToString(CultureInfo.InvariantCulture));
        return node;
    }

    /// <summary>A piece with a negative id, which no piece of the player's has.</summary>
    public static Arm FakeGearArm(GearData gear)
    {
        // An id from the record is taken as it stands; otherwise each call draws the next number,
        // so several pieces of one record stay apart.
        var arm = new Arm { PlayerID = gear.HasOwnId ? gear.gearPlayerId : Stage.Current.One<Counter>().Next++, GDSID = gear.gearId };
        // Comes before the skill lookup, which is handed the arm itself.
        FillArmSeed(arm, gear.gearId, gear.gearStarLevel, gear.gearSkillLevel, gear.gearTierLevel);
        var own = GameMain.GdsManager.GetGds<GDS_Gear>()?.GetArmSkill(arm) ?? [];
        for (var at = 0; at < gear.skillIds.Length; at++)
        {
            var skill = new ArmSkill { TheArm = arm };
            // The record's skill comes first, then the kind's own, then None, so all four places
            // get an entry. Lookups count from 0 but positions from 1: index 2 fills position 3.
            // SetData must run before the next line, which files the skill under its position.
            skill.SetData(gear.skillIds[at] > 0 ? gear.skillIds[at] : own.GetValueOrDefault(at)?.ID ?? ArmSkill.None, at + 1, 0);
            arm.Skills[skill.Position] = skill;
        }
        return arm;
    }

    private static void FillArmSeed(Arm arm, int kind, int star, int skillLevel, int tier)
    {
        // Without the gear table the arm keeps its ids and gets no levels or values here.
        if (GameMain.GdsManager.GetGds<GDS_Gear>() is not { } kinds) return;
        (arm.TierLevel, arm.StarLevel, arm.SkillLevel) = (tier, star, skillLevel);
        (arm.Picture, arm.Rare, arm.Category) = (kinds.GetPic(kind, tier), kinds.GetRare(kind), kinds.GetType(kind));
        (arm.Attack, arm.HP, arm.TroopLimit) = (kinds.GetAttack(kind, star, tier), kinds.GetLife(kind, star, tier), kinds.GetTroop(kind, star));
        (arm.Experence, arm.ToExperence, arm.ReqLevel) = (kinds.GetExperence(kind, star), kinds.GetToExperence(kind, tier), Arm.GetArmReqLevel(kind));
    }
}
