/*
 * Opens the hero menu in two stages: OpenHero asks for a refresh and sets netBlock, then
 * AfterOpenHero polls until the list is ready, no longer on its way or overdue. The awaited
 * manager and the deadline are fields because each poll is a separate timer call.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The house of heroes opens when their list has come.
public sealed partial class GameMain
{
    private const double HeroPatience = 30;

    private double heroesWaitUntil;
    private HeroManager? awaitedHeroes;

    public void OpenHero()
    {
        var heroes = awaitedHeroes = HeroManager.Instance;
        if (!heroes.Check(false))
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_4003"));
            return;
        }
        heroes.RefreshExplorations();
        MenuMgr.Instance.netBlock = true;
        heroesWaitUntil = Stage.Current.Clock.Now + HeroPatience;
        AfterOpenHero();
    }

    private void AfterOpenHero()
    {
        // Polling every 0.1 seconds against a 30 second deadline means about 300 looks at most.
        if (awaitedHeroes is { Ready: false, IsListOnItsWay: true } && Stage.Current.Clock.Now < heroesWaitUntil)
        {
            After(0.1f, AfterOpenHero);
            return;
        }
        if (awaitedHeroes is { Ready: true }) MenuMgr.Instance.PushMenu("HeroMenu", null);
        else if (awaitedHeroes == HeroManager.Instance) ErrorMgr.Instance.PushError("", Datas.getArString("Error.Network_error"));     // a refusal has been told already
        // Menu, error or silence: the wait ends here and netBlock is released.
        awaitedHeroes = null;
        MenuMgr.Instance.netBlock = false;
    }
}
