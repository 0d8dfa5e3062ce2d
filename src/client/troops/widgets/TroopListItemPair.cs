using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Two kinds of troops side by side. It is filled once.</summary>
public sealed class TroopListItemPair : UIObject
{
    public TroopListItem left = null!, right = null!;

    [Live] public TroopListItem Left => left;
    [Live] public TroopListItem Right => right;

    public override void Init()
    {
        base.Init();
        left.Init();
        right.Init();
        InitRect();
    }

    /// <summary>Makes the pair as large as both of its rows together.</summary>
    public void InitRect() => rect = new(left.rect.X, left.rect.Y, right.rect.Right - left.rect.X, left.rect.Height);

    public void SetData(TroopListItem.DisplayData leftData, TroopListItem.DisplayData? rightData)
    {
        left.SetRowData(leftData);
        if (rightData != null) right.SetRowData(rightData);
        else right.SetVisible(false);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        left.Draw();
        right.Draw();
        Gui.Current.EndGroup();
    }
}
