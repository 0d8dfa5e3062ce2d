/*
 * Manages the children that code adds to a container. Methods such as addUIObject change
 * newComponent at once; AddElemInNewComponent, RemoveElemInNewComponent and WillClear only note
 * the wish, and UpdateCacheList, which Update calls before it steps the children, carries it out.
 * The two waiting lists exist only after InitCache; until then queued additions and removals are
 * dropped.
 */
namespace Highmarch.Client;

// The children that code adds: at once, or at the next update when it stands in the middle of drawing.
public partial class ComposedUIObj
{
    private List<UIObject>? mToDeleteArray, mToAddArray;
    private bool mWillClear;

    public int numUIObject => newComponent?.Count ?? 0;

    public void SetAllVisible(bool visible)
    {
        this.visible = visible;
        newComponent?.ForEach(child => child?.SetVisible(visible));
    }

    public void addUIObject(UIObject? item)
    {
        if (item != null) (newComponent ??= []).Add(item);
    }

    public void removeUIObject(UIObject item) => newComponent?.Remove(item);

    /// <summary>Puts it in front of all others; returns how many there are now.</summary>
    public int UnshiftUIObject(UIObject item)
    {
        (newComponent ??= []).Insert(0, item);
        return newComponent.Count;
    }

    public UIObject? shiftUIObject()
    {
        if (numUIObject == 0) return null;
        var first = newComponent![0];
        newComponent.RemoveAt(0);
        return first;
    }

    /// <summary>
    /// Past the end, or without a list, the answer is null; idx has to be 0 or more.
    /// </summary>
    public UIObject? getUIObjectAt(int idx) => idx < numUIObject ? newComponent![idx] : null;
    public UIObject[] getUIObject() => newComponent?.ToArray() ?? [];
    public void forEachNewComponentObj(Action<UIObject> action) => newComponent?.Walk(action);

    /// <summary>The child of the file with that name.</summary>
    public UIObject? getChildByID(string ctag) => Array.Find(component, child => child?.uiName == ctag);
    public Button? getButtonByID(string ctag) => getChildByID(ctag) as Button;

    public void clearUIObject() => clearUIObject(true, true);

    /// <summary>
    /// With isClear the children get OnClear, before isDestroy hands them to TryDestroy; with both
    /// false the list is merely emptied.
    /// </summary>
    public void clearUIObject(bool isClear, bool isDestroy)
    {
        newComponent?.Walk(child =>
        {
            if (isClear) child.OnClear();
            if (isDestroy) TryDestroy(child);
        });
        newComponent?.Clear();
    }

    /// <summary>From now on changes can wait for the next update.</summary>
    public void InitCache() => (mToDeleteArray, mToAddArray, mWillClear) = ([], [], false);

    public void AddElemInNewComponent(UIObject item) => mToAddArray?.Add(item);

    public void RemoveElemInNewComponent(UIObject item)
    {
        if (newComponent != null) mToDeleteArray?.Add(item);
    }

    public void WillClear() => mWillClear = true;

    /// <summary>
    /// True only after InitCache and while both lists are empty; a pending WillClear does not
    /// count.
    /// </summary>
    public bool CanCache() => mToDeleteArray is { Count: 0 } && mToAddArray is { Count: 0 };

    public virtual void UpdateCacheList()
    {
        // The clear comes first, so children queued before the same update survive it: with A in
        // the list, WillClear and a queued B leave just B. Removals come last, so they also reach
        // items added a moment ago.
        if (mWillClear)
        {
            // Unlike clearUIObject, this calls neither OnClear nor TryDestroy on the children.
            newComponent?.Clear();
            mWillClear = false;
        }
        if (mToAddArray is { Count: > 0 })
        {
            foreach (var item in mToAddArray) addUIObject(item);
            mToAddArray.Clear();
        }
        if (mToDeleteArray is not { Count: > 0 }) return;
        foreach (var item in mToDeleteArray)
            if (item != null) removeUIObject(item);
        mToDeleteArray.Clear();
    }
}
