namespace Highmarch.Client;

/// <summary>A dress that a hero could wear: how he looks in it, what he can do in it, and the way to it.</summary>
public sealed class HeroSkinMenu : PopMenu
{
    public HeroPortrait portrait = null!;
    public Label heroSkinName = null!, heroSkinSkillNameDesc = null!;
    public Button heroLock = null!;
    /// <summary>A template: a button for each dress, one below the other.</summary>
    public Button heroSkinLockItem = null!;
    public Label selectFrame = null!;

    private const int SkinPitch = 56, FrameWidth = 3;

    private readonly List<Button> skins = [];
    private HeroInfo? heroInfo;
    private HeroSkinInfo? heroSkinInfo;

    public override void Init()
    {
        base.Init();
        heroLock.txt = Datas.getArString("HeroSkin.GetIt");
        heroLock.OnClick = () =>
        {
            if (heroInfo?.Status is HeroStatus.Locked or HeroStatus.Unlocked) MenuMgr.Instance.PushConfirmDialog(Datas.getArString("HeroSkin.error1"), "", null, null);
            else MenuMgr.Instance.PushMenu("HeroSkinUnlockMenu", heroSkinInfo, "trans_zoomComp");
        };
    }

    /// <summary>{heroInfo, heroSkinId}. A dress that he can't have leads to the first.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        heroInfo = (param as HashObject)?["heroInfo"]?.Value as HeroInfo;
        DropSkins();
        if (heroInfo is not { SkinInfo.Count: > 0 } hero) return;
        foreach (var skin in hero.SkinInfo)
        {
            var button = Copies.Of(heroSkinLockItem);
            button.rect.Y += SkinPitch * skins.Count;
            button.OnClick = () => OnHeroSkinClick(skin);
            skins.Add(button);
        }
        Show(hero.GetHeroSkinInfo(_Global.INT32((param as HashObject)!["heroSkinId"])) ?? hero.SkinInfo[0]);
    }

    private void Show(HeroSkinInfo skin)
    {
        heroSkinInfo = skin;
        portrait.Show(heroInfo!.Head, heroInfo.HeadBack, heroInfo.isAwake, heroInfo.Name, skin.HeroSkin);
        (heroSkinName.txt, heroSkinSkillNameDesc.txt) = (portrait.HeroName, skin.SkillNameDesc);
        heroLock.SetVisible(!skin.IsUnlock);
        for (var i = 0; i < skins.Count; i++)
        {
            skins[i].mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(heroInfo.SkinInfo[i].IsUnlock ? "heroSkinUnlock" : "heroSkinNoUnlock", TextureType.HEROSKIN);
            if (heroInfo.SkinInfo[i].SkinId == skin.SkinId) selectFrame.rect.Y = skins[i].rect.Y - FrameWidth;
        }
    }

    /// <summary>He puts on what he has, and all who show him follow; the others can be looked at.</summary>
    private void OnHeroSkinClick(HeroSkinInfo skin)
    {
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
    }

    public override void Update()
    {
        base.Update();
        portrait.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (UIObject[])[portrait, heroSkinName, heroSkinSkillNameDesc, heroLock]) part.Draw();
        foreach (var button in skins) button.Draw();
        if (skins.Count > 0) selectFrame.Draw();
    }
}

/// <summary>A dress takes an item.</summary>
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
        (heroName.txt, description.txt, gains.txt) = (heroSkinInfo.Name, Datas.GetFormattedString("HeroSkin.unlock", heroSkinInfo.Name), heroSkinInfo.SkillNameDesc);
        ShowNeeds([Item(row.ITEM, 1)]);
    }

    protected override void Go()
    {
        MenuMgr.Instance.PopMenu("HeroSkinUnlockMenu");
        if (heroSkinInfo is not { HeroSkin: { } row } skin) return;
        VeskNet.reqHeroSkinUnLock(skin.SkinId, _Global.GetString(skin.PlayerHeroId), row.ITEM, reply => Take(skin, row, reply),
            _ => ErrorMgr.Instance.PushError("", T("HeroSkin^unlockfalse"), true, "", null));
    }

    /// <summary>He wears it at once, and the realm knows.</summary>
    private static void Take(HeroSkinInfo skin, DataTable.HeroSkin row, HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        MyItems.Instance.subtractItem(row.ITEM, 1);
        if (HeroManager.Instance.GetHeroInfo(skin.PlayerHeroId) is not { } hero) return;
        hero.HeroSkinId = skin.SkinId;
        foreach (var (_, owned) in reply.At("result", "skins") ?? []) hero.UpdateHeroSkinInfo(_Global.INT32(owned["skinid"]));
        MenuMgr.Instance.getMenu<HeroDetail>()?.InitialHeroSkinId = skin.SkinId;
        MenuMgr.Instance.SendNotification(Constant.Hero.HeroSkinRefreshOK, skin);
    }
}
