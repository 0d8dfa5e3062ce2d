/*
 * Handles one endpoint that sends a letter either to a single ruler or to many members of the
 * caller's alliance. The type in the form decides: "user" checks the recipient, writes to him and
 * returns early, and all other types go on to the alliance's part. There the type also sets which
 * membership check applies and who is written to.
 */
namespace Highmarch.Realm;

/// <summary>Letters from the alliance's screens: to one ruler, to all members, or to the officers.</summary>
internal sealed class BandMail : IArea
{
    public void Open(Endpoints at) => at.Add("sendMessage.php", call =>
    {
        var (turn, own, type) = (call.Turn, call.Player.Id, call.Form.Word("type"));
        var (subject, text) = (call.Form.Text("subject", 0, Limits.LongestAllianceSubject), call.Form.Text("message", 0, Limits.LongestLetter, lines: true));
        if (type == "user")
        {
            var to = Rulers.Find(turn, call.Form.Int("toIds")) ?? throw new Refusal(Refusal.BadRequest, "Nobody has this number.");
            Household.CheckIsHere(turn, to.Id);
            if (!Ignores.Reads(turn, to.Id, own)) throw new Refusal(Constant.ErrorCode.TakesNoMail, "He takes no letters from there.");
            Mail.Write(turn, own, to, subject, text);
            Answers.ToLetter(turn, own, to.Id, subject);
            return null;
        }
        var (_, band, _) = type switch
        {
            "allianceall" => Membership.Of(call),
            "alliance" or "alliancesys" => Membership.With(call, BandRight.OfficialMail),
            _ => throw new Refusal(Refusal.BadRequest, "There are letters to rulers and to alliances."),
        };
        // Called once for the whole letter, before the loop, with the alliance's number negated
        // where a ruler's would stand.
        Measure.Letter(turn, own, -band);
        var name = Bands.Name(turn, band);
        var official = type == "alliancesys" ? Tree.Of(("messageType", (int)Constant.MessageType.AllianceSys), ("allianceName", name)) : null;
        // "alliance" reaches officers only, the other two types all members. The sender, rulers
        // whom nobody plays and those who ignore him are passed over without a refusal.
        foreach (var member in Bands.Members(turn, band))
            if (member != own && Rulers.IsPlayer(member) && (type != "alliance" || Bands.Of(turn, member).Post < Bands.Member) && Ignores.Reads(turn, member, own))
                Mail.Send(turn, own, member, subject, text, more: official);
        Mail.Copy(turn, own, 0, name, subject, text);
        return null;
    });
}
