namespace Highmarch.Client;

/// <summary>A point that the expedition has come to.</summary>
public sealed class MistExpeditionEventPointState
{
    public int pointId;
    /// <summary>The player has won the fight at this point, or passed the point.</summary>
    public bool win;
    public List<string> rewardList = [];
    public string rewardBuffId = "";
    /// <summary>The reward has been taken.</summary>
    public bool reward;

    public MistSlot Slot => MistSlot.Of(pointId);
}

/// <summary>A leader of expeditions; with the ID 0 one whom nobody knows yet.</summary>
public sealed class MistExpeditionLeaderInfo
{
    public int ID, Mode, UnlockItemID;
    public string Head = "", HeadBack = "", Name = "", Description = "", HeadIcon = "";
    /// <summary>The ids of the skills, joined with "*".</summary>
    public string Skill = "";
    public bool isUnlocked;

    public int[] Skills => [.. Skill.Split('*', StringSplitOptions.RemoveEmptyEntries).Select(id => _Global.INT32(id))];
}

public sealed class MistExpeditionLeaderSkillInfo
{
    public string Name = "", Description = "", Icon = "";
    public int ID, Type;
    public float Value;
    public bool alreadyOwned;
}

public sealed class MistExpeditionUnlockLeaderInfo
{
    public int id;
}
