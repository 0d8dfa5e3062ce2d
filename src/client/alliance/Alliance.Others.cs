/*
 * Asks the server for lists of other alliances, searches them by name and founds a new one.
 * Replies are turned into AllianceVO or DipAllianceVO objects for the caller and are not kept
 * here. Only founding touches the player's own alliance, whose record is then loaded again.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Looking at other alliances, and founding one.
public sealed partial class Alliance
{
    public void reqAllianceGetOtherInfO(string? type, int pageNo, Action<HashObject, AllianceVO[]>? resultFunc) => reqAllianceGetOtherInfO(type, pageNo, "", resultFunc);

    /// <summary>A page of the list of alliances, in its order.</summary>
    public void reqAllianceGetOtherInfO(string? type, int pageNo, string searchString, Action<HashObject, AllianceVO[]>? resultFunc) =>
        VeskNet.AllianceOthers(type, pageNo, searchString, reply =>
        {
            var order = Places(reply["allianceorder"]);
            // With an order of ids 12, 5, alliance 12 gets place 0 and 5 gets place 1, while one
            // that is not named goes last. Without an order the ranking decides. Ties stay as the
            // reply had them.
            var page = (reply["otherAlliances"] ?? []).Select(entry => Other(entry.Value))
                .OrderBy(other => order == null ? other.ranking : order.GetValueOrDefault(other.allianceId, int.MaxValue)).ToArray();
            // Numbers run on across pages: with 20 records per page, page 3 starts at 40 + 1 = 41.
            // Pages 0 and 1 both start at 1.
            var before = _Global.INT32(reply["recordsPerPage"]) * (pageNo < 2 ? 0 : pageNo - 1);
            for (var i = 0; i < page.Length; i++) page[i].topIndex = before + i + 1;
            resultFunc?.Invoke(reply, page);
        });

    private static AllianceVO Other(HashObject entry)
    {
        var made = new AllianceVO();
        made.mergeDataFromOthers(entry);
        return made;
    }

    /// <summary>The places of a list of ids, up to its first gap; null without a list.</summary>
    private static Dictionary<int, int>? Places(HashObject? ids)
    {
        if (ids == null) return null;
        var places = new Dictionary<int, int>();
        // An id that comes twice keeps its first place, as TryAdd does not overwrite.
        for (var i = 0; ids[JSONParse.ElementName(i)] is { } id; i++) places.TryAdd(_Global.INT32(id), i);
        return places;
    }

    /// <summary>
    /// A reply without matches still calls back, with an empty array.
    /// </summary>
    public void reqAllianceSearch(string allianceName, Action<DipAllianceVO[]>? resultFunc) => VeskNet.AllianceSearch(allianceName, reply =>
        resultFunc?.Invoke([.. (reply["alliancesMatched"] ?? []).Select(entry =>
        {
            var made = new DipAllianceVO();
            made.mergeDataFromSearch(entry.Value);
            return made;
        })]));

    /// <summary>
    /// languageSet is read when the request is made, so the page must have set it before this call.
    /// </summary>
    public void reqCreateAlliance(string aName, string aDesc, int cityId, Action? onOk) => VeskNet.AllianceCreate(aName, aDesc, cityId, languageSet, _ =>
    {
        reqAllianceInfo();
        onOk?.Invoke();
        UpdateSeed.Instance.update_seed_ajax();
        if (_alliance != null) NewSocketNet.Instance.AllianceChanged(_alliance.allianceId);
    });
}
