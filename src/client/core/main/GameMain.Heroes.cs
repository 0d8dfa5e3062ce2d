using Highmarch.Engine;

namespace Highmarch.Client;

// The house of heroes opens when their list has come.
public sealed partial class GameMain
{
    private const double HeroPatience = 30;

    private double heroesWaitUntil;

    public void OpenHero()
    {
        if (!HeroManager.Instance.Check(false))
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_4003"));
            return;
        }
        MenuMgr.Instance.netBlock = true;
        heroesWaitUntil = Stage.Current.Clock.Now + HeroPatience;
        AfterOpenHero();
    }

    private void AfterOpenHero()
    {
        var ready = HeroManager.Instance.Ready;
        if (!ready && Stage.Current.Clock.Now < heroesWaitUntil)
        {
            After(0.1f, AfterOpenHero);
            return;
        }
        if (ready) MenuMgr.Instance.PushMenu("HeroMenu", null);
        else ErrorMgr.Instance.PushError("", Datas.getArString("Error.Network_error"));
        MenuMgr.Instance.netBlock = false;
    }
}
