/*
 * Gives list rows and the skill page the same look and wording. Dress sets what stays fixed and is
 * called from Init; Show fills in a skill and runs on each refresh. GetSkillDesc words a value by
 * its type: 250 as Thethousand reads 2.5%, as Percent 250%.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>What the list of the alliance's skills and the page of one say alike.</summary>
internal static class SkillHeader
{
    public static void Dress(Label icon, Label lockMask, Label lv, ProgressBarWithBg progress)
    {
        // Show only swaps the tile, so the icon must be switched to tiles here.
        icon.useTile = true;
        lockMask.setBackground("icon_lock", TextureType.ICON);
        lv.txt = "Lv";
        lv.setBackground("Points_collected", TextureType.MAP17D3A_UI);
        progress.Init();
        progress.thumb.setBackground("payment_Progressbar_Orange", TextureType.DECORATION);
        progress.SetBg("pvpbuilding_hpmeter", TextureType.MAP17D3A_UI);
    }

    /// <summary>
    /// The lock is left to the caller, as the row and the page decide on it differently.
    /// </summary>
    public static void Show(AvaAllianceSkill skill, Label icon, ProgressBarWithBg progress, Label title, Label effect)
    {
        var id = _Global.GetString(skill.Id);
        progress.SetValue(skill.Level, skill.MaxLevel);
        icon.tile = TextureMgr.Instance.IconSpt.GetTile("ava_buff" + id);
        title.txt = Datas.getArString("AllianceSkill.Name_s" + id);
        // A skill not yet learned, at level 0, has no effect to describe.
        effect.txt = skill.Level == 0 ? "" : GetSkillDesc(skill.Id, skill.Value, skill.ValueType);
    }

    /// <summary>What a skill does at a level, in words.</summary>
    public static string GetSkillDesc(int skillId, int value, BuffValueType valueType) =>
        Datas.GetFormattedString($"AllianceSkill.Desc_s{_Global.GetString(skillId)}_0", valueType switch
    {
        BuffValueType.Thethousand => (value / 100f).ToString(CultureInfo.InvariantCulture) + "%",
        BuffValueType.Int => _Global.NumFormat(value),
        BuffValueType.Percent => _Global.GetString(value) + "%",
        _ => "",
    });
}
