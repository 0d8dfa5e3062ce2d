/*
 * Keeps the levels of the alliance's skills and answers what they give and whether one can be
 * raised. The list is built from the tables at level 0 when first read; GetSkillInfoFromServer
 * then fills in the real levels, and until that reply the lookups answer as if nothing were
 * learned. Leaving the alliance drops the list, so the next read starts afresh.
 */
namespace Highmarch.Client;

// The alliance's skills.
public sealed partial class AvaAlliance
{
    private const int LandlordSkill = 24;
    private List<AvaAllianceSkill>? skills;

    public List<AvaAllianceSkill> Skills => skills ??= [.. AvaAllianceSkill.SkillIds().Select(id => new AvaAllianceSkill(id, 0))];

    /// <summary>The points at which the next level comes; without a next level more than there can be.</summary>
    public long UpgradeCumulatePoint() => GameMain.GdsManager.GetGds<GDS_AllianceUpgrade>()?.GetItemById(Level)?.CAP ?? long.MaxValue;

    /// <param name="failed">Who takes failures himself asks in the background.</param>
    public void GetSkillInfoFromServer(int allianceId, Action? onGetSkillInfoOk, ErrorFunc? failed = null) =>
        VeskNet.RequestForGPB("allianceSkillInfo.php", new PBMsgReqAllianceSkillInfo { allianceId = allianceId }, bytes =>
        {
            // A reply without a body changes no level, but the callback still runs. Ids that the
            // tables lack are skipped, and skills that the reply omits keep their level.
            foreach (var entry in bytes == null ? [] : PBMessage.FromBytes<PBMsgAllianceSkillInfo>(bytes).skillList)
                if (Find(entry.skillId) is { } skill) skill.Level = entry.skillLevel;
            onGetSkillInfoOk?.Invoke();
        }, failed, failed != null);

    private AvaAllianceSkill? Find(int skillId) => Skills.Find(skill => skill.Id == skillId);

    public int GetSkillLevel(int skillId) => Find(skillId)?.Level ?? 0;
    public int GetSkillBuffValue(int skillId) => Find(skillId)?.Value ?? 0;
    /// <summary>
    /// The table counts in ten-thousandths: 250 becomes 0.025.
    /// </summary>
    public float GetSkill24BuffValue() => GetSkillBuffValue(LandlordSkill) / 10000f;
    public float GetSkillBuffId(int skillId) => Find(skillId)?.BuffId ?? 0;
    public List<AvaAllianceSkill> GetSkillsByScene(BuffScene scene) => Skills.FindAll(skill => skill.Scene == scene);

    /// <summary>
    /// A skill without requirements passes, as the needed level is then 0 and the list empty.
    /// </summary>
    public bool SkillToNextLevelRequirementSatisfied(AvaAllianceSkill skill) =>
        Level >= skill.ToNextLevelRequirement.AllianceLevel && skill.ToNextLevelRequirement.Skills.TrueForAll(needed => GetSkillLevel(needed.Id) >= needed.Level);

    public bool SkillToNextLevelCostSatisfied(AvaAllianceSkill skill) => ExpendablePoint >= skill.ToNextLevelCost.Eap;
}
