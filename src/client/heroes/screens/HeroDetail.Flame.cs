namespace Highmarch.Client;

// The way to the mountain where an awakened hero's flame burns.
public sealed partial class HeroDetail
{
    public Button heroDestinyFlameBtn = null!;

    private void AddFlame()
    {
        page.component = [.. page.component, heroDestinyFlameBtn];
        heroDestinyFlameBtn.Init();
        heroDestinyFlameBtn.txt = T("Heroawake.DF");
        heroDestinyFlameBtn.OnClick = () => HeroDestinyFlameManager.Open(heroInfo);
    }
}
