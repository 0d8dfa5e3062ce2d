using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The alliance: what its members give, ask for, learn, buy and say.</summary>
internal static class BandDeeds
{
    [Deed]
    private static bool AskTheAllianceForHelp(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        if (!game.City.Jobs.HasChildren) GrowthDeeds.Grow(game);
        game.GoHome();
        if (!game.Press(game.One(game.Buttons("Common.Speedup").Where(button => game.Beside(button).Any(it => it.Text.Contains("(Lv.", StringComparison.Ordinal))))) || !game.Press("SpeedUp.Request_Alliance_Help")) return false;
        return game.Order("Common.Send_button");
    }

    [Deed]
    private static bool HelpInTheChat(Wanderer game)
    {
        game.Open("ChatMenu");
        game.Tap("Common.Alliance");
        if (game.One(game.Drawn.Where(it => it.Text.StartsWith("Please help me", StringComparison.Ordinal))) is not { Widget: not null } call) return false;
        return game.Order(() => game.Drawn.Where(it => it.Text == call.Text).Select(line => game.Drawn.FirstOrDefault(it => it is { Widget: Button, Area: { X: > 540, Width: < 70 } } && Math.Abs(it.Area.Y - line.Area.Y) < 5)).FirstOrDefault());
    }

    [Deed]
    private static bool SayHello(Wanderer game)
    {
        game.Open("ChatMenu");
        game.Tap(game.One(["Common.Alliance", "Common.Global"])!);
        if (game.Drawn.LastOrDefault(it => it.Text == "140 characters at most") is not { Widget: not null } line) return false;
        game.Write(line, "Hello " + (char)('a' + game.Number(26)));
        return game.Order("Common.Send_button");
    }

    [Deed]
    private static bool AskForGoods(Wanderer game)
    {
        if (!OpenForMembers(game, "AllianceRequestPopup")) return false;
        if (game.Number(2) == 0) game.Tap("Common.Reinforce");
        else game.Slide(150, 440, 348 + 60 * game.Number(5));
        return game.Order("Common.Send_button");
    }

    [Deed]
    private static bool GiveGoods(Wanderer game)
    {
        if (!OpenForMembers(game, "AllianceMenu") || !game.Press("Alliance.info_donatebtn")) return false;
        game.Slide(80, 400, 248 + 122 * game.Number(5));
        return game.Order("Alliance.info_dummy_alliancedonation_donatebtn", game.Drawn.Where(it => it.Area.X > 420 && it.Text != "" && it.Text.All(letter => char.IsDigit(letter) || letter == ',')).Select(it => (game.Beside(it with { Area = it.Area with { Y = it.Area.Y - 60, Height = 60 } }).First(other => other.Text != "").Text, -Wanderer.Amount(it.Text))));
    }

    [Deed]
    private static bool GiveItems(Wanderer game)
    {
        if (!OpenForMembers(game, "AllianceMenu") || !game.Press("Alliance.info_dummybtn")) return false;
        return game.One(game.Drawn.Where(it => it is { Widget: Button { disabled: false } } && it.Text.StartsWith("Give ", StringComparison.Ordinal) && char.IsDigit(it.Text[5]))) is { Widget: not null } give
            && game.Order(() => give, (game.Drawn.Last(it => it.Text != "" && it.Area.Y < give.Area.Y - 60 && it.Area.Y > give.Area.Y - 90).Text, -Wanderer.Amount(give.Text[5..])));
    }

    [Deed]
    private static bool LearnASkill(Wanderer game)
    {
        if (!OpenForMembers(game, "AllianceSkillMenu")) return false;
        if (game.One(game.Drawn.Where(it => it is { Widget: Button, Area: { X: > 560, Width: < 60 } })) is not { Widget: not null } skill || !game.Press(skill)) return false;
        return game.Order("Alliance.info_allianceskill_upgradebtn");
    }

    [Deed]
    private static bool BuyInTheAlliancesShop(Wanderer game)
    {
        if (!OpenForMembers(game, "AvaShopMenu")) return false;
        game.Tap(game.One(["Allianceshop.basicshoptitle", "Allianceshop.Mysteryshoptitle"])!);
        for (var rolls = game.Number(6); rolls > 0; rolls--) game.Wheel(320, 600, 6);
        return game.One(game.Drawn.Where(it => it is { Widget: Button { disabled: false }, Area.Height: > 50 } && it.Text.StartsWith("Buy", StringComparison.Ordinal))) is { Widget: not null } buy && game.Order(() => buy);
    }

    [Deed]
    private static bool WriteOnTheWall(Wanderer game)
    {
        game.Open("AllianceMenu");
        if (!game.Tap("Common.AllianceWall") || game.Drawn.LastOrDefault(it => it.Text == "140 characters at most") is not { Widget: not null } line) return false;
        game.Write(line, "Good hunting " + (char)('a' + game.Number(26)));
        return game.Order("Common.Send_button");
    }

    [Deed]
    internal static bool JoinAnAlliance(Wanderer game)
    {
        if (IsMember(game)) return false;
        game.GoHome();
        if (!game.Press("Common.Alliance") || !game.Tap("AllianceInfo.NoAlliance") || !game.Tap("AllianceAll.Title")) return false;
        if (game.One(game.Drawn.Where(it => it is { Widget: SimpleButton or Button, Area: { Width: > 500, Height: > 60, Y: > 300, Bottom: < 900 } })) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        return game.Order(game.Buttons("AllianceInfo.JoinAlliance").Any() ? "Join" : "Ask to join");
    }

    /// <summary>Seldom: much can only be done by a member.</summary>
    [Deed]
    private static bool LeaveTheAlliance(Wanderer game)
    {
        return IsMember(game) && game.Number(5) == 0 && Leave(game);
    }

    internal static bool Leave(Wanderer game)
    {
        game.GoHome();
        if (!game.Press("Common.Alliance")) return false;
        game.Wheel(320, 800, 20);
        return game.Press("AllianceInfo.LeaveAlliance") && game.Order("AllianceInfo.LeaveAlliance");
    }

    /// <summary>Nothing leads there who belongs to no alliance.</summary>
    private static bool OpenForMembers(Wanderer game, string menu)
    {
        if (!IsMember(game)) return false;
        game.Open(menu);
        return true;
    }

    internal static bool IsMember(Wanderer game) => game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Band) > 0;
}
