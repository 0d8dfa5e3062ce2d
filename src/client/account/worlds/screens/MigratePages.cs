/*
 * Holds the pages that MigrateMenu pushes on the way to another world, and the rows and texts they
 * use. MigratePage gathers each page's widgets once in Init, draws them in that order, and hands
 * the server's answer from OnPush to Show. The pages reach the shared state and the next step
 * through Way: the comparison leads to the conditions, these to the troop limits or the role page,
 * and the account page ends the menu and opens the final terms. The condition page also asks the
 * server again while something is missing.
 */
namespace Highmarch.Client;

/// <summary>A page on the way to another world. It draws all its widgets alike.</summary>
public abstract class MigratePage : SubMenu
{
    public Label? back, mtitle, line;
    public Button nextButton = null!;

    /// <summary>
    /// Works only after Init, and only under a MigrateMenu; with another parent the cast throws.
    /// </summary>
    protected MigrateMenu Way => (MigrateMenu)m_parent!;
    protected abstract IEnumerable<UIObject?> Parts { get; }

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        // Emptied first, so that a second Init does not draw the widgets twice. Parts is read only
        // here, so the widget fields must be filled before.
        componetList.Clear();
        componetList.AddRange(new[] { back, mtitle, line }.Concat(Parts).Append(nextButton).OfType<UIObject>());
    }

    /// <summary>
    /// The answer must be a HashObject. MigrateAccount, which is not filled from one, overrides
    /// this.
    /// </summary>
    public override void OnPush(object? param) => Show((HashObject)param!);

    /// <summary>Fills the page from the server's answer that opened it.</summary>
    protected virtual void Show(HashObject reply) { }

    protected static void Say(params ReadOnlySpan<(SimpleUIObj? Widget, string Key)> texts)
    {
        // Widgets that a layout leaves out are null and are passed over.
        foreach (var (widget, key) in texts) widget?.txt = Datas.getArString(key);
    }

    /// <summary>
    /// Left empty because the menu has painted its paper before it draws the page on top.
    /// </summary>
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        foreach (var part in componetList) part.Draw();
    }
}

/// <summary>The ruler here beside the one there, who will be set aside.</summary>
public sealed class MigrateComparedRoleInfo : MigratePage
{
    public Label name1 = null!, name2 = null!, title1 = null!, title2 = null!, facts1 = null!, facts2 = null!, icon1 = null!, icon2 = null!, notice = null!;

    protected override IEnumerable<UIObject?> Parts => [icon1, title1, name1, facts1, icon2, title2, name2, facts2, notice];

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        Say((mtitle, "Migrate.Role_Title"), (title1, "Migrate.Role_CurrentWorld"), (title2, "Migrate.Role_TargetWorld"), (nextButton, "Migrate.Role_Button"));
        // The next step hangs on the player's yes: MigrateComparedDialog calls OpenConditionMenu
        // after closing, and a no leaves this page as it is.
        nextButton.OnClick = () => MenuMgr.Instance.PushMenu("MigrateComparedDialog",
            new ComparedData { msgTxt = Datas.getArString("Migrate.ChooseServer_HaveAccount"), callBack = Way.OpenConditionMenu },
            "trans_zoomComp");
    }

    protected override void Show(HashObject reply)
    {
        Show(reply["sourcePlayerInfo"], name1, facts1);
        Show(reply["targetPlayerInfo"], name2, facts2);
        // Both rulers get the face of the current player; the answer is not asked for one.
        foreach (var face in (Label[])[icon1, icon2]) face.ShowIcon(AvatarMgr.Instance.GetAvatarTextureName(AvatarMgr.Instance.PlayerAvatar));
        notice.txt = Datas.GetFormattedString("Migrate.Role_Notice", _Global.GetString(reply.At("targetPlayerInfo", "cityAmount")));
    }

    /// <summary>
    /// Fills one side; a missing ruler hands null to the converters instead of failing on access.
    /// </summary>
    private static void Show(HashObject? ruler, Label name, Label facts)
    {
        name.ShowName($"{_Global.GetString(ruler?["displayName"])} ({Datas.GetFormattedString("HeroHouse.Collection_Level", _Global.GetString(ruler?["title"]))})");
        facts.txt = MigrateTexts.Facts(_Global.INT64(ruler?["might"]), _Global.INT64(ruler?["shadowGems"]), _Global.INT32(ruler?["cityAmount"]));
    }
}

