/*
 * Sorts out findings that need no report, by looking for known pieces of text in them. Why walks
 * the table from the top and gives the reason of the first row whose text occurs in the find. When
 * no row fits, the default pair has a null reason, which is how a caller knows that the find is to
 * be told. For example, "Claim refused with 411: over" meets the row for a day, season or event
 * that has ended, and its reason comes back.
 */
namespace Highmarch.Realm.Tests.Chance;

/// <summary>What the player of chance has found and nobody has mended yet, and what looks like a fault and is none. The one place for both.</summary>
internal static class KnownFinds
{
    /// <summary>
    /// Each part is compared letter for letter, with case, spaces and punctuation, so it must
    /// follow the wording of the messages exactly. A space in front of a number keeps it from
    /// matching the tail of a longer one: " 263: " is not found in "1263: ". A short part hides
    /// more finds than a long one, so it should hold as much of the message as always stays the
    /// same. Order matters where two rows fit the same find, since the upper one gives the reason.
    /// </summary>
    private static readonly (string Part, string Why)[] all =
    [
        ("at allianceHelp.php: He has helped there, or it is finished", "Who has asked may be done by now, and his line stays in the chat: the player is told so."),
        ("refused with 1901: He has helped there", "The same, in the realm's words."),
        (" 1901 at allianceHelp.php: This is finished", "He asked for help in the last seconds, and reads that none is needed."),
        ("refused with 1901: This is finished", "The same."),
        ("4351: Nobody learns while there is war", "The client of an alliance without an opponent knows of no war, and its player reads why."),
        (" 263: They would come too late", "How long his troops need is known when he has chosen them, and he reads why they stay."),
        (" at allianceSkillUpgrade.php: Nobody learns while there is war", "See above."),
        ("The rally has left, or was called off.", "It has in that second; he reads so."),
        (" at march.php: They would come too late", "See above."),
        ("4447: The outpost is shut", "Nobody leaves the war while it is fought, and he reads so."),
        (" at undefend.php: The outpost is shut", "See above."),
        ("1409: Your friends are still at your last request", "He reads so: the page of requests doesn't know of an older one."),
        (" at allianceRequest.php: Your friends are still at", "See above."),
        ("Scholar's Ink changed by -", "Every study uses up what there is of it, but only the highest levels ask for it."),
        ("First the picture, please.", "The realm wants to know now and then whether he is human."),
        ("Your alliance fights somewhere else by now.", "The others were quicker while he chose his troops; he is told so."),
        ("This boss has withdrawn.", "It has while he chose his troops; he is told so."),
        ("Your scouts are out.", "The field shows them on their way; he is told so."),
        ("is none of these days, or was claimed", "What is done can be claimed until the end of the next day; that has come while he looked at it, and he is told so."),
        ("There is no room for more people.", "The houses have filled meanwhile; he is told so."),
        ("The dungeon is closed.", "It has closed while he chose his troops; he is told so."),
        ("is none of these days, or was claimed", "A day has ended in that second: he reads that it is not possible now, and the next news bring other tasks."),
        ("AutoHotKey", "He clicks like a machine, and the client has noticed."),
        (" refused with 411: ", "A day, a season or an event has ended in that second. He reads so, and sees what has come."),
        (" reports 411 at ", "The same."),
        ("This march is over", "It came home in that second; he reads so."),
        ("There is no room for a city", "The map may not be loaded there; he reads so."),
        ("They have all their strength", "It came back in that second; he reads so."),
        ("The season has no task ", "A season has ended in that second. He reads so."),
        ("The season's pass is missing", "A season has ended in that second. He reads so, and the next news close its page."),
        ("The hall is full", "A letter can be read in any city; words tell why the knight does not come."),
        ("He serves here already", "The same."),
    ];

    /// <summary>Why such a find is left out; null when it is told.</summary>
    public static string? Why(string find) => all.FirstOrDefault(known => find.Contains(known.Part, StringComparison.Ordinal)).Why;
}
