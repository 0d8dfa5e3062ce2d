namespace Highmarch.Client.Models;

/// <summary>Something that a skill's next level takes: a level of the hero, or so many of an item.</summary>
public sealed record HeroSkillLevelUpReqItem(short Type, string IconName, string Title, string Desc, long ReqNum, long CurNum)
{
    public bool bEnough => CurNum >= ReqNum;
}
