using static Highmarch.Client.NewFteConstants;

namespace Highmarch.Client;

/// <summary>What a step shows, and what it points at.</summary>
public sealed class NewFteDisplayData
{
    public NewFteDisplayData(HashObject node)
    {
        if (hasDialog = Is(StepNodeKey.HasDialog)) (dialogContent, dialogLayout) = (Datas.getArString(Text(StepNodeKey.DialogContent)), Text(StepNodeKey.DialogLayout));
        if (hasArrow = Is(StepNodeKey.HasGuideArrow)) arrowLayout = Text(StepNodeKey.GuideArrowLayout);
        hasHighlight = Is(StepNodeKey.HasHighlightBorder);
        traceObjName = Text(StepNodeKey.TraceUIObject);
        if (hasDragIndicator = Is(StepNodeKey.HasDragIndicator)) indicateText = Datas.getArString(Text(StepNodeKey.IndicatorText));
        dragDroppedTargetName = Text(StepNodeKey.TraceDragDroppedTargetObj);
        (dragTraceTargetType, dragTraceSourceType) = (Text(StepNodeKey.TraceTargetType), Text(StepNodeKey.TraceSourceType));
        waitTime = _Global.FLOAT(node[StepNodeKey.WaitTime]);

        bool Is(string key) => _Global.GetBoolean(node[key]);
        string Text(string key) => _Global.GetString(node[key]);
    }

    public bool hasDialog { get; }
    public string dialogContent { get; } = "";
    public string dialogLayout { get; } = "";
    public bool hasArrow { get; }
    /// <summary>Where the arrow points to.</summary>
    public string arrowLayout { get; } = "";
    public bool hasHighlight { get; }
    /// <summary>The path to what the step is about, and to where that is to be dragged.</summary>
    public string traceObjName { get; }
    public string dragDroppedTargetName { get; }
    public bool hasDragIndicator { get; }
    public string indicateText { get; } = "";
    /// <summary>The kinds of place where a drag must end, and where it must have begun; empty for any.</summary>
    public string dragTraceTargetType { get; }
    public string dragTraceSourceType { get; }
    /// <summary>How many seconds the step waits.</summary>
    public float waitTime { get; }
}
