using Highmarch.Client.Models;

namespace Highmarch.Client;

/// <summary>The base of the pop-ups in which a hero takes a step that costs something: what it brings, what it takes, and the button while all is there.</summary>
public abstract class HeroStepMenu : PopMenu
{
    private const float Gap = 4;

    public Label description = null!, heroName = null!, requirements = null!, warning = null!;
    /// <summary>What the step brings, each with its sign.</summary>
    public Label[] gains = [], gainIcons = [];
    public ScrollList needs = null!;
    public HeroNeedRow needRow = null!;
    public Button go = null!;

    private UIObject?[]? parts;
    private Func<List<HeroSkillLevelUpReqItem>> read = () => [];

    protected abstract void Go();

    public override void Init()
    {
        base.Init();
        needs.Init(needRow);
        requirements.txt = T("Hero.Elevate_Requirement_Title");
        go.OnClick = Go;
    }

    /// <summary>Shows what the step brings. The lines share the room between the name and the list of what is needed.</summary>
    protected void ShowGains(params ReadOnlySpan<(string Icon, string Text)> all)
    {
        var (top, height) = (heroName.rect.Bottom + Gap, (requirements.rect.Y - heroName.rect.Bottom - 2 * Gap) / all.Length);
        for (var i = 0; i < gains.Length; i++)
        {
            var isShown = i < all.Length;
            gains[i].SetVisible(isShown);
            gainIcons[i].SetVisible(isShown);
            if (!isShown) continue;
            gains[i].txt = all[i].Text;
            gainIcons[i].setBackground(all[i].Icon, TextureType.ICON);
            (gains[i].rect.Y, gains[i].rect.Height) = (top + i * height, height);
            gainIcons[i].rect.Y = gains[i].rect.Center.Y - gainIcons[i].rect.Height / 2;
        }
    }

    /// <param name="all">Reads what is needed, and what of it is there.</param>
    protected void ShowNeeds(Func<List<HeroSkillLevelUpReqItem>> all)
    {
        read = all;
        ShowNow();
        needs.ResetPos();
    }

    protected override object?[] Now => [.. read()];

    protected override void ShowNow()
    {
        var all = read();
        needs.SetData(all);
        Allow(all.TrueForAll(need => need.bEnough));
    }

    /// <summary>Shows the button, or a word in its place when something is missing.</summary>
    protected virtual void Allow(bool isMet)
    {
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
        foreach (var part in parts ??= [title, description, heroName, .. gainIcons, .. gains, requirements, needs, warning, go]) part?.Draw();
    }

    public override void OnPopOver()
    {
        needs.Clear();
        base.OnPopOver();
    }
}
