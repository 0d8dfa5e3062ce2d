/*
 * Shows a scrolling list with a single item, whose button opens a link in the browser. The page's
 * Init prepares the item, puts it into the list and lays the list out last. PlayerSetting shows
 * the row leading here only while the link is not empty.
 */
namespace Highmarch.Client;

/// <summary>The page of the settings that leads to the makers' other games.</summary>
public sealed class MoreTavikGamesSubMenu : SubMenu
{
    public ScrollView GamesList = null!;
    public MoreTavikGamesItem MoreGamesItem = null!;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        title?.txt = Datas.getArString("Settings.MoreTavikGames");
        MoreGamesItem.Init();
        GamesList.Init();
        GamesList.addUIObject(MoreGamesItem);
        GamesList.AutoLayout();
    }

    public override void Update() => GamesList.Update();

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        btnBack?.Draw();
        GamesList.Draw();
    }
}

/// <summary>Opens the makers' page in the browser.</summary>
public sealed class MoreTavikGamesItem : FullClickItem
{
    public Label BackGroundLabel = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Settings.MoreTavikGamesLink");
        // The link is read at the click, so one that changed after Init is still followed.
        btnDefault.OnClick = () => Engine.Stage.Current.Services.Desktop.Open(Datas.Instance.GetTavikGamesLink());
    }

    public override void DrawItem()
    {
        BackGroundLabel.Draw();
        title?.Draw();
        DrawDefaultBtn();
    }
}
