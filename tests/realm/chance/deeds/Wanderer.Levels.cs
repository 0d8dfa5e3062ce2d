using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What a new level brings, over whatever is open.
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
}
