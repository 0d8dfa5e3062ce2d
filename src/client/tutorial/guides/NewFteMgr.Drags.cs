namespace Highmarch.Client;

/// <summary>Something that can be dragged from place to place: a piece of gear, a stone, a hammer.</summary>
public interface IDraggedThing
{
    /// <summary>Equal for the thing and for the copy under the pointer.</summary>
    int ThingId { get; }
    /// <summary>The kind of place that the copy has come from.</summary>
    string SourceType { get; }
}

/// <summary>A screen on which there may be nothing to drag yet: its guide waits until there is.</summary>
public interface ILessonPage
{
    bool HasLesson { get; }
}

// What the gear screens tell of dragging, and what they may let the player drag.
public sealed partial class NewFteMgr
{
    private GuideDragDropped? Drag => GetCurrentFte?.CurrStep?.Action as GuideDragDropped;

    /// <summary>While a guide is on, only the thing that it points at can be picked up. A flag leaves the screen to the player.</summary>
    public bool MayDrag(UIObject? thing) =>
        IsAllFteCompleted || GetCurrentFte == null || GetCurrentFte.CurrStep?.Action is ActionShowTabFlag || Drag is { } drag && drag.IsMatch(thing);

    /// <summary>Whether a guide that opens on this screen is still to come, or on.</summary>
    public bool IsToTeach(string menuName) => !IsAllFteCompleted && notCompleted.Exists(guide => guide.IsEqualCondition(menuName));

    private static bool CanTeach(NewFte guide) => !guide.HasDragAhead || MenuMgr.Instance.Top() is not ILessonPage { HasLesson: false };

    /// <summary>Something is dragged: the holder's member of that name.</summary>
    public void OnTraceDragDropBegin(string memberName, object holder)
    {
        if (!IsAllFteCompleted) Drag?.OnDragDroppedBegin(memberName, holder);
    }

    /// <summary>To be called when a dragged thing was let go on a place of that kind.</summary>
    public void OnTraceDragDropDone(object? dragged, string target)
    {
        if (!IsAllFteCompleted) Drag?.OnDragDroppedDone(dragged as UIObject, target);
    }
}
