/*
 * Carries out an alliance officer's decisions through the alliance menu: diplomacy, conditions for
 * joining, description, language, messages on the wall and the overthrow of a leader. Most deeds
 * first make sure through ComesToLead that he holds a leading place, and OpenItsPage does this for
 * those that start from the alliance's main page. OverthrowTheOther instead arranges the posts
 * directly in the engine and lets time pass until the request is decided.
 */
using System.Globalization;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What officers decide for their alliance: friends and enemies, who may join, what it says of itself, and who leads it.</summary>
internal static class OfficeDeeds
{
    /// <summary>Mostly about the other's alliance, else about that of a neighbour.</summary>
    [Deed(ForTwo = true)]
    private static bool ChooseAFriendOrAnEnemy(Wanderer game)
    {
        if (!CompanyDeeds.ComesToLead(game)) return false;
        var near = game.Near(spot => spot.Ruler > 0 && !Rulers.IsPlayer(spot.Ruler));
        var name = game.Ask(turn =>
        {
            // A missing other counts as alliance 0, the same as belonging to none.
            var (own, his) = (Bands.Of(turn, game.Ruler.Id).Band, game.Other is { } other ? Bands.Of(turn, other.Id).Band : 0);
            // The other's alliance is taken if he has one and it is not the ruler's own; otherwise
            // that of the neighbour, and without a neighbour the name is looked up for ruler 0.
            return Bands.Name(turn, his > 0 && his != own ? his : Bands.Of(turn, near?.Ruler ?? 0).Band);
        });
        if (name == "") return false;
        game.Open("AllianceMenu");
        if (!game.ScrollTo("AllianceInfo.SetDiplomacy") || !game.Tap("AllianceInfo.SetDiplomacy") || game.Part<Info2_DipSet>() is not { } page) return false;
        game.Write(page.it_in, name);
        if (!game.Press(page.btn_search) || !game.Comes(() => game.Shows(name))) return false;
        CompanyDeeds.Tick(game, page.check_all);
        // Friendly stands twice in the list, so it comes up in two of four cases, neutral and
        // hostile in one each.
        return game.Order(game.One([page.btn_friendly, page.btn_friendly, page.btn_neutral, page.btn_hostile]));
    }

    /// <summary>Another one leads, and has not been seen for long: whoever has the right to it gets his office ten minutes later.</summary>
    [Deed(ForTwo = true)]
    private static bool OverthrowTheOther(Wanderer game)
    {
        // The other must lead already. The ruler is then put into the same alliance one post below
        // him, and the client is told the news before the menu is opened.
        if (game.Other is not { } other || !game.Ask(turn =>
            {
                if (Bands.Of(turn, other.Id) is not { Band: > 0, Post: Bands.Leader } led) return false;
                Bands.Join(turn, game.Ruler.Id, led.Band, Bands.Leader + 1);
                return true;
            })) return false;
        game.News();
        game.Open("AllianceMenu");
        if (!game.Tap("Alliance.Members")) return false;
        // The leader has to count as away both when the request is made and while it waits, so his
        // last visit is set back here and once more after the order.
        Forget();
        if (!game.Tap(other.Name) || Wanderer.At<AllianceUserProfile>() is not { } page || !game.Order(page.btn_remove)) return false;
        Forget();
        // One second more than the time to answer, so that the request is due by the time he
        // looks.
        game.Sleep(Offices.TimeToAnswer + 1);
        // Either outcome is accepted, the ruler leading or the other still in office; it is false
        // only when neither of them leads.
        return game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Post == Bands.Leader) || game.Ask(turn => Bands.Of(turn, other.Id).Post == Bands.Leader);

        void Forget() => game.Ask(turn => turn.Player(other.Id)!.LastSeen = turn.Now - 2 * Offices.Away);
    }

    [Deed(ForTwo = true)]
    private static bool SetWhoMayJoin(Wanderer game)
    {
        if (!OpenItsPage(game, page => page.btn_joinCondition) || Wanderer.At<AllianceConditionPopup>() is not { } terms) return false;
        // The switch is turned over from whatever it was, so the order has a change to save each
        // time.
        game.Click(terms.m_switchForRecruiting);
        game.Rest();
        return game.Order(terms.m_btnEdit);
    }

    [Deed(ForTwo = true)]
    private static bool DescribeTheAlliance(Wanderer game)
    {
        if (!OpenItsPage(game, page => page.btn_des) || Wanderer.At<AllianceDesPopup>() is not { } words) return false;
        game.Tap(game.One(["Common.Description", "AllianceWelcomemsg.Tabname"])!);
        // The same button serves twice: the first press opens the text for writing, and the order
        // below sends it.
        if (!game.Press(words.btnDone)) return false;
        // The number makes it likely that the words differ from those already there.
        game.Write(words.input_des, "We are " + game.Number(10_000).ToString(CultureInfo.InvariantCulture));
        return game.Order(words.btnDone);
    }

    [Deed(ForTwo = true)]
    private static bool ChooseItsLanguage(Wanderer game)
    {
        if (!OpenItsPage(game, page => page.id_language) || Wanderer.At<AllianceLanguageMenu>() is not { } all) return false;
        if (game.Pick<AllianceLanguageItem>(row => row.defultBtn) is not { } language) return false;
        game.Click(language.defultBtn);
        game.Rest();
        return game.Order(all.btn);
    }

    [Deed]
    private static bool TakeWordsFromTheWall(Wanderer game)
    {
        game.Open("AllianceMenu");
        // When the wall has no message he may delete, he writes one himself and looks again.
        return game.Tap("Common.AllianceWall") && (HasAny() || BandDeeds.WriteOnTheWall(game) && HasAny()) && game.Order(game.OneOf<AllianceWallItem>(row => row.btnDelete));

        bool HasAny() => game.Comes(() => game.Pick<AllianceWallItem>(row => row.btnDelete) != null);
    }

    /// <summary>
    /// The caller names the button through a function, because the page that holds it exists only
    /// once the menu is open.
    /// </summary>
    private static bool OpenItsPage(Wanderer game, Func<Info2_Main, Button> way)
    {
        if (!CompanyDeeds.ComesToLead(game)) return false;
        game.Open("AllianceMenu");
        return game.Part<Info2_Main>() is { } page && game.Press(way(page));
    }
}
