using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// What comes over a page by itself.
internal sealed partial class Wanderer
{
    /// <summary>The button with which a player goes on in what is told of a new level.</summary>
    private static Button? Congratulation => MenuMgr.Instance is { } menus ? menus.getMenu(menus.GetCurMenuName()) switch
    {
        LevelupMenu told => told.bntClaim,
        LevelRewards told => told.bntClaim,
        HeroOpened told => told.ok,
        PveFteMenu told => told.btnOK,
        RoziriIntroDialog told => told.fullClickBtn,
        _ => null,
    } : null;

    /// <summary>Reads all of it.</summary>
    private void ReadCongratulations()
    {
        for (var looks = 0; looks < 100 && Congratulation is { } goOn; looks++)
        {
            Wait(1);
            goOn.OnClick?.Invoke();
            Wait(0.5);
        }
    }

    /// <summary>What comes over a page by itself, whenever news tell of it.</summary>
    private static bool IsNewsInFront => MenuMgr.Instance?.GetCurMenuName() is "TournamentCompleteMenu" or "TournamentBonusMenu" or "TournamentTroopRestoreMenu" or "TournamentLostTileMenu" or "SharePopup" or "DailyLoginRewardMenu" or "OfferPopMenu" or "AvaMatchResultTipsMenu" or "AvaResultMenu" or "JoinAlliancePopupMenu";

    /// <summary>Until nothing slides any more. News that lie over the page are read and put away.</summary>
    public void Rest()
    {
        ReadCongratulations();
        var last = "";
        for (var looks = 0; looks < 40; looks++)
        {
            while (IsNewsInFront)
            {
                MenuMgr.Instance.PopMenu("");         // a question has no name by which it could be closed
                Wait(1);
            }
            Wait(0.2);
            if (Look() is var now && now == last && !IsNewsInFront && game.Stage.Has<MenuMgr>() is null or { IsIdle: true, netBlock: false }) return;
            last = now;
        }
    }

    /// <summary>What came by itself over a screen.</summary>
    private void CloseNews(string menu)
    {
        for (var n = 0; n < 5 && !IsAt(menu) && MenuMgr.Instance.getMenu(menu) != null; n++)
        {
            MenuMgr.Instance.PopMenu("");
            Rest();
        }
    }

    /// <summary>Reads the dialog that lies over all screens, and closes it.</summary>
    private void Dismiss()
    {
        for (var n = 0; n < 20 && ErrorMgr.Instance.IsShowError(); n++)
        {
            var dialog = ErrorMgr.Instance.m_errorDialog;
            (dialog.btnClose is { visible: true } ? dialog.btnClose : dialog.btnConfirm)!.Click();
            Wait(0.5);
        }
    }
}
