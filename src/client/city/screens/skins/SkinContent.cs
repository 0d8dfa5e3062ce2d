using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The dresses of castle and marches.</summary>
public sealed class SkinContent : UIObject
{
    public ToolBar toolBar = null!;
    public CitySkinView citySkinView = null!;
    public CitySkinPropView citySkinPropView = null!;
    public MarchSkinView marchSkinView = null!;
    public MarchSkinPropView marchSkinPropView = null!;

    private SkinPages city = null!, march = null!;
    private int lastViewIndex;

    private SkinPages Shown => toolBar.selectedIndex == 0 ? city : march;

    public override void Init()
    {
        base.Init();
        toolBar.Init();
        toolBar.indexChangedFunc = indexChangedFunc;
        toolBar.toolbarStrings = [Datas.getArString("CitySkin.title"), Datas.getArString("MarchSkin.title")];
        lastViewIndex = 0;
        city = new(citySkinView, citySkinPropView);
        march = new(marchSkinView, marchSkinPropView);
        city.Init();
        march.Init();
        indexChangedFunc(0);
    }

    public void SetData() { }

    public void indexChangedFunc(int index)
    {
        if (index != 0) lastViewIndex = index;
        Shown.Open();
    }

    public void pushCitySkinPropView(CitySkinData skin) => city.ShowItems(skin);
    public void popCitySkinPropView() => city.HideItems();
    public void pushMarchSkinPropView(MarchSkinData skin) => march.ShowItems(skin);
    public void popMarchSkinPropView() => march.HideItems();

    /// <summary>Goes back from a skin's items to the skins; false when no items are shown.</summary>
    public bool LeaveItems()
    {
        if (!Shown.ShowsItems) return false;
        Shown.HideItems();
        return true;
    }

    public void BackOtherViewFromCitySkinView() => GoBack();
    public void BackOtherViewFromMarchSkinView() => GoBack();

    /// <summary>A list that could not be had stays empty when it was the last one: asking again at once would lock the player in.</summary>
    private void GoBack() => toolBar.selectedIndex = lastViewIndex;

    public void Clear()
    {
        toolBar.SelectTab(0);
        city.Clear();
        march.Clear();
    }

    public override void Update() => Shown.Update();
    public override void FixedStep() => Shown.FixedStep();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        toolBar.Draw();
        Shown.Draw();
        Gui.Current.EndGroup();
    }
}
