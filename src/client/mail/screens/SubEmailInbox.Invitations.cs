/*
 * Answers an alliance's invitation from the opened mail. OnAccept runs through checks that each
 * end the attempt or lead elsewhere, and sends the acceptance only after the last. OnRefuse
 * declines and deletes the mail at once. Both rely on g_header and g_userId as ShowHeader left
 * them.
 */
namespace Highmarch.Client;

// Another alliance invites the player.
public sealed partial class SubEmailInbox
{
    private bool CanAnswer => !g_isSystemUser && g_userId != 0 && g_userId != Datas.Instance.tvuid();

    /// <summary>Accepts an invitation. A leader has to give his alliance to somebody else first; a member is asked whether he would leave it.</summary>
    public override void OnAccept()
    {
        if (!CanAnswer || g_header is not { } header) return;
        // Held in locals, because the question and the replies may be answered when the page
        // already shows another mail.
        var (alliance, inviter, own) = (_Global.INT32(header["fromAllianceId"]), g_userId, Alliance.Instance);
        if (alliance == 0 || alliance == own.MyAllianceId())
        {
            Delete(header);
            return;
        }
        if (Building.Instance.getMaxLevelForType(Constant.Building.EMBASSY) == 0)
        {
            Building.Instance.AskFor(Constant.Building.EMBASSY, "Alliance.BuildAnEmbassy");
            return;
        }
        if (own.IsChancellor() && own.MyAllianceId() > 0)
        {
            if (!own.hasGetAllianceInfo)
            {
                own.reqAllianceInfo(() =>
                {
                    // Starts again from the top now that the member count is known. Without the
                    // loaded info it stops here instead of asking over and over.
                    if (g_header == header && own.hasGetAllianceInfo) OnAccept();
                });
                return;
            }
            // A leader with 5 members is sent to choose a successor; one who is alone goes on to
            // the warning below.
            if (own.myAlliance?.membersCount > 1)
            {
                MenuMgr.Instance.Ask(new(Datas.getArString("AllianceInfo.ResignDescription"), () => MenuMgr.Instance.PushMenu("AssignLeaderMenu", null))
                {
                    Title = Datas.getArString("AllianceInfo.LeaveAlliance"), Confirm = "AllianceInfo.Resign", Shape = QuestionShape.Long,
                });
                return;
            }
        }
        var warning = own.myAlliance?.membersCount == 1 ? "AllianceInfo.YouAreOnlyPersonDescription" : "Alliance.AlreadyInAlliance";
        if (own.MyAllianceId() <= 0) Accept();
        else MenuMgr.Instance.Ask(new(Datas.getArString(warning), Accept) { Confirm = "Common.Yes", Cancel = "Common.No", Shape = QuestionShape.High });

        // The mail goes only when DoAccept calls back, so it is still there until then.
        void Accept() => own.DoAccept(inviter, alliance, _ => Delete(header));
    }

    public override void OnRefuse()
    {
        if (!CanAnswer || g_header is not { } header) return;
        var alliance = _Global.INT32(header["fromAllianceId"]);
        if (alliance != 0 && alliance != Alliance.Instance.MyAllianceId()) Alliance.Instance.DoRefuse(g_userId, alliance);
        Delete(header);
    }
}
