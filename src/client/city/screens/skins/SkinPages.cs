namespace Highmarch.Client;

/// <summary>The list of one kind of skins, over which the items of a skin slide in.</summary>
internal sealed class SkinPages(SkinView list, SkinPropView items)
{
    private readonly NavigatorController controller = new();

    public bool ShowsItems { get; private set; }

    public void Init()
    {
        controller.clear();
        controller.Init();
        ShowsItems = false;
        list.Init();
        items.Init();
    }

    public void Open()
    {
        if (ShowsItems) return;
        list.SetListData();
        controller.push(list);
    }

    public void ShowItems(SkinData skin)
    {
        items.SetListData(skin);
        controller.push(items);
        ShowsItems = true;
    }

    /// <summary>Goes back from the items to the list of skins, unless that is being built.</summary>
    public void HideItems()
    {
        if (!list.IsUpdated) return;
        ShowsItems = false;
        controller.pop();
    }

    public void Clear()
    {
        controller.pop3Root();
        ShowsItems = false;
        items.Clear();
        list.Clear();
    }

    public void Draw() => controller.DrawItems();
    public void Update() => controller.u_Update();
    public void FixedStep() => controller.u_FixedUpdate();
}
