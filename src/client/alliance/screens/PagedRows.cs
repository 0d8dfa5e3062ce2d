namespace Highmarch.Client;

/// <summary>A long list that is shown ten by ten.</summary>
internal sealed class PagedRows<T>(ScrollList list, Button4Page pages)
{
    public const int PAGE_NUM = 10;

    public List<T> All { get; private set; } = [];

    /// <summary>The rows of the page.</summary>
    public List<T> Shown { get; private set; } = [];

    public void Set(IEnumerable<T>? rows)
    {
        All = [.. rows ?? []];
        Show(1);
    }

    public void Show(int page)
    {
        Shown = [.. All.Skip((page - 1) * PAGE_NUM).Take(PAGE_NUM)];
        pages.setPages(page, (All.Count - 1) / PAGE_NUM + 1);
        list.MoveToTop();
        list.SetData(Shown);
    }
}
