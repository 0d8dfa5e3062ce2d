/*
 * Ties the shared skin list to the castle's data, texts and rows, and passes its navigation on to
 * SkinContent. Applying a skin also changes the castle in the running game.
 */
namespace Highmarch.Client;

/// <summary>The looks of the castle.</summary>
public sealed class CitySkinView : SkinView
{
    public CitySkinViewItem citySkinViewItem = null!;

    protected override ISkinModel Model => CitySkinDataManager.Instance;
    protected override SkinViewItem RowTemplate => citySkinViewItem;
    protected override string TipKey => "CastleSkin.Text1";
    protected override (string Text, string Title) HelpKeys => ("CastleIbutton.Text1", "CitySkin.title");

    public string? currentCitySkinId => UsedId;
    public bool IsCitySkinUpdated => IsUpdated;
    public string GetItemCitySkinIDByIndex(int index) => IdAt(index);
    public SkinViewItem? CitySkinViewItemByID(string id) => RowOf(id);

    public void pushCitySkinPropView(string id) => OpenItems(id);
    /// <summary>
    /// The cast holds because the skins come from CitySkinDataManager; one of another kind would
    /// throw.
    /// </summary>
    protected override void ShowItems(SkinContent tab, SkinData skin) => tab.pushCitySkinPropView((CitySkinData)skin);
    protected override void Leave(SkinContent tab) => tab.BackOtherViewFromCitySkinView();

    protected override void Apply() => RefreshCitySkinModel();

    /// <summary>Dresses the castle in all scenes.</summary>
    public void RefreshCitySkinModel()
    {
        // Reads the skin in use from the manager, so the manager must know the new choice before
        // this is called.
        GameMain.Instance.CitySkinUpdateImmediately(CitySkinDataManager.Instance.GetCurrentUseCitySkinData().skinid);
        GameMain.Instance.invokeUpdateSeedInTime(0);
    }
}
