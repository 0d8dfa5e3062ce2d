using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What one ruler does and another one finds on his own screens: an invitation, an office, a request, land and fields of his.</summary>
internal static class MeetingDeeds
{
    /// <summary>Whoever leads an alliance writes to him from the map.</summary>
    [Deed(ForTwo = true)]
    private static bool InviteTheOther(Wanderer game)
    {
        if (!CompanyDeeds.ComesToLead(game) || !BeFree(game) || !CompanyDeeds.GoToHim(game)) return false;
        return GameMain.Instance.getMapController()?.tileInfoPopUp is { } page && game.Press(page.inviteBtn) && game.Part<ComposeObj>() is { } letter && game.Order(letter.btnSend);
    }

    /// <summary>The other takes letters, and belongs to no alliance any more.</summary>
    private static bool BeFree(Wanderer game) => game.Other is { } other && game.Ask(turn =>
    {
        turn.Player(other.Id)!.Own.Remove("blocked");
        if (Bands.Of(turn, other.Id).Band > 0) Bands.Join(turn, other.Id, 0);
        return true;
    });

    /// <summary>He may belong to another alliance by then: he is asked whether he leaves it.</summary>
    [Deed(ForTwo = true)]
    private static bool AnswerAnInvitation(Wanderer game)
    {
        var subject = Datas.getArString("Alliance.InviteSubject");
        // An old one may hold no more.
        if ((game.Number(2) == 0 || !OpenTheBox()) && (!game.Meanwhile(nameof(InviteTheOther)) || !OpenTheBox())) return false;
        game.Click(Invitations().First());
        game.Rest();
        if (!game.MaySitThere() || game.Part<SubEmailInbox>() is not { } page) return false;
        return game.Number(4) == 0 ? game.Order(page.btnRefuse) : game.Order(page.btnAccept) || game.Order("Common.Yes");

        bool OpenTheBox()
        {
            game.GoHome();
            DayDeeds.OpenTheMail(game, "Common.Inbox");
            return game.Comes(() => Invitations().Any());
        }

        IEnumerable<GuiDrawn> Invitations() => game.Drawn.Where(it => it.Enabled && it.Text.StartsWith(subject, StringComparison.Ordinal));
    }

    /// <summary>Another office, up to the highest, or the name of the best member.</summary>
    [Deed(ForTwo = true)]
    private static bool GiveTheOtherAnOffice(Wanderer game)
    {
        if (!CompanyDeeds.ComesToLead(game) || !CompanyDeeds.IsAlly(game) && !CompanyDeeds.Befriend(game)) return false;
        game.Open("AllianceMenu");
        if (!game.Tap("Alliance.Members") || !game.Tap(game.Other!.Name) || Wanderer.At<AllianceUserProfile>() is not { } page) return false;
        if (game.Number(4) == 0) return game.Order(page.btn_makeMVP);
        if (!game.Press(page.btn_position) || Wanderer.At<AllianceMemberRightsMenu>() is not { } offices) return false;
        if (game.One(offices.m_right.Where(office => office is { disabled: false, selected: false })) is not { } office) return false;
        game.Click(office);
        game.Rest();
        return game.Order(offices.m_btnOk) || game.Order("Common.Confirm");
    }

    /// <summary>The other asks his alliance for goods or troops, and this one is quicker than those whom nobody plays.</summary>
    [Deed(ForTwo = true)]
    private static bool SendWhatTheOtherAsksFor(Wanderer game)
    {
        if (!CompanyDeeds.IsAlly(game) && !CompanyDeeds.Befriend(game)) return false;
        MarchDeeds.GoWhereTroopsAre(game);
        if (!game.Meanwhile(nameof(BandDeeds.AskForGoods))) return false;
        game.Open("ChatMenu");
        if (!game.Tap("Common.Alliance") || !game.Comes(() => Wishes().Any(), 25)) return false;
        return game.Press(game.OneOf<MessageBalloon>(line => Wishes().Contains(line.alliance.txt) ? line.btnHelp : null)) && MarchDeeds.Lead(game);

        IEnumerable<string> Wishes() => ((string[])["Alliance.ResourceRequest", "Alliance.ReinforceRequest"]).Where(game.Shows).Select(Datas.getArString);
    }

    /// <summary>Friends stand on his land, too, and on his fields of the tournament.</summary>
    [Deed(ForTwo = true)]
    private static bool GuardTheOthersLand(Wanderer game) =>
        (CompanyDeeds.IsAlly(game) || CompanyDeeds.Befriend(game)) && GoToHisLand(game) && game.Press("Common.Reinforce") && MarchDeeds.Lead(game);

    [Deed(ForTwo = true)]
    private static bool TakeLandFromTheOther(Wanderer game) => (!CompanyDeeds.IsAlly(game) || game.Number(5) == 0 && BandDeeds.Leave(game)) && GoToHisLand(game) && MarchDeeds.Attack(game);

    private static bool GoToHisLand(Wanderer game)
    {
        if (game.Other is not { } other) return false;
        MarchDeeds.GoWhereTroopsAre(game);
        var land = other.Seed.Children("wilderness").SelectMany(city => city.Value.Children()).Select(tile => (X: tile.Value.Int("xCoord"), Y: tile.Value.Int("yCoord")));
        return game.One(land.Concat(LandDeeds.Fields(game, other))) is { X: > 0 } place && game.TapTile(place.X, place.Y);
    }

    /// <summary>To all members, or to the officers, also in the alliance's name: the other one finds it in his box.</summary>
    [Deed]
    private static bool WriteToTheAlliance(Wanderer game)
    {
        if (!BandDeeds.IsMember(game)) return false;
        game.Open("AllianceMenu");
        game.ScrollDown();
        if (!game.Press("MembersInfo.MsgEveryone") || Wanderer.At<AllianceMail>() is not { } letter) return false;
        if (game.Number(2) == 0) game.Click(game.Seen(game.One<UIObject>([letter.radio_officer, letter.chk_isOfficer])));
        game.Write(letter.it_subject, "Tonight");
        game.Write(letter.it_message, "Who is there?");
        return game.Order(letter.btn_Send);
    }

    [Deed]
    private static bool MarkAPlace(Wanderer game)
    {
        if (!MarchDeeds.Tap(game, (_, spot) => spot.Ruler != game.Ruler.Id) || GameMain.Instance.getMapController()?.tileInfoPopUp is not { } page || !game.Press(page.bookmarkBtn)) return false;
        game.Write(page.inputTextBookmarkName, "Berg" + (char)('a' + game.Number(26)));
        game.Press(game.One([page.buttonFavorite, page.buttonFriendly, page.buttonHostile])!);
        return game.Order("Common.Save_Button");
    }

    /// <summary>A new name is kept however he leaves the page.</summary>
    [Deed]
    private static bool RenameAMark(Wanderer game)
    {
        game.Open("BookmarkMenu");
        if (Wanderer.At<BookmarkMenu>() is not { } page || !game.Comes(game.IsAnswered, 20) || !game.Press(page.btn_edit)) return false;
        game.Wait(1);           // the rows slide
        if (game.Pick<BookmarkItem>(row => row.btnEdit) is not { } mark) return false;
        game.Click(mark.btnEdit);
        game.Rest();
        game.Write(mark.inputTextTitle, "Tal" + game.Number(1000).ToString(System.Globalization.CultureInfo.InvariantCulture));
        return game.Order(page.btn_home);
    }
}
