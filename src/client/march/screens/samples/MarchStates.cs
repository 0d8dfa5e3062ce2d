namespace Highmarch.Client;

/// <summary>The screens of marches.</summary>
internal static class MarchStates
{
    [ScreenState("MarchConfirmDialog", "full")]
    private static void Warned() => Warn("March.newUserPict10");

    [ScreenState("MarchConfirmDialog", "empty")]
    private static void Silent() => Warn(null);

    [ScreenState("MarchDefaultMenu", "full")]
    private static void Attack()
    {
        Muster();
        GameMain.Instance.SetMarchData(new HashObject { { "x", 404 }, { "y", 402 }, { "type", Constant.MarchType.ATTACK } });
        foreach (var troop in MarchDataManager.Instance.troopList.Take(5)) troop.selectNum = Math.Min(3000, troop.owned / 2);
        MenuMgr.Instance.sendNotification(Constant.Notice.SET_MARCH_TROOP, null);
    }

    [ScreenState("MarchDefaultMenu", "empty")]
    private static void NobodyAttacks()
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_Troop>();
        GameMain.Instance.SetMarchData(new HashObject { { "x", 404 }, { "y", 402 }, { "type", Constant.MarchType.ATTACK } });
    }

    [ScreenState("ChooseTroops", "full")]
    private static void Choosing()
    {
        Attack();
        MenuMgr.Instance.PushMenu("ChooseTroops", null, "trans_immediate");
    }

    [ScreenState("ChooseTroops", "empty")]
    private static void NobodyToChoose()
    {
        NobodyAttacks();
        MenuMgr.Instance.PushMenu("ChooseTroops", null, "trans_immediate");
    }

    private static void Muster()
    {
        SampleCity.Settle("""
            {"units": {"city0": {"unt2": 400, "unt4": 1200, "unt5": 65000, "unt6": 900, "unt7": 350, "unt8": 20}},
             "knights": {"city0": {"knt1": {"knightId": 1, "knightName": "3", "knightStatus": 1, "knightLevel": 12}}},
             "buildings": {"city0": {"pos0": ["0", "6", "0", "9001"], "pos1": ["12", "9", "1", "9002"], "pos2": ["7", "4", "2", "9003"]}}}
            """);
        SampleCity.Read<GDS_Troop>();
        SampleCity.Read<GDS_KnightBasic>();
        Barracks.Instance.init(GameMain.Instance.getSeed());
    }

    private static void Warn(string? key)
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MarchConfirmDialog", null, "trans_immediate");
        if (key != null) MenuMgr.Instance.getMenuAndCall("MarchConfirmDialog", menu => ((MarchConfirmDialog)menu!).SetContent(Datas.getArString(key), null));
    }
}
