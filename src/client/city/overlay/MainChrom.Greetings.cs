/*
 * Runs the chain of dialogs after the login. ShowNewPrivaliage looks at the status of a move to
 * another world and either opens the dialog about it or starts ShowTerms. ShowTerms waits for the
 * tutorial to allow touches, then shows the terms if the seed has any, and the server's news
 * follow from there. All of it is read from the seed at the moment it is needed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What the player is shown after the login, one after the other: how his move to another world ended, the terms of
// service, and news of the server.
public sealed partial class MainChrom
{
    private const int MoveDone = 2, MoveFailed = 3, MostButtons = 3, WithoutPicture = 2;

    private static HashObject Seed => GameMain.Instance.getSeed();

    public void ShowNewPrivaliage()
    {
        var move = Seed["playerMigrateStatus"];
        switch (_Global.INT32(move?["status"]))
        {
            // The coroutine runs on GameMain while that is alive and otherwise on MenuMgr. A
            // status that has no case here shows nothing.
            case 0:
                (GameMain.Instance is { Alive: true } game ? (Component)game : MenuMgr.Instance).Run(ShowTerms());
                break;
            case MoveFailed:
                Open("MigrateDialog", new MoveNews(MoveNews.Failed) { SourceServer = Told(move, "sourceServerName"), ErrorCode = _Global.INT32(move!["errorCode"]) }, Zoom);
                break;
            case MoveDone:
                // The messages are set aside and the message state is reset before the dialog
                // about the successful move opens.
                MessageDAO.SetAllAside();
                Message.Instance.ResetMessage();
                Open("MigrateDialog", new MoveNews(MoveNews.Success)
                {
                    SourceServer = Told(move, "sourceServerName"), TargetServer = Told(move, "targetServerName"), RenameItemCount = Told(move, "itemAmount"),
                }, Zoom);
                break;
        }
    }

    private static string Told(HashObject? node, string key) => _Global.GetString(node?[key]);

    private IEnumerator<Wait?> ShowTerms()
    {
        while (FTEMgr.Instance is { isAllowContentTouch: false }) yield return null;
        // With terms, the news wait: they come from onPopMenu of the terms dialog, or at once if
        // the picture fails to load, in which case the terms are not shown. DoAfterTOSCheck is
        // told which of the two happened.
        if (Seed["tos"] is { } terms)
        {
            TextureMgr.Instance.LoadTexture("character_Sorceress@" + TextureType.FTE, (loaded, _, picture) =>
            {
                if (loaded) Open("TosPopDialog", Terms(terms, picture), Zoom);
                else ShowLoginPopupMenu();
                GameMain.Instance.DoAfterTOSCheck(loaded);
            });
            yield break;
        }
        // Without terms, the payment data is requested and a frame passes before the news are
        // shown.
        Payment.Instance.reqPaymentData();
        yield return null;
        ShowLoginPopupMenu();
        GameMain.Instance.DoAfterTOSCheck(false);
    }

    private LoginPopupParam Terms(HashObject terms, ITexture? picture)
    {
        // Builds a button that leads to a web page. It leaves the dialog open, so the player can
        // still accept after reading.
        LoginPopupParam.ButtonParam Page(string text, string address) => new()
        {
            txt = text, linkType = "url", param = Told(terms, address), closeAfterClick = false,
            style = new() { textureType = LoginPopupParam.ButtonTextureType.None, fontColor = FontColor.Blue },
        };
        return new()
        {
            title = Datas.getArString("Tos.Title"), content = Datas.getArString("Tos.Desc"), pic = picture, onPopMenu = ShowLoginPopupMenu,
            btnParams =
            [
                new() { txt = "Common.Accept_button", onClick = () => VeskNet.DoRequest(Told(terms, "accept"), null, null, null), style = new() },
                Page("Tos.PriPolicy", "privacyPolicy"),
                Page("Tos.TermOfUse", "serviceTerms"),
            ],
        };
    }

    /// <summary>News that the server has for this player.</summary>
    public void ShowLoginPopupMenu()
    {
        var news = Seed["loginPopUp"];
        // The server counts types from 1, the dialog from 0: 1 to 3 become 0 to 2, and 0 becomes
        // -1, which the next line turns away.
        var type = _Global.INT32(news?["type"]) - 1;
        if (news == null || type is < 0 or > WithoutPicture) return;
        var popup = new LoginPopupParam { type = type, title = Told(news, "title"), content = Told(news, "content") };
        List<LoginPopupParam.ButtonParam> buttons = [];
        // Buttons are keyed by the prefix and a number from 0. Reading ends at the first missing
        // number or at three buttons, so with 0 and 2 present only button 0 is taken.
        while (buttons.Count < MostButtons && news["button"]?[_Global.ap + Text(buttons.Count)] is { } button)
            buttons.Add(new() { linkType = Told(button, "a0"), txt = Told(button, "a1"), param = Told(button, "a2") });
        if (buttons.Count > 0) popup.btnParams = [.. buttons];
        if (type == WithoutPicture) Open("StartupPopDialog", popup, Zoom);
        else
            TextureMgr.Instance.LoadTexture(Told(news, "pic"), (loaded, _, picture) =>
            {
                // For the types with a picture the dialog waits for it, and does not open if
                // loading fails.
                popup.pic = picture;
                if (loaded) Open("StartupPopDialog", popup, Zoom);
            });
    }
}
