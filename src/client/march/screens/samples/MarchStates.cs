namespace Highmarch.Client;

/// <summary>The screens of marches.</summary>
internal static class MarchStates
{
    [ScreenState("MarchConfirmDialog", "full")]
    private static void Warned() => Warn("March.newUserPict10");

    [ScreenState("MarchConfirmDialog", "empty")]
    private static void Silent() => Warn(null);

    private static void Warn(string? key)
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MarchConfirmDialog", null, "trans_immediate");
        if (key != null) MenuMgr.Instance.getMenuAndCall("MarchConfirmDialog", menu => ((MarchConfirmDialog)menu!).SetContent(Datas.getArString(key), null));
    }
}
