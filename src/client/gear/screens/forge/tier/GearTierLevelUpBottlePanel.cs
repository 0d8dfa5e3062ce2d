/*
 * Shows one kind of item with the amount held against the amount needed, and keeps both numbers so
 * that the surrounding panel can ask whether the cost is met.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An item that the next tier takes: how many there are, and how many it needs.</summary>
public sealed class GearTierLevelUpBottlePanel : UIObject
{
    private const string Short = "#ff8a6aff";

    public Label backgroundLabel = null!, frame = null!, item = null!, num = null!, level = null!;

    public int id { get; private set; }
    public int need { get; private set; }
    public long count { get; private set; }

    public bool IsValid => count >= need;

    /// <summary>
    /// The amount held is read here once and not followed afterwards, so Show must run again when
    /// the items change. IsValid below already relies on the new count and need.
    /// </summary>
    public void Show(int id, int need, int tier)
    {
        (this.id, this.need, count) = (id, need, MyItems.Instance.countForItem(id));
        GearSysHelpUtils.SetMyItemIcon(item, id);
        // With 3 held and 5 needed only the 3 is coloured; with 5 of 5 IsValid holds and the text
        // stays plain.
        num.txt = IsValid ? $"{_Global.GetString(count)} / {_Global.GetString(need)}" : $"<color={Short}>{_Global.GetString(count)}</color> / {_Global.GetString(need)}";
        level.txt = _Global.GetString(tier);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        backgroundLabel.Draw();
        item.Draw();
        frame.Draw();
        num.Draw();
        level.Draw();
        Gui.Current.EndGroup();
    }
}
