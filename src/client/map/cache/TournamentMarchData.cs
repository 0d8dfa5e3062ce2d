namespace Highmarch.Client;

/// <summary>A march of the tournament, as it comes beside the map's tiles.</summary>
public sealed record TournamentMarchData(int marchId, long startTime, long endTime, (int X, int Y) From, (int X, int Y) To)
{
    /// <summary>When it arrived, by the time since the game began; null while it is on its way.</summary>
    public double? doneTime { get; set; }

    public static TournamentMarchData Read(HashObject node)
    {
        var march = new TournamentMarchData(_Global.INT32(node["marchId"]), _Global.INT64(node["marchUnixTime"]), _Global.INT64(node["destinationUnixTime"]),
            (_Global.INT32(node["fromXCoord"]), _Global.INT32(node["fromYCoord"])), (_Global.INT32(node["toXCoord"]), _Global.INT32(node["toYCoord"])));
        if (GameMain.unixtime >= march.endTime) march.doneTime = double.MinValue;
        return march;
    }
}
