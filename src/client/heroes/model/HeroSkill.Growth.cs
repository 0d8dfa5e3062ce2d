using Highmarch.Client.Models;

namespace Highmarch.Client;

// A skill rises by items, and only so far as its hero's level lets it.
public partial class HeroSkill
{
    public bool IsMaxLevel => GetItemById(Type, Level) != null && GetItemById(Type, Level + 1) == null;
    public int NextLevel => IsMaxLevel ? Level : Level + 1;

    /// <summary>Which of the hero's values make the skill stronger: his level, his attack, his health, his load.</summary>
    public bool AffectByLevel => IsFedBy(Parameters, 1);
    public bool AffectByAttack => IsFedBy(Parameters, 2);
    public bool AffectByHealth => IsFedBy(Parameters, 3);
    public bool AffectByLoad => IsFedBy(Parameters, 4);

    private string? Parameters => GetItemById(Type, Level)?.PARAMS;

    /// <summary>What the next level takes, the hero's own level first; nothing at the highest.</summary>
    public List<HeroSkillLevelUpReqItem> GetlevelUpReqList()
    {
        var needed = new List<HeroSkillLevelUpReqItem>();
        if (GetItemById(Type, Level + 1) is not { } next) return needed;
        var level = _Global.INT32(next.REQUIREHEROLV);
        if (Owner is { } hero)
            needed.Add(new(Constant.Hero.SkillLevelUp_ReqType_Hero, "heroicon_" + Text(hero.Type), hero.Name,
                Datas.GetFormattedString("Hero.Upgrade_Requirement1", (long)level), level, hero.Level));
        foreach (var pair in Cells.Pairs(next.REQUIREMENTS, ':'))
        {
            var item = Cells.Int(pair.Key);
            needed.Add(new(Constant.Hero.SkillLevelUp_ReqType_Item, TextureMgr.Instance.LoadTileNameOfItem(item), Datas.getArString("itemName.i" + Text(item)),
                Datas.getArString("itemDesc.i" + Text(item)), pair.Number, MyItems.Instance.countForItem(item)));
        }
        return needed;
    }

    /// <summary>Takes what the next level costs out of the inventory.</summary>
    public void SubtractItemForLevelUp()
    {
        if (GetItemById(Type, Level + 1) is { } next) HeroInfo.TakeItems(next.REQUIREMENTS);
    }

    /// <summary>Whether a value of the hero feeds a skill: that part of its parameters "a_b_c_d_e" is something else than "0".</summary>
    protected static bool IsFedBy(string? parameters, int factor) => parameters != null && Cells.Entry(parameters, '_', factor) is not "0";
}
