namespace Highmarch.Client;

// The dresses that he could wear: one button each. He changes at once; the realm hears of it when the screen closes.
public sealed partial class HeroDetail
{
    private const int SkinPitch = 50;

    /// <summary>The button from which one for each look is copied.</summary>
    public Button heroSkinLockItem = null!;
    /// <summary>The portrait itself; a tap on it opens his dresses.</summary>
    public Button heroSkinBtn = null!;
    public Label selectFrame = null!;

    private readonly List<Button> skins = [];

    /// <summary>The dress that the realm knows him to wear.</summary>
    public int InitialHeroSkinId { get; set; }

    private void ShowSkins()
    {
        DropSkins();
        if (heroInfo.IsHeroSkin) return;
        foreach (var (skin, place) in heroInfo.SkinInfo.Select((skin, place) => (skin, place)))
        {
            var button = Copies.Of(heroSkinLockItem);
            button.rect.X += SkinPitch * place;
            button.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(skin.IsUnlock ? "heroSkinUnlock" : "heroSkinNoUnlock", TextureType.HEROSKIN);
            button.OnClick = () => OnHeroSkinClick(skin);
            skins.Add(button);
            page.addUIObject(button);
            if (skin.SkinId == heroInfo.HeroSkinId) selectFrame.rect.X = button.rect.X - 3;
        }
        page.addUIObject(selectFrame);
    }

    private void OnHeroSkinClick(HeroSkinInfo skin)
    {
        if (skin.IsUnlock)
        {
            heroInfo.HeroSkinId = skin.SkinId;
            MenuMgr.Instance.SendNotification(Constant.Hero.HeroSkinRefreshOK, skin);
        }
        else OpenSkins(skin.SkinId);
    }

    /// <summary>Opens the list of all dresses that he could wear, at the given one.</summary>
    private void OpenSkins(int skinId)
    {
        if (!heroInfo.IsHeroSkin) MenuMgr.Instance.PushMenu("HeroSkinMenu", new HeroSkinMenu.Argument(heroInfo, skinId), OverTheScreen);
    }

    private void DropSkins()
    {
        page.removeUIObject(selectFrame);
        foreach (var button in skins)
        {
            page.removeUIObject(button);
            TryDestroy(button);
        }
        skins.Clear();
    }

    private void SetHeroSkinData()
    {
        DropSkins();
        if (heroInfo.HeroSkinId == InitialHeroSkinId || heroInfo.GetHeroSkinInfo(heroInfo.HeroSkinId) is not { IsUnlock: true } skin) return;
        InitialHeroSkinId = skin.SkinId;
        VeskNet.reqSwitchHeroSkin(skin.SkinId, _Global.GetString(heroInfo.Id));
    }
}
