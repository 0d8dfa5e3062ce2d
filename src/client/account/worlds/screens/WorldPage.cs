/*
 * Lists worlds under two tabs, English and the rest. Refill empties the lists, asks for the
 * player's own worlds, shows them, and then asks for those he could settle; Show sorts both sets
 * into tabs by language. The counter asked ties answers to their question, and Clear raises it
 * too. Drawing, updating and renaming reach just the list of the chosen tab.
 */
namespace Highmarch.Client;

/// <summary>The worlds by the languages that are spoken there: first the player's own, then those that he could settle.</summary>
public sealed class WorldPage : UIObject
{
    private const int English = 0, Others = 1;

    public ToolBar worldToolBar = null!;
    public ScrollList worldEnglishList = null!, worldOthersList = null!;
    public WorldItem worldTemplate = null!;
    public Label nothing = null!;
    /// <summary>The worlds that this game serves, and those of inner builds.</summary>
    public int[] worldIds = [], betaWorldIds = [];

    /// <summary>
    /// Refill and Clear raise this; an answer holding an older number is dropped. If a second
    /// Refill makes it 2, the answer to question 1 changes nothing.
    /// </summary>
    private int asked;
    /// <summary>All worlds have been told.</summary>
    private bool isWhole;

    private ScrollList Shown => worldToolBar.selectedIndex == Others ? worldOthersList : worldEnglishList;

    public override void Init()
    {
        base.Init();
        worldToolBar.Init();
        worldToolBar.ToSubTabTexture();
        worldToolBar.toolbarStrings = [Datas.getArString("Language.English"), Datas.getArString("Language.Other")];
        worldToolBar.indexChangedFunc = _ => Shown.ResetPos();
        nothing.txt = Datas.getArString("Language.NoOther");
        worldEnglishList.Init(worldTemplate);
        worldOthersList.Init(worldTemplate);
    }

    /// <summary>Asks anew. An answer that comes after the next question is dropped.</summary>
    public void Refill()
    {
        var question = ++asked;
        Show([], []);
        isWhole = false;
        VeskNet.GetWorldsInfo(own =>
        {
            if (question != asked || !Alive || !_Global.GetBoolean(own["ok"])) return;
            var served = BuildSetting.InternalVersion == 0 ? worldIds : betaWorldIds;
            // Own worlds count only if their id is in the served list; the current world comes
            // first, since true sorts above false, and the others keep their order.
            var mine = Read(own["myworlds"]).Where(world => served.Contains(world.worldId)).OrderByDescending(world => world.IsCurrent).ToList();
            // The tab is chosen before Show, because Show resets the scroll position of the list
            // that is then shown.
            if (mine.Find(world => world.IsCurrent) is { } here) worldToolBar.SelectTab(TabOf(here));
            Show(mine, []);
            VeskNet.GetNewWorld(others =>
            {
                if (question != asked || !Alive || !_Global.GetBoolean(others["ok"])) return;
                Show(mine, Read(others["worlds"]).OrderByDescending(world => world.worldId));
                isWhole = true;
            }, null);
        }, null);
    }

    private static IEnumerable<WorldInfo> Read(HashObject? nodes) => _Global.GetObjectValues(nodes).Select(node => new WorldInfo(node));
    private static int TabOf(WorldInfo world) => world.language == "en" ? English : Others;

    private void Show(IEnumerable<WorldInfo> own, IEnumerable<WorldInfo> others)
    {
        var all = own.Concat(others).ToLookup(TabOf);
        worldEnglishList.SetData(all[English].ToList());
        worldOthersList.SetData(all[Others].ToList());
        nothing.SetVisible(!all[Others].Any());
        Shown.ResetPos();
    }

    /// <summary>Writes the player's name anew in the list that is shown.</summary>
    public void UpdateData() => Shown.UpdateData();

    public override void Update() => Shown.Update();

    public override void Draw()
    {
        if (!visible) return;
        worldToolBar.Draw();
        Shown.Draw();
        // An empty second tab proves nothing until both answers are in, so the text waits for
        // isWhole.
        if (isWhole && worldToolBar.selectedIndex == Others) nothing.Draw();
    }

    public void Clear()
    {
        asked++;
        worldEnglishList.Clear();
        worldOthersList.Clear();
    }
}
