/*
 * Holds the public record of one ruler. mergeDataFrom fills the fields through JasonConvertHelper
 * and then derives from them what the raw entry lacks, such as the office's name; changeOfficeType
 * later moves the ruler to another office.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>What everybody may know of a ruler.</summary>
[JasonData]
public sealed class GeneralUserInfoVO : BaseVO
{
    public int userId, fbuid, title, allianceId, officerType, cities, population, positionType;
    public string? name, genderAndName, badge, ranking, allianceName, lastLogin;
    public long might, impeachTime;
    [JasonData("portraitname")] public string? avatar;
    [JasonData("avatarFrameImg")] public string? avatarFrame;
    public AllianceEmblemData? allianceEmblem;
    public int[] provinceIds = [];
    public string? positionStr;
    /// <summary>His office before the last change.</summary>
    public int oldOfficerType;
    [JasonData("mvp")] public bool isMVP;
    [JasonData("canBeImpeached")] public bool isCanBeImpeached;

    /// <summary>Where his cities lie.</summary>
    public Vector2[] coords => [.. (rawData?["coords"] ?? []).Select(place => new Vector2(_Global.INT32(place.Value["x"]), _Global.INT32(place.Value["y"])))];

    public override void mergeDataFrom(object? src)
    {
        base.mergeDataFrom(src);
        JasonConvertHelper.ParseToObjectOnce(this, rawData);
        // Must follow the parse, which brings officerType; from here old and current office are
        // equal until changeOfficeType parts them.
        oldOfficerType = officerType;
        provinceIds = getIntArrayFromString(getString("provinceIds") ?? "", ',');
        positionStr = Alliance.getPositionStr(positionType);
    }

    /// <summary>
    /// The tuple reads both values before it writes either, so going from office 3 to 5 leaves 3 in
    /// oldOfficerType.
    /// </summary>
    public void changeOfficeType(int type)
    {
        (oldOfficerType, officerType) = (officerType, type);
        positionStr = Alliance.getPositionStr(type);
    }
}
