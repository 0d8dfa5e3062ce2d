using System.Collections;

namespace Highmarch.Client;

/// <summary>How long a rally waits for allies.</summary>
public sealed class AvaRallyAttackTimeSettings : PopMenu
{
    private const int TIME_SEGMENTS = 4;

    private static readonly int[] SECONDS = [120, 240, 360, 600];

    public Label lbTitle = null!, lbDesc = null!, lbSplitLine = null!, lbTime1 = null!, lbTime2 = null!, lbTime3 = null!, lbTime4 = null!;
    public Slider sdTime = null!;
    public Button btnConfirm = null!, btnCancel = null!;

    private long m_rallyAttackTime;
    private int m_avaMarchType, m_tileCoordX, m_tileCoordY;

    private Label[] Stops => [lbTime1, lbTime2, lbTime3, lbTime4];

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = btnCancel.OnClick = close;
        btnConfirm.OnClick = OnConfirm;
        sdTime.Init(TIME_SEGMENTS - 1);
        sdTime.valueChangedFunc = stop => m_rallyAttackTime = SECONDS[stop];
        sdTime.SetCurValue(0);
        m_rallyAttackTime = SECONDS[0];
        (btnConfirm.txt, btnCancel.txt) = (Datas.getArString("Common.Confirm"), Datas.getArString("Common.Cancel"));
        (lbTitle.txt, lbDesc.txt) = (Datas.getArString("AVA.rallyattack_timetorallyattacktitle"), Datas.getArString("AVA.rallyattack_timeruledesc"));
        foreach (var (label, seconds) in Stops.Zip(SECONDS)) label.txt = _Global.timeFormatAbridged(seconds);
    }

    /// <summary>A table with the tile's "x" and "y" and the march's "type".</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var march = param as HashObject ?? (param is IDictionary table ? new HashObject(table) : null);
        if (march != null) (m_tileCoordX, m_tileCoordY, m_avaMarchType) = (_Global.INT32(march["x"]), _Global.INT32(march["y"]), _Global.INT32(march["type"]));
    }

    private void OnConfirm()
    {
        close();
        GameMain.Instance.SetMarchData(new Hashtable { ["x"] = m_tileCoordX, ["y"] = m_tileCoordY, ["type"] = m_avaMarchType, ["ava"] = 1, ["rallyTime"] = m_rallyAttackTime });
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[lbTitle, lbSplitLine, lbDesc, lbTime1, lbTime2, lbTime3, lbTime4, sdTime, btnConfirm, btnCancel]) part.Draw();
    }
}
