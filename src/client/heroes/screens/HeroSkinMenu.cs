using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A dress that a hero could wear: how he looks in it, what he can do in it, and the way to it.</summary>
public sealed class HeroSkinMenu : PopMenu
{
    public HeroPortrait portrait = null!;
    public Label heroSkinName = null!, heroSkinSkillNameDesc = null!;
    /// <summary>Lies over a dress that he does not have; it fades while the realm is asked for it, and goes when he has it.</summary>
    public Label padlock = null!;
    public Button heroLock = null!;
    /// <summary>A template: a button for each dress, one below the other.</summary>
    public Button heroSkinLockItem = null!;
    public Label selectFrame = null!;

    private const int SkinPitch = 56, FrameWidth = 3;
    /// <summary>What the padlock loses in a thirtieth of a second, and what is left of it until the answer comes.</summary>
    private const float FadeStep = 0.03f, FaintLock = 0.34f;

    private readonly List<Button> skins = [];
    private HeroInfo? heroInfo;
    private HeroSkinInfo? heroSkinInfo;
    private bool isHeroSkinUnlockAnimation;

    public override void Init()
    {
        base.Init();
        (padlock.useTile, padlock.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile("ui_hero_lock"));
        heroLock.txt = Datas.getArString("HeroSkin.GetIt");
        heroLock.OnClick = () =>
        {
            if (heroInfo?.Status is HeroStatus.Locked or HeroStatus.Unlocked) MenuMgr.Instance.Ask(new(Datas.getArString("HeroSkin.error1")));
            else MenuMgr.Instance.PushMenu("HeroSkinUnlockMenu", heroSkinInfo, "trans_zoomComp");
        };
    }

    /// <param name="Skin">The dress with which it begins. One that he can't have leads to the first.</param>
    public sealed record Argument(HeroInfo? Hero, int Skin = 0);

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var asked = param as Argument ?? new(null);
        heroInfo = asked.Hero;
        isHeroSkinUnlockAnimation = false;
        DropSkins();
        if (heroInfo is not { SkinInfo.Count: > 0 } hero) return;
        foreach (var skin in hero.SkinInfo)
        {
            var button = Copies.Of(heroSkinLockItem);
            button.rect.Y += SkinPitch * skins.Count;
            button.OnClick = () => OnHeroSkinClick(hero.GetHeroSkinInfo(skin.SkinId) ?? skin);      // the list may have come anew
            skins.Add(button);
        }
        Show(hero.GetHeroSkinInfo(asked.Skin) ?? hero.SkinInfo[0]);
    }

    private void Show(HeroSkinInfo skin)
    {
        heroSkinInfo = skin;
        portrait.Show(heroInfo!.Head, heroInfo.HeadBack, heroInfo.isAwake, heroInfo.Name, skin.HeroSkin);
        (heroSkinName.txt, heroSkinSkillNameDesc.txt) = (portrait.HeroName, skin.SkillNameDesc);
        portrait.IsStill = !skin.IsUnlock;
        heroLock.SetVisible(!skin.IsUnlock && !isHeroSkinUnlockAnimation);
        if (!isHeroSkinUnlockAnimation) ShowLock(!skin.IsUnlock);
        for (var i = 0; i < skins.Count; i++)
        {
            skins[i].mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(heroInfo.SkinInfo[i].IsUnlock ? "heroSkinUnlock" : "heroSkinNoUnlock", TextureType.HEROSKIN);
            if (heroInfo.SkinInfo[i].SkinId == skin.SkinId) selectFrame.rect.Y = skins[i].rect.Y - FrameWidth;
        }
    }

    private void ShowLock(bool isLocked)
    {
        padlock.SetVisible(isLocked);
        (padlock.alphaEnable, padlock.alpha) = (true, 1);
    }

    /// <summary>The realm is asked for the dress. Until it answers no other is shown, and none can be bought.</summary>
    public void BeginUnlock()
    {
        isHeroSkinUnlockAnimation = true;
        heroLock.SetVisible(false);
    }

    public void EndUnlock()
    {
        isHeroSkinUnlockAnimation = false;
        var isLocked = heroSkinInfo is { IsUnlock: false };
        heroLock.SetVisible(isLocked);
        ShowLock(isLocked);
    }

    private void FadeLock()
    {
        var isOwned = heroSkinInfo is { IsUnlock: true };
        padlock.alpha = Math.Max(padlock.alpha - FadeStep * Stage.Current.Clock.Beat, isOwned ? 0 : FaintLock);
        if (isOwned && padlock.alpha <= 0) EndUnlock();
    }

    /// <summary>A tap on a dress: one that the hero has is put on, and all who show him follow; any other one can be looked at.</summary>
    private void OnHeroSkinClick(HeroSkinInfo skin)
    {
        if (isHeroSkinUnlockAnimation) return;
        if (!skin.IsUnlock)
        {
            Show(skin);
            return;
        }
        heroInfo!.HeroSkinId = skin.SkinId;
        MenuMgr.Instance.SendNotification(Constant.Hero.HeroSkinRefreshOK, skin);
    }

    private void DropSkins()
    {
        foreach (var button in skins) TryDestroy(button);
        skins.Clear();
    }

    public override void OnPopOver()
    {
        DropSkins();
        base.OnPopOver();
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Hero.HeroSkinRefreshOK && body is HeroSkinInfo skin) Show(skin);
        // The answer to a purchase was lost, and the list tells of the dress.
        if (type == Constant.Hero.HeroInfoListUpdated && !isHeroSkinUnlockAnimation && heroInfo?.GetHeroSkinInfo(heroSkinInfo?.SkinId ?? 0) is { } known) Show(known);
    }

    public override void Update()
    {
        base.Update();
        portrait.Update();
        if (isHeroSkinUnlockAnimation) FadeLock();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[portrait, padlock, heroSkinName, heroSkinSkillNameDesc, heroLock]) part.Draw();
        foreach (var button in skins) button.Draw();
        if (skins.Count > 0) selectFrame.Draw();
    }
}

