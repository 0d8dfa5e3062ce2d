/*
 * Gives a row its second face, that of a hero. InitHero wires the buttons once, ShowHero fills the
 * texts when the row gets its hero, and DrawHero picks the buttons by the hero's state. The row
 * keeps no mark of its own for who has joined: it asks the march record at each draw, so Join and
 * Leave need only change the record and tell the screen.
 */
namespace Highmarch.Client;

// A hero, who joins the march or stays.
public sealed partial class MarchResourceItem2
{
    /// <summary>
    /// These may be null, as the same class also serves rows of troops and goods. InitHero runs for
    /// those too, so each use needs the "?."; an assignment through it does nothing on null.
    /// </summary>
    public Label? head, frame, level, heroName, heroMight, skillName, flag, sleepTime;
    public Button? join, disjoin, speedup, detail;
    public HeroStats? stats;

    private HeroInfo? heroInfo;

    /// <summary>
    /// What is drawn for a hero in any state. Parts that depend on the state are left to DrawHero.
    /// </summary>
    private UIObject?[] HeroParts => [head, frame, detail, heroName, level, heroMight, stats, skillName, l_Line];

    private void InitHero()
    {
        Prepare(join, "Common.HeroJoinButton", Join);
        Prepare(disjoin, "Common.HeroDisjoinButton", Leave);
        // The hero is read at the click and not when the button is wired, so the handler stays
        // right when the row is given another hero.
        Prepare(speedup, "Common.Speedup", () => handlerDelegate?.handleItemAction(Constant.Action.MARCH_SPEEDUP_HERO, heroInfo));
        detail?.OnClick = () => MenuMgr.Instance.PushMenu("HeroDetailView", heroInfo, "trans_zoomComp");
        Tile(flag, "ui_hero_march_icon");
        Tile(frame, "ui_hero_awake_bg_frame1");
    }

    private static void Prepare(Button? button, string text, Action act)
    {
        button?.txt = Datas.getArString(text);
        button?.OnClick = act;
    }

    private static void Tile(Label? label, string name)
    {
        label?.useTile = true;
        label?.tile = TextureMgr.Instance.GetHeroSpt.GetTile(name);
    }

    private void ShowHero(HeroInfo hero)
    {
        // The small head of the skin is taken only if that skin has its data; otherwise the hero's
        // own is shown.
        Tile(head, hero.GetHeroSkinInfo(hero.HeroSkinId)?.HeroSkin != null ? hero.GetHeroSkinInfo(hero.HeroSkinId)!.HeadSmall : hero.HeadSmall);
        frame?.SetVisible(hero.isAwake);
        heroName?.txt = hero.isAwake ? $"<color=#FF0000FF>{hero.Name}</color>" : hero.Name;
        level?.txt = Datas.getArStringWithParams("HeroHouse.Collection_Level", hero.Level);
        heroMight?.txt = Datas.getArStringWithParams("HeroHouse.Detail_Might", _Global.NumFormat(hero.Might));
        stats?.Show(hero);
        // Skills come before fates and three names at most are shown: of two skills and two fates,
        // the last fate is left out.
        skillName?.txt = string.Join(", ", hero.Skill.Concat(hero.Fate).Take(3).Select(skill => skill.Name));
    }

    /// <summary>Lets the hero join, unless as many go already as may lead a march in a war for the great wonder.</summary>
    private void Join()
    {
        if (heroInfo is not { } hero) return;
        var limit = GameMain.Instance.avaMarchHeroLimit;
        // The limit holds only for AVA types from ATTACK to RALLY, both included, and only in this
        // kind of event. With a limit of 5, a hero may join four others but not five.
        if (March.march_type is >= Constant.AvaMarchType.ATTACK and <= Constant.AvaMarchType.RALLY && GameMain.Ava.Event.CurAvaType == AvaEvent.AvaType.GW_WONDER
            && March.GetJoinHeroCount() >= limit)
            ErrorMgr.Instance.PushError("", Datas.getArStringWithParams("AVAHeroLimit.Warning", limit));
        else
        {
            March.JoinHero(hero.Id);
            TellHeroes();
        }
    }

    private void Leave()
    {
        March.DisJoinHero(heroInfo?.Id ?? 0);
        TellHeroes();
    }

    /// <summary>Tells the screen, for some heroes make the march faster.</summary>
    private void TellHeroes() => handlerDelegate?.handleItemAction(Led, heroInfo);

    private void DrawHero(HeroInfo hero)
    {
        foreach (var part in HeroParts) part?.Draw();
        // Sleep is asked first, so a sleeping hero offers only the speedup, whether or not he is
        // in the march.
        if (hero.Status == HeroStatus.Sleeping)
        {
            // Set at each draw, so that the time left runs on while the row is in view.
            sleepTime?.txt = hero.SleepTimeDescripiton;
            sleepTime?.Draw();
            speedup?.Draw();
        }
        else if (March.ContainHero(hero.Id))
        {
            flag?.Draw();
            disjoin?.Draw();
        }
        else join?.Draw();
    }
}