/// <summary>
/// Gives both rulers the same three lines, so that they can be compared line by line.
/// </summary>
internal static class MigrateTexts
{
    /// <summary>Tells might, gems and cities of a ruler, a line each.</summary>
    public static string Facts(long might, long gems, int cities) =>
        $"{Datas.GetFormattedString("MergeServer.ServerData_Might", _Global.NumFormat(might))}\n{Datas.getArString("Migrate.Role_World_Gem")}: {_Global.NumFormat(gems)}\n{Datas.GetFormattedString("MergeServer.ServerData_City", _Global.GetString(cities))}";
}

/// <summary>What the way takes. It goes on when all is there.</summary>
public sealed class MigrateCondition : MigratePage
{
    /// <summary>One of the conditions for the move, whether it is met, and what leads to meeting it, if anything does.</summary>
    public sealed record ConditionData(int type, string description, bool state, Action? Meet = null);

    /// <summary>
    /// The kinds with rules of their own: 1 is counted here from the player's items, 5 can be met
    /// through the settings, and 8 has the level in its text.
    /// </summary>
    private const int Passports = 1, Account = 5, OfLevel = 8;

    public Label introLabel = null!, notice2Label = null!, icon = null!, itemName = null!, owned = null!;
    public Button infoButton = null!;
    public ScrollList scroll = null!;
    public MigConditionItem conditionItem = null!;

    /// <summary>
    /// Divides the clock into steps for Now: 1009 gives 100 and 1010 gives 101, so its value
    /// changes every 10 while the next button is disabled.
    /// </summary>
    private const int Pause = 10;

    /// <summary>
    /// From the latest answer. It reaches the menu only when the player goes on.
    /// </summary>
    private int need;

    protected override IEnumerable<UIObject?> Parts => [introLabel, infoButton, scroll, notice2Label, icon, itemName, owned];

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        Say((mtitle, "Migrate.Condition_Title"), (introLabel, "Migrate.Condition_Text"), (nextButton, "Migrate.Condition_ButtonNext"));
        infoButton.OnClick = MigrateMenu.OnInfo;
        nextButton.OnClick = OnNextBtnClick;
        scroll.Init(conditionItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Done here and not in Show, because Show also runs for each repeated answer and would
        // throw the player back to the top of the list.
        scroll.ResetPos();
    }

    /// <summary>
    /// Runs at the opening and again for each later answer, so it must set everything anew and rely
    /// on nothing from before.
    /// </summary>
    protected override void Show(HashObject reply)
    {
        var (item, level) = (_Global.INT32(reply.At("needItem", "itemId")), _Global.GetString(reply["allowLevel"]));
        need = _Global.INT32(reply.At("needItem", "needCount"));
        var have = MyItems.Instance.countForItem(item);
        notice2Label.txt = Datas.GetFormattedString("Migrate.Condition_Text2", _Global.GetString(reply["mightRank"]), Way.selectWordData?.name ?? "", _Global.GetString(need));
        var count = _Global.NumSimlify(have);
        // Red marks a shortage: 3 of 5 is shown with a red 3, 5 of 5 without colour.
        owned.txt = $"{Datas.getArString("Common.Owned")}: {(have < need ? $"<color=#ff0000>{count}</color>" : count)}/{_Global.GetString(need)}";
        itemName.txt = Datas.getArString("itemName.i" + _Global.GetString(item));
        GearSysHelpUtils.SetMyItemIcon(icon, item);
        // The passports come first and are judged by the player's own count; for the others the
        // server decides, and 1 means met.
        List<ConditionData> all = [
            new(Passports, Text(Passports, level), have >= need),
            .. _Global.GetObjectValues(reply["conditions"]).Select(node => Read(_Global.INT32(node["type"]), level, _Global.INT32(node["state"]) == 1))];
        scroll.SetData(all);
        // The passports are in the list too, so one missing passport is enough to keep the button
        // disabled. That also keeps the repeated questions going.
        nextButton.EnableBlueButton(all.TrueForAll(condition => condition.state));
    }

