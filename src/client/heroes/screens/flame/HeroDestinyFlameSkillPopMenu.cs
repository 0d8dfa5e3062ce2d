/*
 * Shows a list of skill items and opens the pop-ups for decomposition and synthesis. OnPush fills
 * the list with HeroDestinyFlameSkillItemData records, which the HeroDestinyFlameSkillItem rows
 * draw. The list is updated with the menu and emptied when the menu has been popped.
 */
namespace Highmarch.Client;

/// <summary>The skills of the flame: a sheet that waits for the rules of these skills. Only its two count pickers open.</summary>
public sealed class HeroDestinyFlameSkillPopMenu : PopMenu
{
    private const int Rows = 35, Fewest = 99, Most = 999;

    public Image skillImg = null!, divideLineImg = null!;
    public Label skillNameLabel = null!, skilldescLabel = null!, skillFragmentCountLabel = null!;
    public Button skilEquipBtn = null!, skilDecompositionBtn = null!, skilSynthesisBtn = null!;
    public ScrollList skillsScrollList = null!;
    public HeroDestinyFlameSkillItem skillItemPrefab = null!;

    public override void Init()
    {
        base.Init();
        skillsScrollList.Init(skillItemPrefab);
        skilDecompositionBtn.OnClick = () => Open("HeroDestinyFlameSkillDecompositionPopMenu");
        skilSynthesisBtn.OnClick = () => Open("HeroDestinyFlameSkillSynthesisPopMenu");

        // No parameter is passed on, so the opened pop-up isn't told of any skill.
        static void Open(string menu) => MenuMgr.Instance.PushMenu(menu, null, "trans_zoomComp");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Gives 35 rows with the ids 0 to 34 and a random count for each, drawn again at every
        // opening. Next leaves out its upper bound, so Most + 1 is what lets 999 occur.
        skillsScrollList.SetData(Enumerable.Range(0, Rows).Select(id => new HeroDestinyFlameSkillItemData(id, Random.Shared.Next(Fewest, Most + 1))).ToList());
        skillsScrollList.ResetPos();
    }

    public override void Update()
    {
        base.Update();
        skillsScrollList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[
            skillImg, skillNameLabel, skilldescLabel, skillFragmentCountLabel, divideLineImg,
            skilEquipBtn, skilDecompositionBtn, skilSynthesisBtn, skillsScrollList])
            part.Draw();
    }

    public override void OnPopOver()
    {
        skillsScrollList.Clear();
        base.OnPopOver();
    }
}
