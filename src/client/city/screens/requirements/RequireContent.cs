using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A table of what something takes: kind, needed, owned. Screens give it their rows and ask whether all are met.</summary>
public class RequireContent : UIObject
{
    public Label? l_bg, sbg_1, l_line1, l_line2, l_needTitle, l_needNum, l_have;
    /// <summary>The template of the rows.</summary>
    public RequireItem? requireItem;
    public ScrollList? scroll;
    /// <summary>Rows on a page.</summary>
    public int MAX_SHOW = 5;

    /// <summary>All rows that are shown are met.</summary>
    public bool req_ok { get; private set; }
    /// <summary>How many rows are shown.</summary>
    public int sn { get; private set; }

    public override void Init()
    {
        base.Init();
        requireItem?.Init();
        sbg_1?.rect.Width = rect.Width - 2 * sbg_1.rect.X;
        scroll?.SetRowPerPage(MAX_SHOW + 1);
        if (requireItem != null) scroll?.Init(requireItem);
        l_needTitle?.txt = Datas.getArString("Common.Type");
        l_needNum?.txt = Datas.getArString("Common.Required");
        l_have?.txt = Datas.getArString("Common.youOwn");
    }

    /// <summary>Sets how many rows a page has. Only of use before <see cref="Init"/>.</summary>
    public void setMaxShowNum(int n) => MAX_SHOW = n;
    public void setFrameVisible(bool flag) => l_bg?.SetVisible(flag);

    /// <summary>The rows stay the caller's; none changes nothing.</summary>
    /// <param name="isSame">It is still the same thing that takes them: the list stays where the player has scrolled it.</param>
    public void showRequire(Requirement[]? rows, bool isSame = false)
    {
        if (rows == null) return;
        (req_ok, sn) = (rows.All(row => row.ok), rows.Length);
        if (scroll == null) return;
        if (!isSame) scroll.Clear();
        scroll.SetData(rows);
        if (!isSame) scroll.ResetPos();
    }

    public void Clear() => scroll?.Clear();

    public override void Update()
    {
        base.Update();
        scroll?.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        sbg_1?.Draw();
        l_bg?.Draw();
        if (l_line1 != null && l_line2 != null)
        {
            l_line1.Draw();
            l_line2.Draw();
        }
        l_needTitle?.Draw();
        l_needNum?.Draw();
        l_have?.Draw();
        scroll?.Draw();
        gui.EndGroup();
    }
}
