using Highmarch.Client.Models;

namespace Highmarch.Client;

/// <summary>The base of the pop-ups in which a hero takes a step that costs something: what it brings, what it takes, and the button while all is there.</summary>
public abstract class HeroStepMenu : PopMenu
{
    public Label description = null!, heroName = null!, gains = null!, requirements = null!, warning = null!;
    public ScrollList needs = null!;
    public HeroNeedRow needRow = null!;
    public Button go = null!;

    protected static string T(string key) => Datas.getArString(key);

    protected abstract void Go();

    public override void Init()
    {
        base.Init();
        needs.Init(needRow);
        requirements.txt = T("Hero.Elevate_Requirement_Title");
        go.OnClick = Go;
    }

    protected void ShowNeeds(List<HeroSkillLevelUpReqItem> all, bool isPossible = true)
    {
        needs.SetData(all);
        needs.ResetPos();
        var isMet = isPossible && all.TrueForAll(need => need.bEnough);
        go.SetVisible(isMet);
        warning.SetVisible(!isMet);
    }

    protected static HeroSkillLevelUpReqItem Item(int id, long need) => HeroNeedRow.Item(id, need);

    public override void Update()
    {
        base.Update();
        needs.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (UIObject?[])[title, description, heroName, gains, requirements, needs, warning, go]) part?.Draw();
    }

    public override void OnPopOver()
    {
        needs.Clear();
        base.OnPopOver();
    }
}
