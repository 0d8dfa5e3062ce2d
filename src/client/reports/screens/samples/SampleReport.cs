namespace Highmarch.Client;

/// <summary>Reports as they come from a server: Rowan of (400,400) marched to Aldermoor of (405,398).</summary>
internal static class SampleReport
{
    /// <param name="body">The members of "boxContent".</param>
    /// <param name="target">Further members of the record, which replace what it has.</param>
    public static HashObject Shared(int marchType, string body, bool byAttacker = true, string target = "")
    {
        var report = JSONParse.ParseStatic($$"""
            {"marchReportId": 71, "marchType": {{marchType}}, "reportUnixTime": 1700000000, "reportStatus": 2, "messageRead": 0, "marchTypeState": "1",
             "side1PlayerId": 1, "side1AllianceId": 0, "side1CityId": 101, "side1XCoord": 400, "side1YCoord": 400,
             "side0PlayerId": 112721, "side0AllianceId": 0, "side0CityId": 11272101, "side0WorldId": 0, "side0XCoord": 405, "side0YCoord": 398,
             "side0TileType": 51, "side0TileLevel": 3, "side0LevelName": "", "boxContent": { {{body}} } }
            """)!;
        foreach (var (key, value) in JSONParse.ParseStatic("{" + target + "}")!) report[key] = value;
        var reply = JSONParse.ParseStatic(
            """{"arPlayerNames": {"p1": "Rowan", "a1": "1_1", "p112721": "Aldermoor", "a112721": "2_1_4"}, "arAvatarFrame": {"1": "img0", "112721": "img0"}}""")!;
        reply["report"] = report;
        return Message.Instance.GetReportItem(reply, byAttacker ? 1 : 112721);
    }
}
