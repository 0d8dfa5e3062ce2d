/*
 * Presents the hero named by an AfterBattle record, then hands the record on. OnPush keeps the
 * record and looks the hero up; both buttons lead to handleBack, and OnPop calls GoOn with what is
 * left.
 */
namespace Highmarch.Client;

/// <summary>A hero joins after a first victory.</summary>
public sealed class UnlockHeroMenu : PopMenu
{
    public Label? heroIcon, desc, myTitle, heroName, backImage, backFrame, darkImage, line;
    public Button? btnOK;

    private AfterBattle after;

    public override void Init()
    {
        base.Init();
        myTitle?.txt = Datas.getArString("Campaign.UnlockHero_Title");
        btnOK?.BeOnlyAnswer();
        btnOK?.changeToBlueNew();
        btnOK?.OnClick = handleBack;
        btnClose?.OnClick = handleBack;
        backFrame?.setBackground("Round_CheckBox", TextureType.DECORATION);
        darkImage?.setBackground("Black_Gradients", TextureType.DECORATION);
        line?.setBackground("between line", TextureType.DECORATION);
        backImage?.useTile = true;
        heroIcon?.useTile = true;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        SoundMgr.Instance.PlayEffect("wyx_pve_newhero", TextureType.AUDIO_PVE);
        // A param of another type, or null, becomes an empty record. The story is taken out here
        // and the hero in OnPop, so GoOn gets a record with neither.
        after = (param as AfterBattle? ?? default) with { StoryID = 0 };
        heroName?.txt = "";
        desc?.txt = "";
        // An unknown hero leaves the name and text empty, but the buttons still work and OnPop
        // still goes on.
        if (GameMain.GdsManager.GetGds<GDS_HeroBasic>()?.GetItemById(after.HeroID) is not { } hero) return;
        var name = Datas.getArString(hero.NAME);
        heroName?.txt = name;
        backImage?.tile = TextureMgr.Instance.GetHeroSpt.GetTile(hero.HEADBACKGROUND_ICON);
        heroIcon?.tile = TextureMgr.Instance.GetHeroSpt.GetTile(hero.HEAD_ICON);
        desc?.txt = Datas.GetFormattedString("Campaign.UnlockHero_Text", name);
    }

    public void handleBack() => MenuMgr.Instance.PopMenu("UnlockHeroMenu");

    public override void OnPop()
    {
        base.OnPop();
        (after with { HeroID = 0 }).GoOn();
        // Forgets the record, so that it can't be handed on a second time.
        after = default;
    }

    public override void DrawItem()
    {
        // The order is the layering: the frame and the dark image lie over the portrait, and the
        // name is drawn last to stay on top. Missing parts are skipped.
        foreach (var part in (ReadOnlySpan<UIObject?>)[desc, btnOK, myTitle, line, backImage, heroIcon, backFrame, darkImage, heroName]) part?.Draw();
    }
}
