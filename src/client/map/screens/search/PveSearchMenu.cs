using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Finds the nearest tile of a kind and level, and leads there. It stays open over the map.</summary>
public sealed class PveSearchMenu : WYXMenu, IEventHandler
{
    public const string Toggled = "PVE_SEARCH_TOOGLE";
    private const string LevelKey = "MarchSearchValue", IdKey = "MarchSearchId", IconKey = "MarchSearchIcon", Strongholds = "RaiderCamp51";
    private const int Top = 660, Above = 10, Pause = 3, Carmot = 300;
    /// <summary>So many kinds are seen before the chosen one when the page opens.</summary>
    private const int Before = 2;

    /// <summary>A kind of tile: its picture's name, what the server calls it, its highest level.</summary>
    public sealed record Kind(string icon, int id, int maxLv)
    {
        public bool IsCarmot => id == Carmot;
        /// <summary>What lies there must be gathered, and that takes a castle.</summary>
        public bool IsGoods => id >= Carmot;
        public bool IsOpen => !IsGoods || MapController.CanGather(IsCarmot);
    }

    public Label topbg = null!, midbg = null!, levelLabel = null!, times = null!;
    public InputText level = null!;
    public Slider slider = null!;
    public Button searchBtn = null!, bg = null!;
    public PveSearchItem item = null!;
    public ScrollList scroll = null!;

    /// <summary>The land above the panel: who taps there wants to know what was found.</summary>
    private readonly Button land = new() { rect = new(0, 0, 640, Top) };
    private CountField? count;
    private Kind? selected;

    private static ISettings Settings => Stage.Current.Services.Settings;

    internal static List<Kind> Kinds()
    {
        var game = GameMain.Instance;
        return
        [
            .. game.isShowRoziri() ? [new Kind("Roziri300", Carmot, 5)] : (Kind[])[],
            .. game.isShowMapSearchResource()
                ? [new("Food301", 301, 5), new("Wood302", 302, 5), new("Stone303", 303, 5), new("Ore304", 304, 5), new("Gold310", 310, 5)]
                : (Kind[])[],
            new("PictCamp51", 51, 10), new(Strongholds, 51, 5), new("plain50", 50, 10), new("Grassland10", 10, 10),
            new("Lake11", 11, 10), new("Wood20", 20, 10), new("Hills30", 30, 10), new("Mountain40", 40, 10),
        ];
    }

    /// <summary>Strongholds are counted from 1, but the land counts them on from the camps.</summary>
    private int selectLevel => (int)Math.Max(1, slider.GetCurValue()) + (selected?.icon == Strongholds ? Above : 0);

    public override void Init()
    {
        base.Init();
        rect.Y = Top;
        levelLabel.txt = Datas.getArString("MapSearch.Text1");
        searchBtn.txt = Datas.getArString("MapSearch.Text2");
        land.OnClick = LookAtLand;
        bg.OnClick = Leave;
        count = new(slider, level) { Min = 1 };
        scroll.Init(item);
        scroll.itemDelegate = this;
    }

    private void Leave() => MenuMgr.Instance?.PopMenu(menuName);

    /// <summary>The tap counts for the map, too, unless a button of the overlay lies there.</summary>
    private void LookAtLand()
    {
        var point = Stage.Current.Input.Pointer;
        Leave();
        if (MenuMgr.Instance?.isHitUI(point) == true || GameMain.Instance.getMapController() is not { } map) return;
        map.onTouchBegin(point);
        map.hit(point);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        ShowCount();
        var kinds = Kinds();
        scroll.SetData(kinds);
        var last = Settings.Get(IconKey, "");
        var first = kinds.Find(kind => kind.icon == last && kind.IsOpen) ?? kinds.Find(kind => kind.IsOpen)!;      // camps are for everybody
        var level = Settings.Get(LevelKey, 1);
        Select(first, first.icon == Strongholds && level > Above ? level - Above : level);
        scroll.SetOffSet(-Math.Clamp((kinds.IndexOf(first) - Before) * scroll.colDist, 0, scroll.m_nMaxOffset));
    }

    private void Select(Kind kind, int value)
    {
        selected = kind;
        count?.Show(kind.maxLv, Math.Clamp(value, 1, kind.maxLv));
        Settings.Set(IdKey, kind.id);
        Settings.Set(IconKey, kind.icon);
        PveSearchItem.Chosen = kind.icon;
    }

    public void handleItemAction(string action, object? param)
    {
        if (action == Toggled && param is Kind kind && kind.icon != selected?.icon) Select(kind, kind.maxLv);
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type == "UdpateMapSearchTimes") ShowCount();
    }

    private void ShowCount()
    {
        var left = GameMain.Instance.getMapSearchTimes();
        times.txt = Datas.getArStringWithParams("MapSearch.Text3", left);
        SetReady(left > 0);
    }

    private void SetReady(bool on)
    {
        searchBtn.OnClick = on ? Search : null;
        searchBtn.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(on ? "button_60_blue_normalnew" : "button_60_grey_normalnew", TextureType.BUTTON);
        searchBtn.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(on ? "button_60_blue_downnew" : "button_60_grey_normalnew", TextureType.BUTTON);
    }

    private void Search()
    {
        var game = GameMain.Instance;
        if (selected == null || game.GetCityInfo(game.getCurCityId()) is not { } city) return;
        if (selected.IsGoods && !MapController.MayGather(selected.IsCarmot)) return;     // a search would be lost
        count?.EndWriting();
        SetReady(false);                                     // until the answer is there
        VeskNet.GetMapSearchPoint(selected.id, selectLevel, _Global.INT32(city["a2"]), _Global.INT32(city["a3"]), reply =>
        {
            if (!_Global.GetBoolean(reply["ok"]))
            {
                ShowCount();
                return;
            }
            game.gotoMap(_Global.INT32(reply.At("targetTile", "x")), _Global.INT32(reply.At("targetTile", "y")));
            game.getSeed().Add("mapSearchTimes", _Global.INT32(reply["mapSearchTimes"]));
            ShowCount();
            if (game.getMapSearchTimes() > 0) Rest();
        }, errors =>
        {
            ErrorMgr.Instance.PushError("", VeskNet.Why(errors));
            Rest();
        });
    }

    /// <summary>Lets the player search again only after a short pause.</summary>
    private void Rest()
    {
        SetReady(false);
        Cancel(Rested);
        After(Pause, Rested);
    }

    private void Rested() => SetReady(true);

    public override void OnPopOver()
    {
        if (selected != null) Settings.Set(LevelKey, selectLevel);
        Cancel(Rested);
        scroll.Clear();
        base.OnPopOver();
    }

    /// <summary>Lets the clocks of the overlay go on below.</summary>
    public override void Update()
    {
        base.Update();
        MenuMgr.Instance.GetMainChromeMenu()?.Update();
        scroll.Update();
    }

    public override void Draw()
    {
        base.Draw();
        if (Draws) land.Draw();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[topbg, midbg, levelLabel, level, slider, searchBtn, scroll, times, bg]) part.Draw();
    }
}
