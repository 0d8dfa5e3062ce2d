/*
 * Lets the player choose a world and leads through the pages that prepare the move. OnPush takes
 * the server's list and selects the first world; OnNext then asks for the comparison page or
 * straight for the conditions. Each page is requested from the server for the selected world and
 * pushed by Open when the answer comes. The pages share this menu's state: the selected world, the
 * passports needed, which the condition page sets, and the time of the move, all of which the
 * account page reads for the final order.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The way to another world: it is chosen here, and page after page tells what that takes, and what comes along. There is no way back but
/// to close all.
/// </summary>
public sealed class MigrateMenu : ComposedMenu, IEventHandler
{
    /// <summary>A world that the player could move to.</summary>
    public sealed class WordData(HashObject node)
    {
        /// <summary>
        /// Also the order of the list, and the number that each request for a page carries.
        /// </summary>
        public int wordId { get; } = _Global.INT32(node["worldId"]);
        public string name { get; } = _Global.GetString(node["worldName"]);
        /// <summary>Whether the player has a ruler in that world already.</summary>
        public bool hasAccount { get; } = _Global.INT32(node["accountStatus"]) == 1;
        public string might { get; } = Datas.getArString("Alliance.InviteMight") + _Global.NumSimlify(_Global.INT64(node["Might"]));
        public string level { get; } = Datas.getArString("Alliance.InviteLevel") + _Global.GetString(node["Level"]);
        public int population { get; } = _Global.INT32(node["population"]);
        /// <summary>
        /// Written by Select alone, which keeps at most one world marked.
        /// </summary>
        public bool selected;
    }


    public Label mTitle = null!, smallTitle = null!, infoLabel = null!, time = null!, frameLabel = null!;
    public Label? line;
    public ScrollList scroll = null!;
    public MigrateWordItem wardItem = null!;
    public Button nextBtn = null!, infoBtn = null!;
    public MigrateComparedRoleInfo comparedRoleInfo = null!;
    public MigrateCondition condition = null!;
    public MigrateTroopLimit troopLimit = null!;
    public MigrateRoleInfo roleInfo = null!;
    public MigrateAccount account = null!;
    /// <summary>Where the pages slide.</summary>
    public RectF animClipRect;

    private ComposedUIObj settingContent = null!;

    /// <summary>
    /// Null when the server offers no world; SelectedWorld is 0 then and the next button is
    /// disabled.
    /// </summary>
    public WordData? selectWordData { get; private set; }
    public int SelectedWorld => selectWordData?.wordId ?? 0;
    /// <summary>How many passports the way takes.</summary>
    public int needItemCount { get; set; }
    public long migrateTime { get; private set; }
    /// <summary>
    /// The server's switch for the comparison page. When it is off, even a player with a ruler in
    /// the other world goes straight to the conditions.
    /// </summary>
    private bool isCoverSwitch;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = close;
        line?.setBackground("between line", TextureType.DECORATION);
        (frameLabel.useTile, frameLabel.tile) = (true, TextureMgr.Instance.IconSpt?.GetTile("popup1_transparent"));
        frameLabel.mystyle.Border = new(68, 68, 68, 68);
        frameLabel.rect = new(0, 0, rect.Width + 2, rect.Height);
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        // Used when the layout brings no area of its own: a menu 640 wide gets one from 10 to 630.
        if (animClipRect is not { Width: > 0, Height: > 0 }) animClipRect = new(10, 0, rect.Width - 20, rect.Height);
        foreach (var (label, key) in ((SimpleUIObj, string)[])[
            (mTitle, "Migrate.ChooseServer_Title"), (smallTitle, "Migrate.ChooseServer_Servers"),
            (infoLabel, "Migrate.ChooseServer_Text"), (nextBtn, "Migrate.ChooseServer_ButtonChoose")])
            label.txt = Datas.getArString(key);
        nextBtn.OnClick = OnNext;
        infoBtn.OnClick = OnInfo;
        scroll.Init(wardItem);
        scroll.itemDelegate = this;
        var rows = new SceneObject("worlds");
        rows.Attach(Object, Keep.Local);
        settingContent = rows.Add<ComposedUIObj>();
        settingContent.rect = new(0, 0, rect.Width, rect.Height);
        // The order is the drawing order, and OfType drops the line if the layout has none.
        settingContent.component = [.. ((UIObject?[])[mTitle, line, infoLabel, smallTitle, time, scroll, nextBtn, infoBtn]).OfType<UIObject>()];
        tabArray = [settingContent];
        // The pages need this menu as parent before they are pushed, as their buttons act through
        // it.
        foreach (var page in (SubMenu[])[comparedRoleInfo, condition, troopLimit, roleInfo, account]) page.Init(this);
    }

    /// <summary>Takes the answer that tells the worlds.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var reply = param as HashObject;
        // Sorted by number, so the world selected at first is the one with the lowest number,
        // whatever order the server used.
        var worlds = _Global.GetObjectValues(reply?["worlds"]).Select(node => new WordData(node)).OrderBy(world => world.wordId).ToList();
        (selectWordData, needItemCount) = (null, 0);
        // From an empty list comes null, which disables the next button.
        Select(worlds.FirstOrDefault());
        scroll.SetData(worlds);
        scroll.ResetPos();
        (migrateTime, isCoverSwitch) = (_Global.INT64(reply?["migrateTime"]), _Global.GetBoolean(reply?["coverSwitch"]));
        // The key holds the player's id, so it counts for each player apart. As long as it is
        // absent, the introduction appears on top at each opening.
        if (!Stage.Current.Services.Settings.Has(_Global.GetString(Datas.Instance.tvuid()) + "migrateGuid"))
            MenuMgr.Instance.PushMenu("RoziriIntroDialog", 1, "trans_pop");
    }

    private void Select(WordData? world)
    {
        // The old mark goes before the new one is set, so choosing the same world again leaves it
        // marked.
        selectWordData?.selected = false;
        selectWordData = world;
        world?.selected = true;
        nextBtn.EnableBlueButton(world != null);
    }

    protected override void OnSecond() =>
        time.txt = Datas.GetFormattedString("Migrate.ChooseServer_Time", _Global.timeFormatShortStrNotNull(Math.Max(0, migrateTime - GameMain.unixtime), false));

    public void handleItemAction(string action, object? param)
    {
        // Sent by a row of the list. A parameter that is no world clears the selection.
        if (action == Constant.Action.PROVINCE_SELECT) Select(param as WordData);
    }

    private void OnNext()
    {
        if (selectWordData == null) return;
        // The comparison is shown only if the server wants it and there is a ruler to be set
        // aside. Its page leads to OpenConditionMenu too, so both ways meet again.
        if (isCoverSwitch && selectWordData.hasAccount) Ask(VeskNet.GetComparedMigrateRoleInfo, comparedRoleInfo);
        else OpenConditionMenu();
    }

    /// <summary>
    /// The lambda fixes the last argument, quiet, to false, so that the request fits the shape Ask
    /// takes.
    /// </summary>
    public void OpenConditionMenu() => Ask(static (world, ok, error) => VeskNet.GetMigrateConditions(world, ok, error, false), condition);
    public void OpenRoleInfo() => Ask(VeskNet.GetMigrateRoleInfo, roleInfo);

    /// <summary>The page comes with the answer, while this screen is still there.</summary>
    private void Ask(Action<int, OkFunc?, ErrorFunc?> request, SubMenu page) => request(SelectedWorld, reply => Open(page, reply), told => KnightViews.ShowRefusal(told));

    /// <summary>
    /// An answer may come after the menu was closed or hidden, and is dropped then. Public because
    /// the condition page opens the troop page with an answer it already holds.
    /// </summary>
    public void Open(SubMenu page, HashObject reply)
    {
        if (Alive && visible && _Global.GetBoolean(reply["ok"])) PushSubMenu(page, reply);
    }

    public static void OnInfo() => MenuMgr.Instance.PushMenu("RoziriHelpMenu", "migrate", "trans_zoomComp");

    public override void PushSubMenu(SubMenu menu, object? param)
    {
        // Pages are drawn inside the clip group, which starts at animClipRect.X. With 10 there,
        // -10 puts the page's left edge back on the menu's own.
        menu.rect.X = -animClipRect.X;
        base.PushSubMenu(menu, param);
    }

    public override bool OnBackButton() => false;

    public override void Update()
    {
        base.Update();
        // Under an open page the list rests, so input meant for the page cannot scroll it.
        if (GetTopSubMenu() == null) scroll.Update();
    }

    protected override void DrawBody()
    {
        DrawBackground();
        frameLabel.Draw();
        Gui.Current.BeginGroup(animClipRect);
        // The list is drawn only while no page is open; pages are cut off at the clip area as they
        // slide.
        if (subMenuStack.Count == 0) DrawItem();
        DrawSubMenu();
        Gui.Current.EndGroup();
        // Drawn after the group has ended, so it is not clipped and lies above each page.
        btnClose?.Draw();
    }

    public override void DrawBackground()
    {
        if (!IsPaint()) return;
        // 8 off the top and 16 off the height leave a margin of 8 above and below.
        Gui.Current.BeginGroup(new(5, 8, rect.Width, rect.Height - 16));
        DrawMiddleBg(rect.Width - 22, 6);
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        scroll.Clear();
        // Passed on by hand so that the pages empty their scroll lists as well.
        foreach (var page in (SubMenu[])[condition, troopLimit, roleInfo]) page.OnPopOver();
        base.OnPopOver();
    }
}
