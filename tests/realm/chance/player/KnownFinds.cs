/*
 * Tells finds that need a look from those with a harmless explanation. Why goes through the table
 * from the top and returns the reason of the first entry whose pattern occurs in the text and
 * whose condition holds for this player. An entry that matches but whose condition fails doesn't
 * end the search, so a later one may still explain the find. If none does, the default entry has
 * no reason, and null lets the find be told. Patterns match anywhere in the text and mind upper
 * and lower case, unless \b or ^ ties them to a place, so a broad one can hide finds it wasn't
 * meant for.
 */
using System.Text.RegularExpressions;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What the player of chance has found and nobody has mended yet, and what looks like a fault and is none. The one place for both.</summary>
internal static class KnownFinds
{
    /// <summary>By what the find says; a refusal is told twice, by the realm and by the client. Most are none only if something else holds, too.</summary>
    private static readonly (string Find, Func<Wanderer, bool> If, string Why)[] all =
    [
        (@"\b411\b", HasMoved, "A day, a season, a work, a march or a battle has ended between his look and his press. He reads so, and sees what has come."),
        (@"\b(4|412|1702|265|4116|4444)\b.*: (There is not enough|There are not so many of them|There are not enough people|The item is missing|The price is|Quest \d+ is not done|\d+ can march together|Only -?\d+ more|This knight is not here)", HasMoved, "The same for what his screen lists and promises."),
        ("206.*: Your troops can't do that there", game => game.HasMet, "He guards a friend's land, who has left the alliance in that moment; he reads so."),
        ("208.*: Its ruler is under protection", game => game.Now % Day < MapMemCache.UPDATE_DUARATION, "Others are protected each day, and his map is minutes old; he reads so."),
        ("209.*: This tile is not yours", HasMoved, "Others have taken it meanwhile; he reads so."),
        (@"\b(190[789]|191[0-6]|1920|4202|4576)\b|410.*: (Nobody shows this report|There is no log of this fight|There is no such alliance|The invitation holds no more)", Always, "Others have changed it since his last news, and he reads what."),
        ("401.*: There is no battle now", game => game.HasSeenAnEnd, "His machine slept from one war into the days before the next."),
        ("401.*: That is not sold until all alliances have fought", HasMoved, "The battles have begun between his look and his press; he reads so."),
        ("1901.*: He has helped there", Always, "Who has asked may be done by now, and his line stays in the chat: the player is told so."),
        ("1901.*: This is finished", game => game.HasSeenAnEnd, "He asked for help in the last seconds, and reads that none is needed."),
        ("4351.*: Nobody learns while there is war", game => HasMoved(game) || !GameMain.Ava.Event.CanEnterAvaMiniMap(), "The war has begun while his machine slept; and the client of an alliance without an opponent knows of no war, and its player reads why."),
        ("263.*: They would come too late", Always, "How long his troops need is known when he has chosen them, and he reads why they stay."),
        ("The rally has left, or was called off", Always, "It has in that second; he reads so."),
        (@"\b4203\b.*: He has moved to another world", Always, "His name stays in old letters and in the talk; the player reads why nothing reaches him."),
        (@"\b52\b.*: Somebody else has this name", Always, "Or one that looks like it, perhaps as a former name: he reads so, and keeps what he would have paid with."),
        (@"\b1919\b.*: His embassy has no room", Always, "Others were quicker, or it is small; the player reads why nobody can come."),
        ("4447.*: The outpost is shut", Always, "Nobody leaves the war while it is fought, and he reads so."),
        ("1409.*: Your friends are still at", Always, "The page of requests doesn't know of an older one, and he reads so."),
        ("4571.*: Your alliance fights somewhere else", Always, "The others were quicker while he chose his troops; he is told so."),
        ("4572.*: This boss has withdrawn", Always, "It has while he chose his troops; he is told so."),
        ("4573.*: The dungeon is closed", HasMoved, "It has closed while he chose his troops; he is told so."),
        ("4442.*: Your scouts are out", Always, "He sees them on their way; he is told so."),
        ("4574.*: They have all their strength", game => game.HasSeenAnEnd, "It came back in that second; he reads so."),
        ("4575.*: This march is over", game => game.HasSeenAnEnd || game.HasMet, "It came home in that second, or was sent home by who is no friend any more; he reads so."),
        ("4443.*: So many are not at your outpost", game => game.HasSeenAnEnd || game.WasAttacked, "His machine slept while they fought, or they do in that second; he reads so."),
        ("4450.*: Only alliances go to war", game => game.HasMet, "His alliance has parted from him while he chose his troops; he reads so."),
        ("4112.*: There is no room for more people", Always, "Whatever lies in the bag can be tried; words tell why it has no use."),
        (@"\b(4111|4119|4122)\b.*: Item \d+ would be used up", Always, "The same."),
        ("4123.*: A second item", Always, "The shop shows all that it sells; words tell why he needs no other one."),
        ("4113.*: They are as happy as can be", Always, "The same."),
        ("There is no room for a city", Always, "The map may not be loaded there; he reads so."),
        ("4106.*: The hall is full", Always, "A letter can be read in any city; words tell why the knight does not come."),
        ("4107.*: He serves here already", Always, "The same."),
        ("3133.*: There is no room for more gear", Always, "A captive brings his own gear along; words tell that the blacksmith has no room for it."),
        ("getMonsterPool.*: No monster is there now", Always, "Their page was open when the round ended, and asked how the pools stand; he reads so."),
        ("9101.*: No monster is there now", HasMoved, "The round has ended between his look and his throw; he reads so."),
        ("9104.*: Monsters are for rulers of a higher level", Always, "Anybody can knock at the gate; he reads for whom it is."),
        ("4200.*: This was claimed before", Always, "The answer to his claim was lost, and a letter keeps its button; he reads so."),
        ("/inSurvey=1, the realm .*/inSurvey=0", Always, "Who pays for the rest of conquered land sees it searched until he signs in anew."),
        ("First the picture, please", Always, "The realm wants to know now and then whether he is human."),
        ("AutoHotKey", Always, "He clicks like a machine, and the client has noticed."),
        (@" at march\.php: |^march\.php of", game => game.HasWaitedLong, "His army was composed for minutes, and what stood there is gone meanwhile; he reads so."),
        (" NET_ERROR |CLIENT_ERROR: .*GDS |The text is no Base64", game => game.HasLostAnAnswer, "An answer was lost, or was none, and the client reports it."),
        ("CLIENT_SAVED_ERROR_LOG: Report error to clientErrLogs", Always, "A report was lost itself, in a deed before, and the client tells it now."),
        ("^Gems changed by -", game => game.HasPressedAtAnEnd, "What made a work faster has ended between his look and his press: the page shows the new price, and takes it."),
    ];

    /// <summary>
    /// For entries whose text alone is explanation enough. The others depend on what the player has
    /// been through at the moment Why is called, so it must be asked while his flags still describe
    /// the deed in question. For example, a find with 3133 and no room for more gear is left out
    /// whatever happened, but 9101 with no monster there is left out only if HasMoved holds;
    /// otherwise, unless another entry fits, it is told. Choosing this condition for a new entry
    /// silences its pattern for good, so the pattern should then be narrow.
    /// </summary>
    private static bool Always(Wanderer game) => true;

    /// <summary>The world has moved on while he looked at the screen.</summary>
    private static bool HasMoved(Wanderer game) => game.HasSlept || game.HasSeenAnEnd || game.HasJustSeenADayEnd || game.WasAttacked || game.HasMet;

    /// <summary>Why such a find is left out; null when it is told.</summary>
    public static string? Why(Wanderer game, string find) => all.FirstOrDefault(known => Regex.IsMatch(find, known.Find) && known.If(game)).Why;
}
