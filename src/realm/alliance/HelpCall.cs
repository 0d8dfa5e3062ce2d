namespace Highmarch.Realm;

/// <summary>A line in the members' chat with a button that helps.</summary>
internal static class HelpCall
{
    /// <summary>The kind that asks for help with a march; others are numbers.</summary>
    public const string March = "AllianceSpeedUp";
    private const string IsCall = "1";

    /// <summary>Calls the other members for help, or refuses a player who says too much. Clients read the call as seven parts, divided by commas.</summary>
    public static void Say(Turn turn, int ruler, int city, string kind, int type, string id, string about)
    {
        if (Rulers.IsPlayer(ruler)) Measure.Line(turn, ruler);
        Talk.Say(turn, Talk.Members, ruler, string.Join(',',
            [Text(ruler), Rulers.Find(turn, ruler)?.Name ?? "", Text(city), kind, Text(type), id, about.Replace(',', ' ')]), IsCall);
    }
}
