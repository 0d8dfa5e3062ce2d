namespace Highmarch.Client;

/// <summary>The workshop: the building, and recipes by the gem that they make. One to study or to craft slides in over its list.</summary>
public sealed partial class WorkShopMenu : BuildingMenu, IEventHandler
{
    private const int CraftingPage = 1;

    /// <summary>Rubies, sapphires, emeralds and diamonds.</summary>
    public ToolBar craftSubToolBar = null!;
    public CraftList rubyList = null!, sapphireList = null!, emeraldList = null!, diamondList = null!;
    /// <summary>Something in the list of that tab can be crafted now.</summary>
    public Label l_right1 = null!, l_right2 = null!, l_right3 = null!, l_right4 = null!;
    public StudyContent studyContect = null!;
    public CraftContent craftContent = null!;

    private NavigatorController nc = new();
    /// <summary>The recipe that is to be in front of the list, none when it is the list itself.</summary>
    private UIObject? recipePage;

    private CraftList[] Lists => field ??= [rubyList, sapphireList, emeraldList, diamondList];
    private Label[] Marks => field ??= [l_right1, l_right2, l_right3, l_right4];
    private CraftList craftList => Lists[craftSubToolBar.selectedIndex];

    public override void Init()
    {
        base.Init();
        toolBar.toolbarStrings = Texts("Common.Details", "Common.Crafting");
        toolBar.indexChangedFunc = ChangeMainTab;
        craftSubToolBar.Init();
        craftSubToolBar.toolbarStrings = Texts("Common.Ruby", "Common.Sapphire", "Common.Emerald", "Common.Diamond");
        craftSubToolBar.indexChangedFunc = ChangeSubTab;
        foreach (var list in Lists)
        {
            list.Init();
            list.scroll.itemDelegate = this;
        }
        studyContect.Init();
        craftContent.Init();
        studyContect.f_click_callBack = craftContent.f_click_callBack = showCraftList;
        nc = new() { popedFunc = (_, _) => showCraftList() };      // the back key pops too
    }

    public override void OnPush(object? param)
    {
        nc.pop2Root();
        foreach (var page in (UIObject[])[.. Lists, studyContect, craftContent]) page.rect.X = 0;
        recipePage = null;
        craftSubToolBar.SelectTab(0);
        nc.clear();
        nc.push(craftList);
        UpdateCraftData();
        base.OnPush(param);
    }

    /// <summary>Shows the recipes anew: what the player owns may have changed.</summary>
    public void UpdateCraftData()
    {
        for (var gem = 0; gem < Lists.Length; gem++) Lists[gem].updateData(Recipes(gem));
        ShowMarks();
    }

    private static HashObject[] Recipes(int gem) => gem switch
    {
        0 => WorkShop.Instance.getRubyListData(),
        1 => WorkShop.Instance.getSapphireListData(),
        2 => WorkShop.Instance.getEmeraldListData(),
        _ => WorkShop.Instance.getDiamondListData(),
    };

    private void ChangeMainTab(int index)
    {
        recipePage = null;
        nc.pop2Root();
        craftList.rect.X = 0;
        if (index == CraftingPage) UpdateCraftData();
    }

    private void ChangeSubTab(int index) => nc.switchRootUI(craftList);

    public void handleItemAction(string action, object? param)
    {
        if (action != CraftItem.OpenRecipe || param is not HashObject recipe || recipe["recipeId"] is not { } id) return;
        if (Recipe.IsKnown(_Global.GetString(id))) showCraftContent(recipe);
        else showStudyContent(recipe);
    }

    public void showCraftContent(HashObject recipe)
    {
        craftContent.updateData(recipe);
        nc.push(recipePage = craftContent);
    }

    public void showStudyContent(HashObject recipe)
    {
        studyContect.updateData(recipe);
        nc.push(recipePage = studyContect);
    }

    /// <summary>Goes back from a recipe to the list.</summary>
    public void showCraftList()
    {
        if (recipePage is not { } left) return;
        recipePage = null;
        nc.pop(left);
        UpdateCraftData();
    }

    /// <summary>The back key belongs to the building while that is shown.</summary>
    public override NavigatorController? getmyNacigator() => selectedIndex == CraftingPage ? nc : null;

    protected override void UpdatePage() => nc.u_Update();

    public override void FixedStep()
    {
        base.FixedStep();
        nc.u_FixedUpdate();
    }

    protected override void DrawPage()
    {
        nc.DrawItems();
        if (recipePage != null) return;
        craftSubToolBar.Draw();
        foreach (var mark in Marks) mark.Draw();
    }

    public override void OnPopOver()
    {
        nc.pop2Root();
        foreach (var list in Lists) list.Clear();
        studyContect.Clear();
        craftContent.Clear();
        base.OnPopOver();
    }

    private static string[] Texts(params string[] keys) => Array.ConvertAll(keys, Datas.getArString);
}
