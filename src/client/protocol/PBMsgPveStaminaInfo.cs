namespace Highmarch.Client;

public sealed partial class PBMsgPveStaminaInfo
{
    /// <summary>Whether the basic pool has earned new points that the server can be asked for.</summary>
    public bool IsRefillDue(long now) => IsDue(now, time, energy);

    /// <summary>The same for the advanced pool.</summary>
    public bool IsAdvancedRefillDue(long now) => IsDue(now, advancedTime, advancedEnergy);

    private bool IsDue(long now, long since, int points) => since > 0 && points < maxEnergy && now - since >= recoverTime;
}
