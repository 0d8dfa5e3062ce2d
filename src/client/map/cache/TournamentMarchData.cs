namespace Highmarch.Client;

/// <summary>A march of the tournament, as it comes beside the map's tiles.</summary>
public sealed record TournamentMarchData(int marchId, long marchUnixTime, long destinationUnixTime, (int X, int Y) From, (int X, int Y) To)
{
    public static TournamentMarchData Read(HashObject node) => new(_Global.INT32(node["marchId"]), _Global.INT64(node["marchUnixTime"]), _Global.INT64(node["destinationUnixTime"]),
        (_Global.INT32(node["fromXCoord"]), _Global.INT32(node["fromYCoord"])), (_Global.INT32(node["toXCoord"]), _Global.INT32(node["toYCoord"])));
}
