/*
 * Collects a star count and a level, each with a toggle of its own, and hands all four values to
 * the callback that the opener pushed as the menu's parameter. Init sets the texts and handlers;
 * OnPush takes the callback and puts fields and toggles back to their start. A press on the
 * confirm button reads the fields, invokes the callback and closes the menu. No searching happens
 * here.
 */
namespace Highmarch.Client;

/// <summary>Asks for relics with so many stars, of a level, or both.</summary>
public sealed class HeroRelicSearchMenu : PopMenu
{
    private const int MostStars = 6, MostLevels = 20;

    public Label starLabel = null!, levelLabel = null!, tierSearchCriteria = null!, levelSearchCriteria = null!;
    public InputText m_starInputEditor = null!, m_levelInputEditor = null!;
    public ToggleButton starToggleBtn = null!, levelToggleBtn = null!;
    public Button confirmBtn = null!;

    private Action<int, int, bool, bool>? action;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("RellicSearch.Desc");
        (starLabel.txt, levelLabel.txt, confirmBtn.txt) = (Datas.getArString("HeroRelic.Star"), Datas.getArString("Common.Level"), Datas.getArString("Common.Search"));
        (tierSearchCriteria.txt, levelSearchCriteria.txt) = ($"(1 - {Text(MostStars)})", $"(1 - {Text(MostLevels)})");
        starToggleBtn.valueChangedFunc = levelToggleBtn.valueChangedFunc = _ => ShowButton();
        confirmBtn.OnClick = OnClickInvoke;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A parameter of another type leaves this null, and confirming then only closes the menu.
        action = param as Action<int, int, bool, bool>;
        RelicLevelField.Wire(m_starInputEditor, MostStars);
        RelicLevelField.Wire(m_levelInputEditor, MostLevels);
        starToggleBtn.SetSelected(false);
        levelToggleBtn.SetSelected(false);
        // With both toggles off, the button starts disabled.
        ShowButton();
    }

    private void ShowButton() => confirmBtn.EnableBlueButton(starToggleBtn.selected || levelToggleBtn.selected);

    private void OnClickInvoke()
    {
        InputText.closeActiveInput();
        // Read returns at least 1, so an empty field arrives as 1. The numbers are passed even
        // when their toggles are off; only the two flags tell which of them count.
        action?.Invoke(RelicLevelField.Read(m_starInputEditor), RelicLevelField.Read(m_levelInputEditor), starToggleBtn.selected, levelToggleBtn.selected);
        MenuMgr.Instance.PopMenu("HeroRelicSearchMenu");
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[
            starLabel, levelLabel, starToggleBtn, m_starInputEditor, tierSearchCriteria,
            levelToggleBtn, m_levelInputEditor, levelSearchCriteria, confirmBtn])
            part.Draw();
    }
}
