using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A tab bar with a page for each tab. A page may refuse to be left.</summary>
public class TabControl : UIObject
{
    public ToolBar toolBar = null!;
    public Action<int>? OnTabChanged;
    public TabContentUIObject?[] Items = [];
    /// <summary>How pages set the title of their screen. Every page gets it.</summary>
    public Action<string>? OnSetTitle;

    /// <summary>The page that is shown, and the tab that is chosen: hosts may put other pages behind the tabs.</summary>
    private int mCurrentIndex, position;
    private RectF mDrawRect;

    [Live]
    public string[] ToolBarNames { get => toolBar.toolbarStrings; set => toolBar.toolbarStrings = value; }

    /// <summary>The current page, -1 for none. Setting it shows the page and tells nobody; who sets it in <see cref="OnTabChanged"/> chooses the page of the tab.</summary>
    [Live]
    public int MappingIndex
    {
        get => mCurrentIndex;
        set
        {
            mCurrentIndex = value;
            Current?.SetVisible(true);
        }
    }

    private TabContentUIObject? Current => mCurrentIndex >= 0 && mCurrentIndex < Items.Length ? Items[mCurrentIndex] : null;

    public override void Init() => Init(true);

    public void Init(bool bInitToolBar)
    {
        toolBar.styles = new GuiStyle?[Items.Length];
        toolBar.indexChangedFunc = OnTabChange;
        (toolBar.rect.Width, toolBar.rect.Height) = (rect.Width, rect.Height);
        toolBar.SetNormalTxtColor();
        toolBar.SetOnNormalTxtColor();
        for (var i = 0; i < Items.Length; i++)
        {
            if (Items[i] is not { } page) continue;
            page.Init();
            page.OnSetTitle = OnSetTitle;
            var style = toolBar.styles[i] = toolBar.mystyle.Copy();
            style.Normal.Background = ToolBar.Picture("tab_normal");
            style.OnNormal.Background = ToolBar.Picture("tab_selected");
        }
        toolBar.SelectTab(position);
        mDrawRect = rect with { X = 0, Y = toolBar.rect.Height };
        if (bInitToolBar) toolBar.Init();
    }

    public void OnTabChange(int index)
    {
        if (position != -1 && Array.Exists(Items, page => page?.RefuseTabSwitch() == true))
        {
            toolBar.SelectTab(position);
            return;
        }
        if (index == position) return;
        Current?.OnInActive();
        mCurrentIndex = position = index;
        if (index < 0 || index >= Items.Length) return;
        OnTabChanged?.Invoke(index);
        Current?.OnSelect();
    }

    public override void Update() => Current?.Update();
    public override void FixedStep() => Current?.FixedStep();

    public override void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        toolBar.Draw();
        gui.EndGroup();
        if (Current is { visible: true } page) page.DrawNow();
    }

    public void OnPush(object? param)
    {
        foreach (var page in Items) page?.OnPush(param);
        mCurrentIndex = position = -1;
        toolBar.SelectTab(0);
        OnTabChange(0);
    }

    public void OnPop()
    {
        foreach (var page in Items) page?.OnPop();
    }

    public void SendNotification(string? action, object? data)
    {
        foreach (var page in Items) page?.HandleNotification(action, data);
    }

    public bool OnBackButton() => Current?.OnBackButton() ?? false;

    public override void OnPopOver()
    {
        foreach (var page in Items) page?.OnClear();
        foreach (var page in Items) page?.OnPopOver();
        TryDestroy(this);
    }
}
