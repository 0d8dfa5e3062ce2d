/*
 * Shows on a bar how far hiding has come, with an arrow for each configured time, and a button
 * that hides the troops or brings them out. SetUIData builds the arrows from a template, OnSecond
 * renews the bar and the rate, and Update calls UpdateUIState when the hidden state has changed.
 * The facts come from GameMain.Ava; troopsHidden is only a copy of the state last shown. The
 * arrows belong to this panel, which destroys them when it is filled again or closed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Troops can hide in the battle: how many do as time goes by, and whether they shall.</summary>
public sealed class OutpostTabMyTroopsHide : UIObject
{
    /// <summary>
    /// Inset keeps the arrows away from both ends of the bar, and Round is the widest side border
    /// that its filling gets.
    /// </summary>
    private const int Inset = 6, Round = 20;
    private const float Least = 0.1f;

    public Label lbFrame = null!, lbFrameHeader = null!, lbTitle = null!, lbDesc = null!, lbLine1 = null!,
        lbLine2 = null!, lbPercent = null!, lbTime = null!, lbProgressBg = null!, lbProgress = null!, lbCurrent = null!;
    public OutpostTabMyTroopsHideProgressArrow arrowTemplate = null!;
    public Button btnHide = null!;

    private List<OutpostTabMyTroopsHideProgressArrow>? arrows;
    private bool troopsHidden;

    private static AvaUnits Units => GameMain.Ava.Units;
    private static bool IsCombat => GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Combat;

    public override void Init()
    {
        base.Init();
        foreach (var frame in (Label[])[lbFrame, lbFrameHeader]) frame.setBackground("square_blackorg", TextureType.DECORATION);
        foreach (var line in (Label[])[lbLine1, lbLine2]) line.setBackground("between line_list_small", TextureType.DECORATION);
        lbTitle.txt = Datas.getArString("AVA.Outpost_HideTroops_Title");
        lbDesc.txt = Datas.getArString("AVA.Outpost_HideTroops_Description");
        lbPercent.txt = Datas.getArString("AVA.Outpost_HideTroops_HideRateDisplay");
        lbTime.txt = Datas.getArString("AVA.Outpost_HideTroops_Time");
        lbProgressBg.setBackground("lv_The-progress-bar2_HD", TextureType.DECORATION);
        btnHide.EnableBlueButton(true);
        arrowTemplate.Init();
    }

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        ClearArrows();
        arrows = [];
        foreach (var second in Units.HideTroopsTimePoints)
        {
            var arrow = Copies.Of(arrowTemplate);
            arrow.Init();
            arrow.Percentage = _Global.GetString(Units.HideTroopsConfig[second]) + "%";
            arrow.Time = _Global.timeFormatAbridged(second);
            // Maps a second to the bar's inner width. For a bar at 10 that is 212 wide, second 300
            // of 600 lies at 10 + 6 + 0.5 * 200 = 116. The cast keeps the fraction, and a duration
            // below 1 is caught first, because it cannot serve as a divisor.
            arrow.rect.X = Units.HideTroopsDuration < 1 ? 0 : lbProgressBg.rect.X + Inset + (float)second / Units.HideTroopsDuration * (lbProgressBg.rect.Width - 2 * Inset);
            // Has to follow the change of X, because the arrow's labels take their places from its
            // rect only in this call.
            arrow.AdjustPosition();
            arrows.Add(arrow);
        }
        UpdateUIState();
        OnSecond();
    }

    private void UpdateUIState()
    {
        troopsHidden = Units.IsTroopsHidden;
        btnHide.txt = Datas.getArString(troopsHidden ? "AVA.Outpost_HideTroops_UNhideButton" : "AVA.Outpost_HideTroops_HideButton");
        // The handler is exchanged along with the text, so the button does what it says.
        btnHide.OnClick = troopsHidden ? OnBtnUnhide : OnBtnHide;
        lbProgress.setBackground(troopsHidden ? "lv_The-progress-bar1_HD" : "lv_The-progress-bar1_grey_HD", TextureType.DECORATION);
    }

    public override void Update()
    {
        base.Update();
        // Compares with the copy, so that texts and textures are set only when the state flips and
        // not at each update.
        if (troopsHidden != Units.IsTroopsHidden) UpdateUIState();
    }

    protected override void OnSecond()
    {
        SetProgress(Units.CurrentHideTroopsProgress);
        lbCurrent.txt = Datas.GetFormattedString("AVA.Outpost_HideTroops_HideRate", Units.CurrentHideTroopsRate);
    }

    /// <summary>Fills the bar. The smallest beginning can be seen.</summary>
    public void SetProgress(float progress)
    {
        progress = Math.Clamp(progress, 0, 1);
        // Exactly 0 leaves the bar empty, while anything above it fills at least a tenth: 0.02
        // becomes 0.1, which is 20 on a bar 200 wide.
        if (progress > 0) progress = Math.Max(progress, Least);
        lbProgress.rect.Width = MathF.Ceiling(progress * lbProgressBg.rect.Width);
        // Half the width at most, so that the two side borders together are not wider than the
        // filling. A width of 20 gives 10 on each side, a width of 200 gives the limit of 20.
        var border = Math.Clamp((int)(lbProgress.rect.Width / 2), 0, Round);
        lbProgress.mystyle.Border = lbProgress.mystyle.Border with { Left = border, Right = border };
    }

    private static void OnBtnHide() => InCombat(Units.RequestHideTroops);
    private static void OnBtnUnhide() => InCombat(Units.RequestUnhideTroops);

    /// <summary>
    /// Both clicks pass through here. The button stays enabled outside combat, but a click then
    /// brings a message instead of a request.
    /// </summary>
    private static void InCombat(Action request)
    {
        if (IsCombat) request();
        else ErrorMgr.Instance.PushError("", Datas.getArString("AVA.Outpost_HideTroops_CantClick"));
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbFrame.Draw();
        lbFrameHeader.Draw();
        lbTitle.Draw();
        lbDesc.Draw();
        lbLine1.Draw();
        lbLine2.Draw();
        lbPercent.Draw();
        lbTime.Draw();
        lbProgressBg.Draw();
        lbProgress.Draw();
        if (arrows != null)
            foreach (var arrow in arrows) arrow.Draw();
        btnHide.Draw();
        if (IsCombat) lbCurrent.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        ClearArrows();
    }

    private void ClearArrows()
    {
        // The arrows are copies made in SetUIData, so each is destroyed and not just dropped from
        // the list. With null in the field, Draw and a second call pass over them.
        arrows?.ForEach(arrow => TryDestroy(arrow));
        arrows = null;
    }
}
