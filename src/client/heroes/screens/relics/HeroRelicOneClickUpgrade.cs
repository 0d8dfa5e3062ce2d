/*
 * Lets the player pick a target level for a relic and upgrades it with relics chosen for him.
 * Slider, number input and the two end buttons all set the same level, which Follow and Choose
 * keep in step. RelicUpgrade reads the level from the input, checks that the food suffices and
 * asks before anything is eaten. The pop-up closes only when RelicUpgradeSuccess arrives.
 */
namespace Highmarch.Client;

/// <summary>Asks to which level a relic shall grow; its food is chosen for the player.</summary>
public sealed class HeroRelicOneClickUpgrade : PopMenu
{
    private const int OneClick = 2;

    public Button infoBtn = null!, confirmBtn = null!, cancel = null!, minBtn = null!, maxBtn = null!;
    public InputText m_inputEditor = null!;
    public Slider recliSlieder = null!;

    /// <summary>
    /// Set by OnPush, which throws without a relic, so the other methods may rely on it.
    /// </summary>
    private HeroRelicInfo relicInfo = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("relicupgrade.quicktitle");
        (cancel.txt, confirmBtn.txt) = (Datas.getArString("Common.Cancel"), Datas.getArString("Common.OK_Button"));
        cancel.OnClick = close;
        confirmBtn.OnClick = RelicUpgrade;
        // The slider gives a fraction, and the cast cuts it down: 7.9 chooses level 7.
        recliSlieder.valueChangedFunc = level => Choose((int)level);
        RelicHelp.Wire(infoBtn, "relicupgrade.quick", "relicupgraderules.desc");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        relicInfo = param as HeroRelicInfo ?? throw new ArgumentException("Open it with a relic.");
        // The least choice is the next level, but never above the highest: a relic of level 10
        // with 30 as its end offers 11 to 30, one of level 30 offers only 30.
        var (most, least) = (relicInfo.MaxLevel, Math.Min(relicInfo.Level + 1, relicInfo.MaxLevel));
        RelicLevelField.Wire(m_inputEditor, most, Follow, Shown);
        recliSlieder.Init(least, most);
        Offer(minBtn, least);
        Offer(maxBtn, most);
        // Comes after the input is wired and the slider has its range, since it sets both.
        Choose(least);
    }

    private void Offer(Button button, int level)
    {
        button.txt = Text(level);
        button.OnClick = () => Choose(level);
        button.SetVisible(relicInfo.IsCanSelectUpgradeRelic());
    }

    private void Choose(int level)
    {
        Follow(level);
        // Shown turns a level that is not above the present one into 1: for a relic of level 10, 4
        // is written as 1 and 12 stays 12.
        m_inputEditor.txt = Text(Shown(level));
    }

    /// <summary>
    /// Moves the slider and switches the button but leaves the input's text alone, so that it can
    /// serve the input as well. The slider never goes below the next level, while the button goes
    /// by the true number: at level 10, a 4 puts the slider at 11 and switches the button off.
    /// </summary>
    private void Follow(int level)
    {
        recliSlieder.SetCurValue(Math.Max(level, relicInfo.Level + 1));
        confirmBtn.EnableBlueButton(level > relicInfo.Level);
    }

    /// <summary>A level that it has already is none to grow to.</summary>
    private int Shown(int level) => level > relicInfo.Level ? level : 1;

    private void RelicUpgrade()
    {
        // Ends typing before the field is read.
        InputText.closeActiveInput();
        var level = RelicLevelField.Read(m_inputEditor);
        // Reached also by a relic at its highest level, for which no greater level can be chosen.
        if (level <= relicInfo.Level)
        {
            confirmBtn.changeToGreyNew();
            return;
        }
        // Only the experience still lacking counts: if the level needs 5000 in all and the relic
        // holds 1800, the food must bring 3200.
        var (missing, food) = (relicInfo.GetCurLevelTotalExp(level) - relicInfo.TotalExp, HeroRelicManager.Instance.GetOneClickUpgradeRelicsNoSelf(relicInfo.RelicId));
        // Checked against all the food together; if even that is too little, he is only told so
        // and nothing is sent.
        if (HeroRelicInfo.GetSelectTotalExp(food) < missing)
        {
            MenuMgr.Instance.Ask(new(Datas.getArString("Error.err_7210")) { IsChoice = false, CanClose = false, Shape = QuestionShape.Narrow });
            return;
        }
        // He sees none of them, and the best may be among them.
        var eaten = HeroRelicInfo.GetCurLevelGoToTargetLevelTotalExp(missing, food);
        // Names the number of relics and their highest tier. Max throws on an empty list of
        // numbers, so DefaultIfEmpty puts a 0 there.
        var text = Datas.getArStringWithParams("relicupgrade.txt", eaten.Count, eaten.Select(relic => relic.Tier).DefaultIfEmpty().Max());
        // The upgrade is sent only when he agrees. The question stays open meanwhile, and
        // handleNotification takes it away.
        MenuMgr.Instance.Ask(new(text, () => HeroRelicManager.Instance.UpgradeHeroRelic(relicInfo.RelicId, eaten, OneClick)) { StaysOpen = true, Shape = QuestionShape.Narrow });
    }

    /// <summary>Once the relic has risen, closes the question, which is still open, and then this pop-up.</summary>
    public override void handleNotification(string? type, object? body)
    {
        if (type != Constant.HeroRelic.RelicUpgradeSuccess) return;
        MenuMgr.Instance.PopMenu("");
        MenuMgr.Instance.PopMenu("HeroRelicOneClickUpgrade");
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[infoBtn, m_inputEditor, minBtn, maxBtn, recliSlieder, cancel, confirmBtn]) part.Draw();
    }
}
