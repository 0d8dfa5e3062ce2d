/*
 * Shows a whole number as a row of labels, one picture for each digit. SetNums throws away the old
 * digits, copies numClone for the new ones and lays them out, which also sets the width of the
 * whole. Draw then paints them within rect, so their places count from its left edge.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A number made of painted digits. Its owner calls its own Draw and Update.</summary>
public class ArtNums : UIObject
{
    /// <summary>What each digit is copied from.</summary>
    public Label numClone = null!;

    /// <summary>The digits, the last one first.</summary>
    private readonly List<UIObject> uiList = [];

    public override void Init() => uiList.Clear();

    public void SetNums(int n)
    {
        clearUIObject();
        // The sign is dropped, so -120 shows as 120. The step through long is needed because
        // Math.Abs throws for the lowest int.
        var digits = Math.Abs((long)n).ToString(CultureInfo.InvariantCulture);
        for (var i = digits.Length - 1; i >= 0; i--)
        {
            var label = Copies.Of(numClone);
            label.setBackground("g" + digits[i], TextureType.ICON);
            addUIObject(label);
        }
        rect.Width = 0;
        // The list runs from the last digit to the first, so walking it backwards places them from
        // left to right. For 120 it holds 0, 2, 1, and the 1 lands at X 0. A digit without a
        // picture takes no room.
        for (var i = uiList.Count - 1; i >= 0; i--)
        {
            var size = ((Label)uiList[i]).Background?.Size ?? default;
            (uiList[i].rect.X, uiList[i].rect.Width, uiList[i].rect.Height) = (rect.Width, size.X, size.Y);
            rect.Width += size.X;
        }
    }

    public void clearUIObject()
    {
        foreach (var digit in uiList)
        {
            digit.OnClear();
            TryDestroy(digit);
        }
        uiList.Clear();
    }

    public void addUIObject(UIObject widget) => uiList.Add(widget);

    public new void Update() => uiList.Update();

    public new void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        uiList.Draw();
        gui.EndGroup();
    }
}
