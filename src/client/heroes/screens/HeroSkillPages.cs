namespace Highmarch.Client;

/// <summary>What a hero can do, with whom he does it best, and his story: three pages behind three tabs.</summary>
public sealed class HeroSkillPages(ToolBar bar, ScrollList skills, ScrollList fates, Label legend)
{
    private const int Fates = 1, Legend = 2;

    private HeroInfo? hero;

    public void Init(HeroSkillItem row, IEventHandler? listener = null)
    {
        bar.toolbarStrings = [Datas.getArString("HeroHouse.Detail_SubTitle1"), Datas.getArString("HeroHouse.Detail_SubTitle2"), Datas.getArString("HeroHouse.Detail_SubTitle3")];
        bar.indexChangedFunc = Show;
        foreach (var list in (ScrollList[])[skills, fates])
        {
            list.Init(row);
            list.itemDelegate = listener;
        }
    }

    /// <summary>Shows a hero's skills, and begins with the first page.</summary>
    public void Open(HeroInfo? hero)
    {
        this.hero = hero;
        bar.SelectTab(0);
        Show(0);
    }

    /// <summary>Fills the open page anew, with what the hero has learned since.</summary>
    public void Refill() => Show(bar.selectedIndex);

    private void Show(int index)
    {
        skills.SetVisible(index == 0);
        fates.SetVisible(index == Fates);
        legend.SetVisible(index == Legend);
        legend.txt = hero?.Legend ?? "";
        if (index == Fates) Fill(fates, hero?.Fate ?? []);
        else if (index == 0) Fill(skills, hero == null ? [] : [.. hero.GetHeroSkinSkillLst(), .. hero.Skill]);
    }

    private static void Fill(ScrollList list, List<HeroSkill> rows)
    {
        list.SetData(rows.ToArray());
        list.ResetPos();
    }

    /// <summary>Shows the same skills with their present values.</summary>
    public void UpdateData()
    {
        skills.UpdateData();
        fates.UpdateData();
    }

    public void Update() => (skills.visible ? skills : fates).Update();

    public void Clear()
    {
        skills.Clear();
        fates.Clear();
    }
}
