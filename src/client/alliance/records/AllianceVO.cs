namespace Highmarch.Client;

/// <summary>An alliance, the player's own or another.</summary>
public class AllianceVO : BaseVO
{
    public int allianceId, membersCount, founderUserId, avatarId, ranking, hostAvatarId, hostUserId, level, leaderId, league, rankInLeague, founderAvatarId;
    public string? description, welcomeMessage, name, host, hostGenderAndName, founderName, founderGenderAndName, leaderName;
    public long might;
    public AllianceEmblemData? emblem;

    /// <summary>The player's office in it and the office's name; of his own alliance only.</summary>
    public int userOfficerType;
    public string? role;

    /// <summary>The player waits for its officers' answer.</summary>
    public bool IsAsked { get; set; }

    /// <summary>The player has ticked the alliance in a list.</summary>
    public bool selected;
    /// <summary>The place in the list of alliances, over all pages, from 1.</summary>
    public int topIndex;

    /// <summary>Whether those who want to join must reach the least level and might.</summary>
    public bool joinCheckMode = true;
    public int minLevelCanJoin;
    public long minMightCanJoin;
    public int languageId = 1;

    /// <summary>Takes over an entry of a list.</summary>
    public void mergeDataFromOthers(HashObject src)
    {
        MergeBoth(src, "membersCount", "name", "founderName");
        IsAsked = joinCheckMode && getInt("asked") == 1;
        (founderUserId, avatarId, level) = (getInt("founderUserId"), getInt("avatarId"), getInt("level"));
        (hostAvatarId, hostUserId, host, hostGenderAndName) = (getInt("hostAvatarId"), getInt("hostUserId"), getString("host"), getString("hostGenderAndName"));
    }

    /// <summary>Takes over what the server tells of the player's own alliance.</summary>
    public void mergeDataFromMy(HashObject src)
    {
        MergeBoth(src, "members", "allianceName", "founder");
        founderAvatarId = getInt("founderAvatarId");
    }

    private void MergeBoth(HashObject src, string members, string ownName, string founder)
    {
        mergeDataFrom(src);
        (allianceId, name, membersCount, might, ranking) = (getInt("allianceId"), getString(ownName), getInt(members), getLong("might"), getInt("ranking"));
        (description, welcomeMessage) = (getString("description"), getString("welcomemessage"));
        (founderName, founderGenderAndName) = (getString(founder), getString("founderGenderAndName"));
        (leaderName, leaderId, league, rankInLeague) = (getString("leaderName"), getInt("leaderId"), getInt("leagueLevel"), getInt("leagueRank"));

        (joinCheckMode, languageId) = (getInt("recrutingmode") == 0, getInt("languageId"));
        (minLevelCanJoin, minMightCanJoin) = joinCheckMode ? (Math.Max(getInt("levelLimit"), 1), getLong("mightLimit")) : (1, 0);
        emblem = AllianceEmblemData.Of(src["emblem"]);
    }

    public void setUserOfficerType(object? obj)
    {
        userOfficerType = _Global.INT32(obj);
        role = Alliance.getPositionStr(userOfficerType);
    }

    public bool HaveRights(AllianceRights.RightsType rightsType) => AllianceRights.IsHaveRights(userOfficerType, rightsType);
    public bool isAdmin() => isChairman() || isVC();
    public bool isChairman() => userOfficerType == Constant.Alliance.Chancellor;
    public bool isVC() => userOfficerType == Constant.Alliance.ViceChancellor;

    /// <summary>In words how the owner of a city, or an alliance, stands to the player.</summary>
    public static string getAllianceDiplomacy(int cityId, int allianceId)
    {
        var seed = GameMain.Instance.getSeed();
        return Datas.getArString("Alliance." + Relation());

        string Relation()
        {
            if (cityId == GameMain.Instance.getCurCityId() || seed["cities"]?.Any(city => _Global.INT32(city.Value[_Global.ap + "0"]) == cityId) == true) return "relationFriendly";
            if (allianceId == 0 || seed["allianceDiplomacies"] is not { } known || known["allianceId"] is not { } mine) return "relationNeutral";
            if (_Global.INT32(mine) == allianceId || Lists("friendly")) return "relationFriendly";
            if (Lists("hostile")) return "relationHostile";
            return Lists("friendlyToThem") || Lists("friendlyToYou") ? "statusPending" : "relationNeutral";

            bool Lists(string list) => known[list]?.Any(entry => _Global.INT32(entry.Value["allianceId"]) == allianceId) == true;
        }
    }
}
