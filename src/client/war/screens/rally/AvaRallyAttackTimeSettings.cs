/*
 * Lets the player choose the waiting time of a rally before the march is set up further. OnPush
 * takes the march so far, the slider turns its stop into seconds, and OnConfirm closes the menu
 * and passes the march on with that time. Cancelling passes nothing on.
 */
namespace Highmarch.Client;

/// <summary>How long a rally waits for allies.</summary>
public sealed class AvaRallyAttackTimeSettings : PopMenu
{
    private const int TIME_SEGMENTS = 4;

    /// <summary>
    /// The slider's stop is the index here: stop 2 gives 360 seconds. Times, labels and
    /// TIME_SEGMENTS must stay equal in number and order.
    /// </summary>
    private static readonly int[] SECONDS = [120, 240, 360, 600];

    public Label lbTitle = null!, lbDesc = null!, lbSplitLine = null!, lbTime1 = null!, lbTime2 = null!, lbTime3 = null!, lbTime4 = null!;
    public Slider sdTime = null!;
    public Button btnConfirm = null!, btnCancel = null!;

    private int m_rallyAttackTime;
    private MarchStart march = new();

    private Label[] Stops => [lbTime1, lbTime2, lbTime3, lbTime4];

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = btnCancel.OnClick = close;
        btnConfirm.OnClick = OnConfirm;
        // Takes the highest stop, not their count, hence 3 for four times.
        sdTime.Init(TIME_SEGMENTS - 1);
        sdTime.valueChangedFunc = stop => m_rallyAttackTime = SECONDS[stop];
        sdTime.SetCurValue(0);
        m_rallyAttackTime = SECONDS[0];
        (btnConfirm.txt, btnCancel.txt) = (Datas.getArString("Common.Confirm"), Datas.getArString("Common.Cancel"));
        (lbTitle.txt, lbDesc.txt) = (Datas.getArString("AVA.rallyattack_timetorallyattacktitle"), Datas.getArString("AVA.rallyattack_timeruledesc"));
        foreach (var (label, seconds) in Stops.Zip(SECONDS)) label.txt = _Global.timeFormatAbridged(seconds);
    }

    /// <summary>Takes the march that the player is composing.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is MarchStart start) march = start;
    }

    private void OnConfirm()
    {
        close();
        // Sends a changed copy; the march that was pushed keeps its values.
        GameMain.Instance.SetMarchData(march with { IsAtWar = true, RallyTime = m_rallyAttackTime });
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[lbTitle, lbSplitLine, lbDesc, lbTime1, lbTime2, lbTime3, lbTime4, sdTime, btnConfirm, btnCancel]) part.Draw();
    }
}
