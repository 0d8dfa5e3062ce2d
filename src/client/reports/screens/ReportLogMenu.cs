using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A log as the server tells it, and how many of the player's troops were left after each round.</summary>
public sealed record ReportLogAndLineData(HashObject log, HashObject? line, bool tooWeakToInspect);

/// <summary>A battle, round by round, below the curve of the player's troops.</summary>
public sealed class ReportLogMenu : PopMenu
{
    public ScrollView scrollView = null!;
    /// <summary>The parts from which the rows and lines of the log are copied.</summary>
    public ReportLogItem reportLogItem = null!;
    public ReportBezierLineObj reportBezierLine = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("BattleReport.BattleLog_Title");
        scrollView.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not ReportLogAndLineData told) return;
        scrollView.clearUIObject();
        var curve = Copies.Of(reportBezierLine);
        curve.refresh(told.line);
        scrollView.addUIObject(curve);
        List<ReportLogData.Data> entries = told.tooWeakToInspect ? [new(Datas.getArString("Report.UnrevealTips"), "")] : ReportLogData.CreateReportLogData(told.log).logDatas;
        foreach (var entry in entries)
        {
            var item = Copies.Of(reportLogItem);
            item.SetLogData(entry);
            scrollView.addUIObject(item);
        }
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem()
    {
        title?.Draw();
        scrollView.Draw();
    }

    public override void OnPopOver()
    {
        scrollView.clearUIObject();
        base.OnPopOver();
    }
}

/// <summary>A round, or who came and who was left.</summary>
public sealed class ReportLogItem : UIObject
{
    public Label title = null!, content = null!, atkCritEffectImg = null!, defCritEffectImg = null!;
    public float heightOffset = 10;

    public void SetLogData(ReportLogData.Data entry)
    {
        (title.txt, content.txt) = (entry.title, entry.content);
        content.rect.Height = entry.content == "" ? 0 : content.GetTxtHeight();
        atkCritEffectImg.SetVisible(entry.isAtkCrit);
        defCritEffectImg.SetVisible(entry.isDefCrit);
        defCritEffectImg.rect.Y = content.rect.Bottom - defCritEffectImg.rect.Height;
        rect.Height = title.rect.Height + content.rect.Height + heightOffset;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        title.Draw();
        content.Draw();
        atkCritEffectImg.Draw();
        defCritEffectImg.Draw();
        Gui.Current.EndGroup();
    }
}
