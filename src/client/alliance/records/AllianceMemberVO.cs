namespace Highmarch.Client;

/// <summary>A member of an alliance, or somebody who wants to become one.</summary>
[JasonData]
public sealed class AllianceMemberVO : BaseVO
{
    public int userId, positionType, cities, daysInPosition, fbuid, title;
    public long might, prestige;
    public string? dateJoined, name, genderAndName, ranking, lastLogin, avatarurl;
    /// <summary>How long ago he was last seen, in seconds; -1 when it isn't told.</summary>
    public int lastLoginTS;
    public int[] provinceIds = [];
    public string? positionStr;
    /// <summary>The player has ticked the member in a list.</summary>
    public bool selected;
    [JasonData("mvp")] public bool isMVP;

    /// <summary>Takes over an entry of the members' list.</summary>
    public override void mergeDataFrom(object? src)
    {
        base.mergeDataFrom(src);
        JasonConvertHelper.ParseToObjectOnce(this, rawData);
        lastLoginTS = getString("lastLoginTS") is { Length: > 0 } seconds ? _Global.INT32(seconds) : -1;
        if (lastLoginTS >= 0) lastLogin = _Global.DateTime(GameMain.unixtime - lastLoginTS);      // by the player's own clock
        provinceIds = getIntArrayFromString(getString("provinceIds") ?? "", ',');
        changePositionType(positionType);
    }

    /// <summary>Takes over who wants to join.</summary>
    public void mergeDataFromApproval(HashObject src) => MergeShort(src, "fbuid");

    public void mergeDataFromOfficer(HashObject src)
    {
        MergeShort(src, "id");
        positionType = getInt("type");
    }

    private void MergeShort(HashObject src, string id)
    {
        base.mergeDataFrom(src);
        (userId, name, genderAndName, cities, might) = (getInt(id), getString("name"), getString("genderAndName"), getInt("cities"), getLong("might"));
    }

    public void changePositionType(int type)
    {
        positionType = type;
        positionStr = Alliance.getPositionStr(type);
    }
}