/// <summary>Unlocks a dress for an item.</summary>
public sealed class HeroSkinUnlockMenu : HeroStepMenu
{
    private HeroSkinInfo? heroSkinInfo;

    public override void Init()
    {
        base.Init();
        (title!.txt, go.txt, warning.txt) = (T("HeroSkin.Title"), T("HeroSkin.GetIt"), T("HeroSkill.LevelUp_Fail_Notice"));
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        heroSkinInfo = param as HeroSkinInfo;
        if (heroSkinInfo?.HeroSkin is not { } row) return;
        (heroName.txt, description.txt) = (heroSkinInfo.Name, Datas.GetFormattedString("HeroSkin.unlock", heroSkinInfo.Name));
        ShowGains(("icon_heroskill", heroSkinInfo.SkillNameDesc));
        ShowNeeds(() => [Item(row.ITEM, 1)]);
    }

    protected override void Go()
    {
        MenuMgr.Instance.PopMenu("HeroSkinUnlockMenu");
        if (heroSkinInfo is not { HeroSkin: { } row } skin) return;
        var shown = MenuMgr.Instance.getMenu<HeroSkinMenu>();
        shown?.BeginUnlock();
        VeskNet.reqHeroSkinUnLock(skin.SkinId, _Global.GetString(skin.PlayerHeroId), row.ITEM, reply => Take(skin, row, reply), _ =>
        {
            shown?.EndUnlock();
            ErrorMgr.Instance.PushError("", T("HeroSkin^unlockfalse"), true, "", null);
        });
    }

    /// <summary>The realm's answer to the purchase of a dress: the hero wears it at once.</summary>
    private static void Take(HeroSkinInfo skin, DataTable.HeroSkin row, HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"]))
        {
            MenuMgr.Instance.getMenu<HeroSkinMenu>()?.EndUnlock();
            return;
        }
        MyItems.Instance.subtractItem(row.ITEM, 1);
        if (HeroManager.Instance.GetHeroInfo(skin.PlayerHeroId) is not { } hero) return;
        hero.HeroSkinId = skin.SkinId;
        foreach (var (_, owned) in reply.At("result", "skins") ?? []) hero.UpdateHeroSkinInfo(_Global.INT32(owned["skinid"]));
        MenuMgr.Instance.getMenu<HeroDetail>()?.InitialHeroSkinId = skin.SkinId;
        MenuMgr.Instance.SendNotification(Constant.Hero.HeroSkinRefreshOK, skin);
    }
}
