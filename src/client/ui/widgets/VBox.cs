using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Rows below each other, one for each element of the data.</summary>
public class VBox : ComposedUIObj
{
    public int vGap;
    /// <summary>The box is as high as its content.</summary>
    public bool autoHeight = true;
    /// <summary>Who hears of the rows' actions.</summary>
    public IEventHandler? itemDelegate;
    /// <summary>What rows are copied from.</summary>
    public ListItem? itemClass;

    private object?[] dp = [];

    public void Init(ListItem item) => itemClass = item;

    [Live]
    public object?[] dataProvider
    {
        get => dp;
        set
        {
            dp = value;
            clearUIObject();
            foreach (var element in dp)
            {
                var row = Copies.Of(itemClass ?? throw new InvalidOperationException($"The box \"{uiName}\" got data before it got a row."));
                addUIObject(row);
                row.SetRowData(element);
                row.handlerDelegate = itemDelegate;
            }
            reLayout();
        }
    }

    public void reLayout()
    {
        float sum = 0;
        foreach (var child in component) Stack(child);
        newComponent?.ForEach(Stack);
        if (autoHeight) rect.Height = sum;

        void Stack(UIObject? child)
        {
            if (child == null) return;
            child.rect.Y = sum;
            sum += child.rect.Height + vGap;
        }
    }

    public void updateItemData()
    {
        for (var i = 0; i < dp.Length; i++) (getUIObjectAt(i) as ListItem)?.SetRowData(dp[i]);
    }
}
