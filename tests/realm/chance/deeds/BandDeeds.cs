/*
 * Plays an alliance member through the client's menus. A method marked Deed gives false when it
 * finds nothing to do, and otherwise mostly the result of Order, whose pairs name a good and its
 * expected change, below zero for what is given away. OpenForMembers guards the menus that need an
 * alliance, while IsMember and HasFriends ask the realm itself. Where a deed needs means, such as
 * points or a treasury, they are put into the realm first.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The alliance: what its members give, ask for, learn, buy and say.</summary>
internal static class BandDeeds
{
    /// <summary>
    /// Help can be asked for a running job, so one is begun when the city has none, and half the
    /// time even when it has.
    /// </summary>
    [Deed]
    private static bool AskTheAllianceForHelp(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        if (!game.City.Jobs.HasChildren || game.Number(2) == 0) GrowthDeeds.Grow(game);       // he may have asked already
        return WorkDeeds.OpenAWork(game) && game.Press("SpeedUp.Request_Alliance_Help") && game.Order("Common.post");
    }

    [Deed]
    private static bool HelpInTheChat(Wanderer game)
    {
        game.Open("ChatMenu");
        return game.Tap("Common.Alliance") && game.Order(game.OneOf<MessageBalloon>(line => line.btnHelp));
    }

    [Deed]
    private static bool SayHello(Wanderer game)
    {
        game.Open("ChatMenu");
        // Either page will do, as Say writes in whichever is in front.
        game.Tap(game.One(["Common.Alliance", "Common.Global"])!);
        return Say(game, "Hello " + (char)('a' + game.Number(26)));
    }

    /// <summary>In the page of the chat that is in front.</summary>
    internal static bool Say(Wanderer game, string text)
    {
        // Gives false when the chat is not in front, so callers open it first.
        if (Wanderer.At<ChatMenu>() is not { } chat) return false;
        game.Write(chat.g_messageTxt.button!, text);
        return game.Order("Common.Send_button");
    }

    /// <summary>
    /// Half the time he asks for troops, otherwise for a good, whose bar he slides first.
    /// </summary>
    [Deed]
    internal static bool AskForGoods(Wanderer game)
    {
        if (!OpenForMembers(game, "AllianceRequestPopup")) return false;
        if (game.Number(2) == 0) game.Tap("Common.Reinforce");
        else game.Slide(game.Pick<ResRequestItem>(bar => bar.resourceBar)?.resourceBar);
        return game.Order("Common.Send_button");
    }

    [Deed]
    private static bool GiveGoods(Wanderer game)
    {
        if (!OpenForMembers(game, "AllianceMenu") || !game.Press("Alliance.info_donatebtn") || game.Pick<DonateResItem>(row => row.slider) is not { } good) return false;
        // The slider is moved before the amount is read, so the expected loss is what the field
        // shows afterwards.
        game.Slide(good.slider);
        return game.Order("Alliance.info_dummy_alliancedonation_donatebtn", (good.l_name.txt, -Wanderer.Amount(good.input_number.txt)));
    }

    [Deed]
    private static bool GiveItems(Wanderer game)
    {
        // The amount is taken from the text of the button itself, and the item's count must fall
        // by as much.
        if (!OpenForMembers(game, "AllianceMenu") || !game.Press("Alliance.info_dummybtn") || game.Pick<AllianceDonateItem>(row => row.useBtn) is not { } item) return false;
        return game.Order(item.useBtn, (item.itemName.txt, -Wanderer.Amount(Wanderer.Blank("Alliance.info_dummy_entrust5stonesbtn", item.useBtn.txt))));
    }

    [Deed]
    private static bool LearnASkill(Wanderer game)
    {
        // The alliance's treasury is filled first so that the skill can be paid for. Without an
        // alliance nothing is earned, and OpenForMembers then ends the deed. The 0 is there
        // because Ask has to return something.
        game.Ask(turn => { if (Bands.Of(turn, game.Ruler.Id).Band is > 0 and var band) Treasury.Earn(turn, band, 1000); return 0; });
        return OpenForMembers(game, "AllianceSkillMenu") && game.Press(game.OneOf<AllianceSkillItem>(row => row.arrowBtn)) && game.Order("Alliance.info_allianceskill_upgradebtn");
    }

    /// <summary>For what he has done for his alliance.</summary>
    internal static void EarnPoints(Wanderer game) =>
        game.Ask(turn => { Gifts.Earn(turn.Player(game.Ruler.Id)!, 5000 - Gifts.Points(turn.Player(game.Ruler.Id)!)); return 0; });

    [Deed]
    private static bool BuyInTheAlliancesShop(Wanderer game)
    {
        // Hands him what is lacking to 5000 points: with 1200 he gets 3800.
        EarnPoints(game);
        if (!OpenForMembers(game, "AvaShopMenu")) return false;
        game.Scroll();
        return game.Order(game.OneOf<AvaShopItem>(row => row.btnSelect));
    }

    [Deed]
    internal static bool WriteOnTheWall(Wanderer game)
    {
        game.Open("AllianceMenu");
        // The field is found by its hint, the last one drawn with that text.
        if (!game.Tap("Common.AllianceWall") || game.Saying("Common.MaxCharacters").LastOrDefault() is not { Widget: not null } line) return false;
        game.Write(line, "Good hunting " + (char)('a' + game.Number(26)));
        return game.Order("Common.Send_button");
    }

    [Deed]
    internal static bool JoinAnAlliance(Wanderer game)
    {
        // A member stays nine times in ten; the tenth time he must have left before he looks for
        // another alliance.
        if (IsMember(game) && (game.Number(10) > 0 || !Leave(game))) return false;
        game.GoHome();
        if (!game.Press("Common.Alliance") || !game.Tap("AllianceInfo.NoAlliance") || !game.Tap("AllianceAll.Title")) return false;
        if (game.One(game.Rows()) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        // An alliance that takes anybody shows the button to join. Otherwise he can just send a
        // request.
        return game.Order(game.Buttons("AllianceInfo.JoinAlliance").Any() ? "AllianceInfo.JoinAlliance" : "Alliance.RequestJoin_Button");
    }

    /// <summary>Seldom: much can only be done by a member.</summary>
    [Deed]
    private static bool LeaveTheAlliance(Wanderer game)
    {
        return IsMember(game) && game.Number(5) == 0 && Leave(game);
    }

    /// <summary>
    /// The first press on the button to leave opens the question. If it offers to resign, a
    /// successor has to be chosen; if not, a button with the same text confirms.
    /// </summary>
    internal static bool Leave(Wanderer game)
    {
        game.GoHome();
        if (!game.Press("Common.Alliance")) return false;
        game.ScrollDown();
        if (!game.Press("AllianceInfo.LeaveAlliance")) return false;
        return game.Press("AllianceInfo.Resign")
            ? game.Order(game.OneOf<AllianceLeaveItem>(member => member.btnSelect))         // somebody else has to lead
            : game.Order("AllianceInfo.LeaveAlliance");
    }

    /// <summary>Nothing leads there who belongs to no alliance.</summary>
    private static bool OpenForMembers(Wanderer game, string menu)
    {
        if (!IsMember(game)) return false;
        game.Open(menu);
        return true;
    }

    /// <summary>Whether rulers whom nobody plays are with him. Who has founded an alliance of his own seldom gives it up for them.</summary>
    internal static bool HasFriends(Wanderer game)
    {
        // Having joined does not settle it: the members are asked for anew at the end, since the
        // new alliance may be one without unplayed rulers, or the request may still be waiting.
        if (!IsMember(game)) JoinAnAlliance(game);
        else if (!HasAny() && game.Number(5) == 0 && Leave(game)) JoinAnAlliance(game);
        return HasAny();

        bool HasAny() => game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Band is > 0 and var band && Bands.Members(turn, band).Any(member => !Rulers.IsPlayer(member)));
    }

    /// <summary>
    /// An alliance has a number above 0, so 0 means that he belongs to none.
    /// </summary>
    internal static bool IsMember(Wanderer game) => game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Band) > 0;
}
