/*
 * Lets one of two players act on the other, in war, by mail and in alliances. The deeds marked
 * ForTwo need game.Other and give false without it. GoToHim brings the map to one of his cities,
 * while IsAlly and Befriend settle how the two stand, which decides what can be done there.
 * Befriend changes the realm directly; the other ways into an alliance go through the menus.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What two rulers who play beside each other do to each other, and for each other.</summary>
internal static class CompanyDeeds
{
    /// <summary>
    /// The checks run from left to right, so the map is left alone if the two are allies.
    /// </summary>
    [Deed(ForTwo = true)]
    private static bool AttackTheOther(Wanderer game) => !IsAlly(game) && GoToHim(game) && MarchDeeds.Attack(game);

    /// <summary>
    /// The first press opens the page for scouts, and the order is given there under the same text.
    /// </summary>
    [Deed(ForTwo = true)]
    private static bool SpyOnTheOther(Wanderer game) => GoToHim(game) && game.Press("Common.Scout") && game.Order("Common.Scout");

    /// <summary>
    /// Allies are needed here, so the two are brought together first if they are not.
    /// </summary>
    [Deed(ForTwo = true)]
    private static bool HelpTheOther(Wanderer game) => (IsAlly(game) || Befriend(game)) && GoToHim(game) && game.Press(game.One(["Common.Transport", "Common.Reinforce"])!) && MarchDeeds.Lead(game);

    /// <summary>The other is let into this one's alliance, or this one into that which the other leads, without asking anybody. Where both lead the other one gives that up.</summary>
    internal static bool Befriend(Wanderer game)
    {
        if (game.Other is not { } other) return false;
        var isDone = game.Ask(turn =>
        {
            var (own, his) = (Bands.Of(turn, game.Ruler.Id), Bands.Of(turn, other.Id));
            // If he leads 8 and this one is a plain member of 5, this one goes over to 8. If he
            // does not lead, or both do, he comes to 5. Without an alliance of his own this one
            // joins the other's, and if neither has one the result is false.
            if (own.Band > 0 && (his.Post != Bands.Leader || own.Post == Bands.Leader)) Bands.Join(turn, other.Id, own.Band);
            else if (his.Band > 0 && own.Post != Bands.Leader) Bands.Join(turn, game.Ruler.Id, his.Band);
            else return false;
            return true;
        });
        // The change was made in the realm, so the client has to fetch the news before it can show
        // it.
        if (isDone) game.News();
        return isDone;
    }

    /// <summary>Wherever one of his cities stands.</summary>
    internal static bool GoToHim(Wanderer game)
    {
        if (game.Other is not { } other || game.Ruler.Id == other.Id) return false;
        MarchDeeds.GoWhereTroopsAre(game);
        // The place is read from the realm's entry of the city, so it holds even after he has
        // moved.
        var (x, y) = Wanderer.Place(other.City(game.One(other.Cities)).Entry);
        return game.TapTile(x, y);
    }

    [Deed(ForTwo = true)]
    private static bool WriteToTheOther(Wanderer game)
    {
        if (game.Other is not { } other) return false;
        game.Open("EmailMenu");
        if (Wanderer.At<EmailMenu>() is not { } mails || !game.Press(mails.btnCompose) || game.Part<ComposeObj>() is not { } letter) return false;
        game.Write(letter.inputTo, other.Name);
        game.Write(letter.inputSubject, "Hello");
        game.Write(letter.inputMessage.Text, "Who is there?");
        return game.Order(letter.btnSend) || game.Shows("ToastMsg.SentMailSuccess");         // the request has the name of one for news
    }

    /// <summary>He founds an alliance, asks to join the other's, or lets him in.</summary>
    [Deed(ForTwo = true)]
    private static bool AllyWithTheOther(Wanderer game)
    {
        if (game.Other is not { } other || IsAlly(game)) return false;
        // Without an alliance he asks to join if the other leads one, and otherwise founds his
        // own.
        if (!BandDeeds.IsMember(game)) return game.Ask(turn => Bands.Of(turn, other.Id).Post) == Bands.Leader ? AskToJoin(game, other) : Found(game);
        // A plain member can let nobody in, so he leaves, and a later try can found or ask.
        return Leads(game) ? LetIn(game) : BandDeeds.Leave(game);
    }

    /// <summary>Seldom he founds an alliance: much can only be done in an old one.</summary>
    internal static bool ComesToLead(Wanderer game) =>
        Leads(game) || game.Other != null && game.Number(5) == 0 && (!BandDeeds.IsMember(game) || BandDeeds.Leave(game)) && Found(game);

    private static bool Leads(Wanderer game) => game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Post) == Bands.Leader;

    private static bool Found(Wanderer game)
    {
        game.GoHome();
        if (!game.Press("MainChrome.AllianceTab_Title") || !game.Tap("AllianceInfo.StartOwn") || game.Part<AllianceInfo1>() is not { } page) return false;
        // The number makes it unlikely that the name is already taken.
        game.Write(page.aln_it_name, "Band " + game.Number(10_000).ToString(System.Globalization.CultureInfo.InvariantCulture));
        game.Write(page.aln_it_desc, "Friends");
        return game.Order(page.aln_btn_creat);
    }

    private static bool AskToJoin(Wanderer game, Player other)
    {
        game.GoHome();
        if (!game.Press("MainChrome.AllianceTab_Title") || !game.Tap("AllianceInfo.NoAlliance") || !game.Tap("AllianceAll.Title")) return false;
        // The name comes from the realm, and serves both to search and to find the row among the
        // results.
        var name = game.Ask(turn => Bands.Name(turn, Bands.Of(turn, other.Id).Band));
        if (game.Part<AllianceSearchBar>() is not { } search) return false;
        game.Write(search.it_search, name);
        game.Press(search.btn_search);
        return game.Tap(name) && game.Order(game.Buttons("AllianceInfo.JoinAlliance").Any() ? "AllianceInfo.JoinAlliance" : "Alliance.RequestJoin_Button");
    }

    private static bool LetIn(Wanderer game)
    {
        game.Open("AllianceMenu");
        // Everyone who waits is ticked; one time in five they are refused, otherwise accepted.
        return game.Tap("Alliance.Pending_Member_Content") && game.Part<Info2_Pending>() is { } page && Tick(game, page.check_all) && game.Order(game.Number(5) == 0 ? page.btn_refuse : page.btn_accept);
    }

    internal static bool Tick(Wanderer game, ToggleButton box)
    {
        // A click on a ticked box would clear it, so it is clicked only when empty. The result is
        // true so that the call can stand in a chain of conditions.
        if (!box.selected) game.Click(box);
        game.Rest();
        return true;
    }

    /// <summary>Whoever leads an alliance sends him away.</summary>
    [Deed(ForTwo = true)]
    private static bool PartFromTheOther(Wanderer game)
    {
        // He must lead before he can send anyone away, so that comes first. As he leads by then,
        // Befriend brings the other into his alliance and not the reverse.
        if (!ComesToLead(game) || !IsAlly(game) && !Befriend(game)) return false;
        game.Open("AllianceMenu");
        return game.Tap("Alliance.Members") && game.Tap(game.Other!.Name) && Wanderer.At<AllianceUserProfile>() is { } page && game.Order(page.btn_remove);
    }

    /// <summary>
    /// Two rulers without an alliance both have 0 and are no allies, hence the check for more than
    /// 0.
    /// </summary>
    internal static bool IsAlly(Wanderer game) => game.Other is { } other && game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Band is > 0 and var band && band == Bands.Of(turn, other.Id).Band);
}
