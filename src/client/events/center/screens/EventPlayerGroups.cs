/*
 * Shows up to four tournament groups as pillars beside each other and lends the menu its own title
 * while the page is open. Init must come before Show, which needs the navigator to hook OnPushed
 * and OnPopped. Show then makes one view per group; the push saves the old title and sets the new
 * one, and the pop destroys the views, unhooks both callbacks and restores the title.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The groups of a tournament side by side, each on a pillar with the best that it pays on top.</summary>
public sealed class EventPlayerGroups : UIObject
{
    private const int maxGroupCount = 4;

    public EventPlayerGroupView groupTemplate = null!;
    public Label divider = null!, infoLabel = null!;

    /// <summary>
    /// Copies made by Show and owned here; Clear destroys them before it forgets them.
    /// </summary>
    private readonly List<EventPlayerGroupView> groupViews = [];
    private NavigatorController? nc;
    private string cachedMenuHeadTitle = "";

    /// <summary>The header of the menu that the page belongs to; it bears the page's title while that is open.</summary>
    [Live] public MenuHead? MenuHead { get; set; }

    public void Init(NavigatorController nc)
    {
        Clear();
        this.nc = nc;
        infoLabel.txt = Datas.getArString("Tournament.Groupdesc");
    }

    public void Show(HashObject eventData)
    {
        if (nc != null) (nc.pushedFunc, nc.popedFunc) = ((_, _) => OnPushed(), (_, _) => OnPopped());
        Clear();
        var own = EventCenterUtils.GetUserGroupIndexFromEvent(eventData);
        var groups = EventCenterAllGroupBasicInfo.Create(EventCenterUtils.GetAllGroupInfoFromEvent(eventData), own);
        // Positions are worked out from the capped count, so six groups give four pillars that
        // still fill the width.
        var count = Math.Min(groups.Count, maxGroupCount);
        for (var i = 0; i < count; i++)
        {
            var view = Copies.Of(groupTemplate);
            view.Init(EventPlayerGroupView.GroupViewLayoutConfig.Of(i, count), groups[i], i, i == own);
            view.SetVisible(true);
            groupViews.Add(view);
        }
    }

    public void OnPushed()
    {
        cachedMenuHeadTitle = MenuHead?.getTitle() ?? "";
        MenuHead?.setTitle(Datas.getArString("Tournament.GroupPageTitle"));
    }

    public void OnPopped()
    {
        Clear();
        if (nc != null) (nc.pushedFunc, nc.popedFunc) = (null, null);
        // An empty cache means that no title was read, and the header keeps what it has.
        if (cachedMenuHeadTitle.Length > 0) MenuHead?.setTitle(cachedMenuHeadTitle);
    }

    public void Clear()
    {
        foreach (var view in groupViews) TryDestroy(view);
        groupViews.Clear();
    }

    public override void Update()
    {
        foreach (var view in groupViews) view.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        divider.Draw();
        infoLabel.Draw();
        foreach (var view in groupViews) view.Draw();
        Gui.Current.EndGroup();
    }
}
