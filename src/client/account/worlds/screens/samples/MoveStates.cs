/*
 * Opens the migration screens with prepared replies in place of a server's answers. A ScreenState
 * attribute ties a method to a menu and a state name. Open settles a sample city and pushes
 * MigrateMenu with a list of worlds; Page does the same through Worlds and then pushes one of the
 * menu's pages on top; Push opens a dialog with its parameter.
 */
namespace Highmarch.Client;

/// <summary>The way to another world.</summary>
internal static class MoveStates
{
    private const string Way = "MigrateMenu";

    /// <summary>
    /// The second world has no account, and so leaves out might and level.
    /// </summary>
    [ScreenState("MigrateMenu", "full")]
    private static void Worlds() => Open("""
        {"ok": true, "migrateTime": 1080000, "coverSwitch": 1, "worlds": [{"worldId": 2, "worldName": "Eastmere", "accountStatus": 1, "Might": 48200, "Level": 9, "population": 0},
         {"worldId": 3, "worldName": "Proving Grounds", "accountStatus": 0, "population": 2}]}
        """);

    [ScreenState("MigrateMenu", "empty")]
    private static void Nowhere() => Open("""{"ok": true, "worlds": []}""");

    [ScreenState("MigrateMenu", "two rulers")]
    private static void Rulers() => Page(way => way.comparedRoleInfo, """
        {"ok": true, "sourcePlayerInfo": {"displayName": "Rowan", "title": 60, "might": 1060000, "shadowGems": 400, "cityAmount": 4}, "targetPlayerInfo": {"displayName": "Rowan the Younger", "title": 9, "might": 48200, "shadowGems": 0, "cityAmount": 1}}
        """);

    /// <summary>
    /// Five of the item are needed and the sample city holds 3, so the amount falls short.
    /// </summary>
    [ScreenState("MigrateMenu", "conditions")]
    private static void Conditions() => Page(way => way.condition, """
        {"ok": true, "conditions": [{"type": 5, "state": 0}, {"type": 2, "state": 1}, {"type": 3, "state": 0}, {"type": 4, "state": 1}, {"type": 8, "state": 1}], "needItem": {"itemId": 48090, "needCount": 5}, "mightRank": 1000, "allowLevel": 5}
        """);

    /// <summary>
    /// One total lies above its limit, 10000 against 9000, and one below, 5000 against 9000, so
    /// both cases are on the page.
    /// </summary>
    [ScreenState("MigrateMenu", "troops")]
    private static void Troops() => Page(way => way.troopLimit, """{"ok": true, "data": {"u2": {"total": 10000, "limit": 9000}, "u8": {"total": 5000, "limit": 9000}}}""");

    /// <summary>
    /// The stored amounts are 3600 times the units: 72000000000 stands for 20000000 and 7200 for 2.
    /// The second city gives gold alone, so the page also meets missing resource keys.
    /// </summary>
    [ScreenState("MigrateMenu", "stores")]
    private static void Stores() => Page(way => way.roleInfo, """
        {"ok": true, "migrateResource": {"shadowGems": 400, "braveHeart": 50, "resourceInfo": [{"cityId": 0, "cityName": "Home", "houseLv": 10, "gold": 50000000, "resource1x3600Migrate": 72000000000, "resource2x3600Migrate": 7200, "resource3x3600Migrate": 0, "resource4x3600Migrate": 36000000, "resource7x3600Migrate": 0}, {"cityId": 0, "cityName": "Port", "houseLv": 4, "gold": 1}]}}
        """);

    [ScreenState("MigrateMenu", "account")]
    private static void Account() => Page(way => way.account, "{}");

    private static void Open(string worlds)
    {
        SampleCity.Settle("""{"player": {"title": 60, "might": 1060000, "shadowGems": 400}, "players": {"u0": {"n": "Rowan"}}, "items": {"i48090": 3, "i2416": 50}}""");
        Highmarch.Engine.Stage.Current.Services.Settings.Set(_Global.GetString(Datas.Instance.tvuid()) + "migrateGuid", 1);
        MenuMgr.Instance.PushMenu(Way, JSONParse.ParseStatic(worlds), "trans_immediate");
    }

    private static void Page(Func<MigrateMenu, SubMenu> page, string reply)
    {
        // The menu has to be open first: getMenuAndCall then looks it up by name, and the page is
        // taken from that instance.
        Worlds();
        MenuMgr.Instance.getMenuAndCall(Way, menu =>
        {
            var way = (MigrateMenu)menu!;
            way.PushSubMenu(page(way), JSONParse.ParseStatic(reply));
        });
    }

    /// <summary>
    /// The menu is pushed without data, so both states are the same.
    /// </summary>
    [ScreenState("MigrateConfirmHelp", "full")]
    [ScreenState("MigrateConfirmHelp", "empty")]
    private static void Terms() => Push("MigrateConfirmHelp", null);

    /// <summary>
    /// Counted from the present, so the wait has ten minutes left whenever the state is opened.
    /// </summary>
    [ScreenState("MigrateDialog", "full")]
    private static void Waiting() => Push("MigrateDialog", new MoveNews(MoveNews.Waiting) { Until = GameMain.unixtime + 600 });

    [ScreenState("MigrateDialog", "arrived")]
    private static void Arrived() =>
        Push("MigrateDialog", new MoveNews(MoveNews.Success) { SourceServer = "Highmarch", TargetServer = "Eastmere", RenameItemCount = "1" });

    [ScreenState("MigrateDialog", "empty")]
    private static void Refused() => Push("MigrateDialog", new MoveNews(MoveNews.Failed) { SourceServer = "Highmarch", ErrorCode = Constant.ErrorCode.WorldIsFull });

    [ScreenState("MigrateComparedDialog", "full")]
    private static void Question() => Push("MigrateComparedDialog", new ComparedData { msgTxt = Datas.getArString("Migrate.ChooseServer_HaveAccount") });

    [ScreenState("MigrateComparedDialog", "empty")]
    private static void Nothing() => Push("MigrateComparedDialog", null);

    private static void Push(string menu, object? param)
    {
        SampleCity.Settle("{}");
        MenuMgr.Instance.PushMenu(menu, param, "trans_immediate");
    }
}