    /// <summary>
    /// Only an unmet account condition gets an action, and with it a visible button in its row.
    /// </summary>
    private ConditionData Read(int type, string level, bool isMet) => new(type, Text(type, level), isMet, type == Account && !isMet ? MakeAccount : null);

    /// <summary>The page is told anew when the player has made one, or thought better of it.</summary>
    private void MakeAccount() => MenuAccessor.OpenPlayerSetting(() => Ask(quiet: false));

    private void Ask(bool quiet) => VeskNet.GetMigrateConditions(Way.SelectedWorld, reply =>
    {
        // By the time the answer comes the menu may be gone or another page on top, and the answer
        // is dropped then.
        if (Way is { Alive: true, visible: true } && Way.GetTopSubMenu() == this) Show(reply);
    }, quiet ? _ => { } : null, quiet);

    /// <summary>Armies come home, and the other world makes room: the server is asked again as long as something is missing.</summary>
    protected override object?[] Now => nextButton.disabled ? [GameMain.unixtime / Pause] : [];

    /// <summary>
    /// Quiet, with an error handler that does nothing, so that a lost connection does not bring up
    /// a message at each repetition.
    /// </summary>
    protected override void ShowNow() => Ask(quiet: true);

    /// <summary>
    /// Kinds from 1 to 12 have a text under their number, such as "Migrate.Condition_Req3" for 3;
    /// an unknown kind gives an empty line.
    /// </summary>
    private static string Text(int type, string level) =>
        type is < 1 or > 12 ? ""
        : type == OfLevel ? Datas.GetFormattedString("Migrate.Condition_Req8", level)
        : Datas.getArString("Migrate.Condition_Req" + _Global.GetString(type));

    private void OnNextBtnClick() => VeskNet.GetMigrateTroopLimit(reply =>
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        // Kept in the menu for the final order that MigrateAccount puts together.
        Way.needItemCount = need;
        // One kind above its limit is enough to show the troop page, filled from this same answer.
        // 500 with a limit of 300 shows it; 300 with 300 goes straight on to the role page.
        if (_Global.GetObjectValues(reply["data"]).Any(kind => _Global.INT64(kind["total"]) > _Global.INT64(kind["limit"]))) Way.Open(Way.troopLimit, reply);
        else Way.OpenRoleInfo();
    }, told => KnightViews.ShowRefusal(told));

    public override void Update() => scroll.Update();
    /// <summary>
    /// Called by the menu's own OnPopOver.
    /// </summary>
    public override void OnPopOver() => scroll.Clear();
}

/// <summary>A condition, and whether it is met.</summary>
public sealed class MigConditionItem : ListItem
{
    public Label infoLabel = null!, m_icon = null!;
    public Label? m_line;
    /// <summary>Leads to where an account is made.</summary>
    public Button btnGo = null!;

    public override void Init()
    {
        base.Init();
        btnGo.txt = Datas.getArString("Settings.CreatId");
    }

    public override void SetRowData(object? data)
    {
        if (data is not MigrateCondition.ConditionData condition) return;
        // Visibility and action are both set each time, so a row that is filled again keeps no
        // action from the condition it showed before.
        btnGo.SetVisible(condition.Meet != null);
        btnGo.OnClick = condition.Meet;
        infoLabel.txt = condition.description;
        m_icon.setBackground(condition.state ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
    }

    public override void DrawItem()
    {
        m_line?.Draw();
        infoLabel.Draw();
        btnGo.Draw();
        m_icon.Draw();
    }
}

/// <summary>Troops of which there are too many: the others stay.</summary>
public sealed class MigrateTroopLimit : MigratePage
{
    public Label decLabel = null!;
    public Label type = null!, bring = null!, own = null!;
    public ScrollList scroll = null!;
    public MigrateResItem resListItem = null!;

