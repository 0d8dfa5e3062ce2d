namespace Highmarch.Rules;

public sealed partial class PBMsgRallySocket
{
    /// <summary>Makes the message of a rally in the alliance's list.</summary>
    public static PBMsgRallySocket Of(HashObject rally) => new()
    {
        rallyId = _Global.INT32(rally["rallyId"]),
        fromUserId = _Global.INT32(rally["fromUserId"]),
        fromAllianceId = _Global.INT32(rally["fromAllianceId"]),
        fromName = _Global.GetString(rally["fromName"]),
        fromUserPhoto = _Global.GetString(rally["fromUserPhoto"]),
        fromX = _Global.INT32(rally["fromX"]),
        fromY = _Global.INT32(rally["fromY"]),
        toUserId = _Global.INT32(rally["toUserId"]),
        toAllianceId = _Global.INT32(rally["toAllianceId"]),
        toName = _Global.GetString(rally["toName"]),
        toX = _Global.INT32(rally["toX"]),
        toY = _Global.INT32(rally["toY"]),
        rallyStatus = _Global.INT32(rally["rallyStatus"]),
        startTimeStamp = _Global.INT32(rally["startTimeStamp"]),
        endTimeStamp = _Global.INT32(rally["endTimeStamp"]),
        maxCount = _Global.INT32(rally["maxCount"]),
        curCount = _Global.INT32(rally["curCount"]),
        maxSize = _Global.INT32(rally["maxSize"]),
        curSize = _Global.INT32(rally["curSize"]),
    };
}
