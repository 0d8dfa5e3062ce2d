/*
 * Decides when to ask the player to invite friends, and turns a part of the screen into an image
 * that can be shared. OpenShareMenu asks IsInvitationDue, which weighs the session number against
 * ShareCounts; either answer to the popup clears isShareDlgOpened, without which no further popup
 * could open. SaveGearShareTexture has to finish before ShareFBPhoto has an image to send. Replies
 * of the sharing service are passed on as menu notifications.
 */
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

// The player is asked now and then to bring his friends, and can show them his gear.
public sealed partial class GameMain
{
    private const int YoungSessions = 10, DaysBeforeInvitation = 7;
    private const double DaySeconds = 86400;

    private bool isShareDlgOpened;
    private SKImage? gearShareTexture;

    private void OpenShareMenu()
    {
        // The order of these tests matters, because IsInvitationDue may store the session as the
        // last one with a popup: for a player who joined 3 days ago the next test refuses, yet the
        // session is used up.
        if (migrateState() > 0 || !IsInvitationDue() || (unixtime - getJoinTime()) / DaySeconds < DaysBeforeInvitation || isShareDlgOpened) return;
        isShareDlgOpened = true;
        MenuMgr.Instance.Ask(new(Datas.getArString("Share.InvitePopup"), shareOkClick, CloseInvitation)
        {
            Name = "SharePopup", StaysOpen = true, Shape = QuestionShape.Middle,
        }).btnClose?.OnClick = CloseInvitation;
    }

    /// <summary>What is reckoned stays reckoned, also when the invitation is not shown for another reason.</summary>
    internal static bool IsInvitationDue()
    {
        var (player, levels) = (Datas.Instance, ShareCounts.Levels);
        if (levels < 1) return false;
        var session = player.getSessionCnt();
        // Young sessions store nothing and follow the count of level 1: with 3 the invitation is
        // due at sessions 3, 6 and 9, with 0 only at session 0.
        if (session < YoungSessions) return ShareCounts.SessionCount(1) is var every && (every == 0 ? session == 0 : session >= every && session % every == 0);
        for (var level = levels; level > 0; level--)
        {
            var count = ShareCounts.SessionCount(level);
            if (session - player.getLast3ShareSessions() < count) continue;
            var interval = player.getPopupShareMenuInterval();
            // With session 40, getLast3ShareSessions 20, count 15 and interval 10, the count
            // exceeds the interval, so the popup is due without further waiting and the interval
            // grows to 15. The same level is then held back until session 55.
            if (count <= interval && session - player.getLastPopupShareSession() < interval) continue;
            player.setLastPopupShareSession(session);
            if (count > interval) player.setPopupShareMenuInterval(count);
            return true;
        }
        return false;
    }

    private void shareOkClick()
    {
        MenuMgr.Instance.PopMenu("");
        MenuMgr.Instance.PushMenu("ShareMenu", null);
        isShareDlgOpened = false;
    }

    private void CloseInvitation()
    {
        MenuMgr.Instance.PopMenu("");
        isShareDlgOpened = false;
    }

    /// <summary>Takes a picture of a part of the screen, and opens the page on which it can be shared.</summary>
    public void SaveGearShareTexture(RectF rect) => Run(saveShareTexture(rect));

    private IEnumerator<Wait?> saveShareTexture(RectF rect)
    {
        yield return null;
        yield return Wait.EndOfFrame;
        gearShareTexture?.Dispose();
        gearShareTexture = Datas.Instance.getScreenTexture(rect.X, rect.Y, rect.Width, rect.Height);
        MenuMgr.Instance.sendNotification("ShowShareMenu", "");
    }

    /// <summary>
    /// The image stays owned here: the next capture disposes it, so fetch it anew after each
    /// ShowShareMenu instead of keeping it.
    /// </summary>
    public SKImage? GetGearShareTexture() => gearShareTexture;

    public void ShareFBPhoto() => Run(excuteSharePotho());

    private IEnumerator<Wait?> excuteSharePotho()
    {
        yield return null;
        // Without a captured image the run ends here, and neither a file nor a native call
        // follows.
        if (gearShareTexture == null) yield break;
        var path = Datas.Instance.saveScreenShort(gearShareTexture);
        yield return Wait.Seconds(1);
        _GlobalLog.Log(path);
        NativeCaller.SharePhoto(path);
    }

    // What the platform's sharing service tells goes to the open menus.
    public void shareLogoutOk(string text) => MenuMgr.Instance.sendNotification("ShareLogOutOK", text);
    public void shareLoginOk(string text) => MenuMgr.Instance.sendNotification("ShareLogInOK", text);
    public void shareLoginFailed(string text) => MenuMgr.Instance.sendNotification("ShareLogInFailed", text);
    public void shareSendOk(string text) => MenuMgr.Instance.sendNotification("ShareSendOK", text);
    public void FBInviteSended(string text) => MenuMgr.Instance.sendNotification("ShareSendInvite", text);
    public void ShareSendFBPostOK(string text) => MenuMgr.Instance.sendNotification("ShareSendFBPostOK", text);
    public void ShareSendFBPostFailed(string text) => MenuMgr.Instance.sendNotification("ShareSendFBPostFailed", text);

    public void shareErrorDialog(string textKey)
    {
        if (Datas.GetPlatform() != (int)Datas.AppStore.Amazon) ErrorMgr.Instance.PushError("", Datas.getArString(textKey), true, Datas.getArString("Common.OK"), null);
    }
}