    protected override IEnumerable<UIObject?> Parts => [decLabel, type, bring, own, scroll];

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        Say((mtitle, "Migrant.MercenaryLimit_Text1"), (decLabel, "Migrant.MercenaryLimit_Text2"), (type, "Migrant.MercenaryLimit_Text3"),
            (bring, "Migrant.MercenaryLimit_Text4"), (own, "Migrant.MercenaryLimit_Text5"), (nextButton, "Migrant.MercenaryLimit_Text7"));
        nextButton.OnClick = () => Way.OpenRoleInfo();
        scroll.Init(resListItem);
    }

    protected override void Show(HashObject reply)
    {
        // Each entry's key names the unit, and kinds within their limit are listed too, only
        // unmarked. Exactly at the limit is not too many, the same rule by which MigrateCondition
        // decides to open this page. Without data the list is empty.
        scroll.SetData((reply["data"] ?? [])
            .Select(kind => (Name: Datas.getArString("unitName." + kind.Key), Limit: _Global.INT64(kind.Value["limit"]), Total: _Global.INT64(kind.Value["total"])))
            .Select(kind => new MigrateResItem.BringResData(kind.Name, kind.Limit, kind.Total, IsTooMany: kind.Total > kind.Limit))
            .ToList());
        scroll.ResetPos();
    }

    public override void Update() => scroll.Update();
    public override void OnPopOver() => scroll.Clear();
}

/// <summary>The word that binds: the address and password of the player's account.</summary>
public sealed class MigrateAccount : MigratePage
{
    public Label tipsLabel = null!, emaileLabel = null!, passwordLabel = null!;
    public InputText emaileInut = null!;
    public PasswordField passwordInput = null!;

    protected override IEnumerable<UIObject?> Parts => [tipsLabel, emaileLabel, emaileInut, passwordLabel, passwordInput];

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        Say((mtitle, "Migrate.Confirm_Title"), (tipsLabel, "Migrate.Confirm_Test"),
            (emaileLabel, "Settings.Email"), (passwordLabel, "Settings.Password"),
            (nextButton, "Migrate.Confirm_Button"));
        FormFields.Init(nextButton, emaileInut, passwordInput);
        nextButton.OnClick = OnConfirm;
    }

    public override void OnPush(object? param)
    {
        // The page is used again within the menu, so what was typed earlier, the password above
        // all, is removed at each opening.
        emaileInut.Empty();
        passwordInput.Empty();
    }

    private void OnConfirm()
    {
        // Taken now, since the fields may change before the answer comes. Blanks around the
        // address are cut off, but in the password they may belong to it and stay.
        var (address, password, way) = (emaileInut.txt.Trim(), passwordInput.txt, Way);
        // An empty field is told at once, and no request goes out.
        if (address == "" || password == "") ErrorMgr.Instance.PushError("", Datas.getArString("Settings.FillIn"));
        else VeskNet.MigrateMailBox(address, password, _ =>
        {
            // If the player has closed the menu meanwhile, the terms no longer appear.
            if (!way.Alive || !way.visible) return;
            // The order below is read from the menu after it has closed. This works because world,
            // passports and time are reset only in the menu's OnPush; clearing them on closing
            // would send an empty order.
            way.close();
            MenuMgr.Instance.PushMenu("MigrateConfirmHelp",
                new MigrateConfirmHelp.Order(way.SelectedWorld, way.needItemCount, way.migrateTime, address, password),
                "trans_zoomComp");
        }, told => KnightViews.ShowRefusal(told));
    }

    /// <summary>
    /// The keyboard may still be open for one of the two fields when the page goes.
    /// </summary>
    public override void OnPop() => MenuMgr.HideKeyboard();
}
