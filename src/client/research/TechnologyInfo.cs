namespace Highmarch.Client;

/// <summary>A technology: how far it is, and what its next level takes.</summary>
public sealed class TechnologyInfo
{
    public int skillID, curLevel, maxLevel;
    /// <summary>The tree in which the technology grows, 1 or 2.</summary>
    public int sort;
    /// <summary>Seconds to the next level; 0 at the top.</summary>
    public int time;
    /// <summary>How long the study takes without the time that the building saves.</summary>
    public int oldTime;
    public string name = "", icon = "", dicscribe = "";
    /// <summary>The technology is being studied now.</summary>
    public bool isResearch;

    /// <summary>Whether the technology has a level and does its work.</summary>
    public bool isLight => curLevel >= 1;

    // PERF: the list of technologies is rebuilt often and for one number, and the rows are the dear part of it. So they are made when somebody looks.
    /// <summary>What the next level takes; nothing at the top.</summary>
    public List<Requirement> requirements
    {
        get => field ??= curLevel < maxLevel ? Technology.Instance.GetUpdateReqs(skillID, curLevel + 1) : [];
        set;
    }

    /// <summary>The buildings without which it stays locked.</summary>
    public List<Requirement> unlockBuilding
    {
        get => field ??= Technology.Instance.GetUnlockBuildingReqs(skillID, 1);
        set;
    }

    /// <summary>The technologies without which it stays locked.</summary>
    public List<Requirement> unlockSkill
    {
        get => field ??= Technology.Instance.GetUnlockSkillReqs(skillID, 1);
        set;
    }

    public bool isUnlock => isLight || (unlockBuilding.TrueForAll(row => row.ok) && unlockSkill.TrueForAll(row => row.ok));
}
