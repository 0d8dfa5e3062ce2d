/*
 * Makes a button open the in-game help; both texts are looked up by key at each press, not when
 * wired.
 */
namespace Highmarch.Client;

/// <summary>The help buttons of the relic screens.</summary>
internal static class RelicHelp
{
    public static void Wire(Button button, string title, string text)
    {
        button.OnClick = () => MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { type = "one_context", name = Datas.getArString(title), key = Datas.getArString(text) },
            "trans_horiz");
    }
}
