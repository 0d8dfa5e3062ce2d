using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The menus of a stage on which single screens are shown, without a game around them.</summary>
public static class MenuScreens
{
    public static MenuMgr Menus
    {
        get
        {
            Prepare();
            return MenuMgr.Instance;
        }
    }

    /// <summary>Texts, menus, and a player who has nothing yet.</summary>
    public static void Prepare()
    {
        if (!Datas.IsStringReady()) Datas.Instance.loadStringsFromLocal();
        if (MenuMgr.Instance != null) return;
        Stage.Current.Objects.Make("MenuMgr");
        new SceneObject("Errors").Add<ErrorsInFront>();
        MenuMgr.Instance!.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
    }
}
