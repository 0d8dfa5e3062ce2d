/*
 * Answers what screens show for a piece or a skill: texts, picture names, slot counts and set
 * data. Lookups for a piece go to Kinds by its GDSID, and where the look depends on the tier, by
 * TierLevel too. Those for a skill reduce an ArmSkill to its id and ask SkillTable. Pictures come
 * back as names, except for the frame, which is a loaded texture; SetImage puts a named gear icon
 * on a label and SetImageNull takes it off.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Names and pictures of pieces and skills.
public sealed partial class GearManager
{
    /// <summary>The player's own name for it, where he gave one.</summary>
    public string? GetArmName(Arm? arm) =>
        arm == null ? null : string.IsNullOrEmpty(arm.RemarkName) ? Datas.getArString("gearName.g" + _Global.GetString(arm.GDSID)) : arm.RemarkName;
    public string GetArmDescription(Arm arm) => Datas.getArString("gearDesc.g" + _Global.GetString(arm.GDSID));
    /// <summary>
    /// Parse stored this level on the piece; it is not looked up again here, so changing GDSID
    /// alone doesn't change it.
    /// </summary>
    public int GetArmReqLevel(Arm arm) => arm.ReqLevel;

    public string GetImageName(Arm arm) => Kinds.GetPic(arm.GDSID, arm.TierLevel);
    public string GetIconName(Arm arm) => Kinds.GetIcon(arm.GDSID, arm.TierLevel);
    public string GetArmPic(int id) => Kinds.GetArmPic(id);
    public string GetArmUpgradeStarName(int id) => Kinds.GetArmPic(id);
    public int GetArmType(Arm arm) => Kinds.GetType(arm.GDSID);
    public int GetArmUpgradeStarType(int id) => Kinds.GetType(id);
    public int GetArmSlotCount(Arm arm) => Kinds.GetSlotCount(arm.GDSID, arm.TierLevel);
    public string GetTierSlot(int gearID) => Kinds.GetTierSlot(gearID);
    public string getSetid(int gearId) => Kinds.GetSetid(gearId);
    public string GetThreesetattribute(int gearId) => Kinds.GetThreesetattribute(gearId);
    public string GetFivesetattribute(int gearId) => Kinds.GetFivesetattribute(gearId);
    public GDS_GearAdvance GetGearAdvanceGDS() => Advances;

    /// <summary>
    /// The three backgrounds don't depend on the piece, so arm may be null.
    /// </summary>
    public string GetBackgroundName(Arm? arm) => "Equipment_bg";
    public string GetBackgroundActiveName(Arm? arm) => "Equipment_bg2";
    public string GetBackgroundNameRed(Arm? arm) => "Equipment_bg_red";

    /// <summary>The ring around a piece's picture, in the colour of its tier.</summary>
    public ITexture? GetGearFrameLabel(Arm? arm) =>
        arm == null ? null : TextureMgr.Instance.LoadTexture("Gear_circle_" + _Global.GetString(Kinds.GetColorIndex(arm.GDSID, arm.TierLevel)), TextureType.BUTTON);

    public Label? SetImage(Label? image, string? name)
    {
        // The texture and the switch that shows it are set together. A null label is passed
        // through, and the same label comes back for further calls.
        if (image != null) (image.tile, image.useTile) = (TextureMgr.Instance.GetGearIcon(name), true);
        return image;
    }

    public Label? SetImageNull(Label? image)
    {
        if (image != null) (image.mystyle.Normal.Background, image.useTile) = (null, false);
        return image;
    }

    // A skill has three pictures, lit while its place is open. Others than skills of the table have none.
    public string GetIconSkill(ArmSkill? skill) => GetIconSkill(skill?.ID ?? -1);
    public string GetIconSkill(int skill) => SkillTable.GetIconSkill(skill);
    public string GetSkillImageName(ArmSkill? skill, bool isActive) => GetSkillImageName(skill?.ID ?? -1, isActive);
    /// <summary>
    /// An id without a row gives "" before the table is asked for a picture.
    /// </summary>
    public string GetSkillImageName(int skill, bool isActive) => Has(skill) ? SkillTable.GetIconSkill(skill, isActive) : "";
    public string GetSkillLevelImage(ArmSkill? skill, bool isActive) => GetSkillLevelImage(skill?.ID ?? -1, isActive);
    public string GetSkillLevelImage(int skill, bool isActive) => Has(skill) ? SkillTable.GetIconLevel(skill, isActive) : "";
    public string GetSkillTargetImage(ArmSkill? skill, bool isActive) => GetSkillTargetImage(skill?.ID ?? -1, isActive);
    public string GetSkillTargetImage(int skill, bool isActive) => Has(skill) ? SkillTable.GetIconTarget(skill, isActive) : "";
    /// <summary>
    /// Without the Has check: a null skill gives "", and other ids go to the table. While inactive,
    /// a colour "X" becomes "X_Dark".
    /// </summary>
    public string GetSkillColorImageName(ArmSkill? skill, bool isActive) => skill == null ? "" : SkillTable.GetColor(skill.ID) + (isActive ? "" : "_Dark");

    /// <summary>
    /// The -1 that stands for a null skill fails the first test, so no row is looked up for it.
    /// </summary>
    private static bool Has(int skill) => skill >= 0 && SkillTable.GetItemById(skill) != null;
}
