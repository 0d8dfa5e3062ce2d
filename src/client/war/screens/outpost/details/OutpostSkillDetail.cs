/*
 * Shows one skill beside its next level and asks for the level-up. SetUIData has to come first: it
 * keeps the skill, signs on to the level-up event and calls RefreshUI, which reads the same object
 * again when the event fires or ShowNow is called. RefreshUI tells three cases apart: the last
 * level is reached, the field is open, or the skill may be raised if its needs are met. Both
 * OnPopOver and OnDestroy sign off from the event.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a skill of the war does now and would do at the next level, and what that takes. Nothing is learned while the field is open.</summary>
public sealed class OutpostSkillDetail : UIObject
{
    /// <summary>
    /// PointsEnd is the X at which the text of the points ends, whatever its length.
    /// </summary>
    private const int MostNeeds = 8, PointsEnd = 550;

    public Button btnBack = null!, btnLevelUp = null!;
    public Label lbTitle = null!, lbIcon = null!, lbDesc = null!, lbNextLevelBg = null!, lbNextLevel = null!, lbNextLevelDescBg = null!, lbNextLevelDesc = null!;
    public Label lbPoints = null!, lbRequiresBg = null!, lbNoLevelUpDesc = null!;
    public RequireContent requires = null!;

    public Action? OnGoBack;

    /// <summary>
    /// Null until SetUIData has run. RefreshUI and the level-up button do nothing then, and Now is
    /// empty.
    /// </summary>
    private AvaPlayerSkillItem? m_Data;

    public override void Init()
    {
        base.Init();
        btnBack.setNorAndActBG("button_back2_normal", "button_back2_down");
        (btnBack.rect.Width, btnBack.rect.Height) = (_Global.IsLargeResolution() ? 62 : _Global.isIphoneX() ? 85 : 75, 64);
        btnBack.OnClick = () => OnGoBack?.Invoke();
        foreach (var label in (Label[])[lbNextLevelBg, lbNextLevelDescBg, lbRequiresBg]) label.setBackground("square_blackorg", TextureType.DECORATION);
        lbPoints.setBackground("HP_icon", TextureType.DECORATION);
        (btnLevelUp.txt, lbNoLevelUpDesc.txt) = (T("Common.LevelUp_title"), T("Error.err_4351"));
        btnLevelUp.OnClick = () =>
        {
            // Reads the field at the click and not in Init, so this one handler serves whichever
            // skill the page shows at the time.
            if (m_Data != null) GameMain.Ava.PlayerSkill.SkillLevelUp(m_Data.Type, m_Data.NextLevel);
        };
        requires.setMaxShowNum(MostNeeds);
        requires.Init();
    }

    public override void SetUIData(object? data)
    {
        // Null or data of another type throws before the field or the event is touched, so the
        // earlier skill stays in place.
        m_Data = data as AvaPlayerSkillItem ?? throw new ArgumentException("That is no skill.", nameof(data));
        // Removed before it is added, because the page can be filled many times before it closes.
        // Otherwise the handlers would pile up, and one level-up would refresh the page several
        // times.
        Game.Event.UnregisterHandler((int)EventId.AvaPlayerSkillLevelUp, OnAvaPlayerSkillLevelUp);
        Game.Event.RegisterHandler((int)EventId.AvaPlayerSkillLevelUp, OnAvaPlayerSkillLevelUp);
        RefreshUI();
    }

    private void OnAvaPlayerSkillLevelUp(object? sender, GameEventArgs args) => RefreshUI();

    /// <summary>
    /// Gathers what RefreshUI reads besides the skill itself: whether the field is open, the points
    /// to spend and the requirements. It is empty at the last level, where the page shows neither
    /// points nor requirements.
    /// </summary>
    protected override object?[] Now => m_Data is { IsMaxLevel: false } skill
        ? [GameMain.Ava.Event.CanEnterAvaMiniMap(), GameMain.Ava.Player.ExpendablePoint, .. skill.GetLevelUpRequirement()] : [];

    protected override void ShowNow() => RefreshUI();

    private void RefreshUI()
    {
        if (m_Data is not { } skill) return;
        var (last, fights) = (skill.IsMaxLevel, GameMain.Ava.Event.CanEnterAvaMiniMap());
        lbTitle.txt = _Global.WithLevel(skill.Name, skill.Level);
        lbDesc.txt = skill.Description;
        (lbIcon.useTile, lbIcon.tile) = (true, skill.Icon);
        foreach (var part in (UIObject[])[lbPoints, lbRequiresBg, requires]) part.SetVisible(!last);
        // The button and the text that refuses exclude each other. Below the last level one of the
        // two is shown, at the last level neither.
        btnLevelUp.SetVisible(!last && !fights);
        lbNoLevelUpDesc.SetVisible(!last && fights);
        lbNextLevel.txt = last ? T("AVA.Outpost_detail_Maxlevel") : $"{T("AVA.Outpost_detail_nextlevel")} {_Global.ToString(skill.NextLevel)}";
        lbNextLevelDesc.txt = last ? T("AVA.Outpost_detail_maxleveldesc") : skill.NextLevelDescription;
        // The parts filled below are hidden at the last level, and there is no further level whose
        // cost they could show.
        if (last) return;
        btnLevelUp.EnableBlueButton(skill.CanLevelUp);
        btnLevelUp.IsAbout((skill.Type, skill.Level));
        ShowPoints(GameMain.Ava.Player.ExpendablePoint, skill.LevelUpRequireExpendablePoint);
        requires.showRequire(skill.GetLevelUpRequirement(), IsFollowing);
    }

    /// <summary>However long it is, the text ends at the same place.</summary>
    private void ShowPoints(long own, int cost)
    {
        lbPoints.txt = $"{_Global.NumFormat(own)}/{_Global.NumFormat(cost)}";
        // Measured before the colour tags are added, so that they cannot count towards the width.
        // A text 119.2 wide is rounded up to 120 and starts at 550 - 120 = 430.
        lbPoints.rect.X = PointsEnd - MathF.Ceiling(_Global.GUICalcWidth(lbPoints.mystyle, lbPoints.txt));
        // Only too few points turn red; exactly as many as the skill costs keep the plain colour.
        if (own < cost) lbPoints.txt = $"<color=red>{lbPoints.txt}</color>";
    }

    public override void Update() => requires.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)
            [btnBack, lbTitle, lbIcon, lbDesc, lbNextLevelBg, lbNextLevel, lbNextLevelDescBg, lbNextLevelDesc, btnLevelUp, lbPoints, lbRequiresBg, requires, lbNoLevelUpDesc])
                part.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        requires.Clear();
        // The event is touched only while a Game is alive; otherwise signing off is skipped.
        if (Stage.Current.Has<Game>() is { Alive: true }) Game.Event.UnregisterHandler((int)EventId.AvaPlayerSkillLevelUp, OnAvaPlayerSkillLevelUp);
    }

    /// <summary>Signs off from events here, too: a restart takes the page away without closing it.</summary>
    protected override void OnDestroy()
    {
        if (Stage.Current.Has<Game>() is { Alive: true }) Game.Event.UnregisterHandler((int)EventId.AvaPlayerSkillLevelUp, OnAvaPlayerSkillLevelUp);
        base.OnDestroy();
    }
}
