/*
 * Sets up sample states of the settings, their pages and the help screens. They go through one of
 * two helpers: Menus settles the sample city and pushes a menu by name, while Open uses Menus to
 * push PlayerSetting and may then call a method on it that leads to a page. The sub menus are
 * reached in that second way, as they would be from the settings, and not pushed by name.
 */
namespace Highmarch.Client;

/// <summary>The settings with each of their pages, and the help.</summary>
internal static class SettingStates
{
    [ScreenState("PlayerSetting", "full")]
    private static void Rows() => Open(null);

    /// <summary>
    /// The empty state is the page that OpenHelp gives, not settings without rows. The help state
    /// goes through SwitchToHelp instead.
    /// </summary>
    [ScreenState("PlayerSetting", "empty")]
    private static void WithoutAnAnswer() => Open(settings => settings.OpenHelp(null));

    [ScreenState("PlayerSetting", "sound")]
    private static void Sound() => Open(settings => settings.OpenSound(null));

    [ScreenState("PushSubMenu", "full")]
    private static void Reminders()
    {
        Engine.Stage.Current.Services.Settings.Set(Constant.NativeDefine.ZVP_PUSH_NOTIFICATION, 15);
        var seed = GameMain.Instance.getSeed();
        (seed["push"], seed["PVE_SKIP_SWITCH"]) = (JSONParse.ParseStatic("""{"city_set": 1, "march_set": 1, "mail_set": 0}""")!, new(1));
        Open(settings => settings.OpenPush(null));
    }

    [ScreenState("PushSubMenu", "empty")]
    private static void NoRemindersYet() => Open(settings => settings.OpenPush(null));

    [ScreenState("MoreTavikGamesSubMenu", "full")]
    [ScreenState("MoreTavikGamesSubMenu", "empty")]
    private static void MoreGames() => Open(settings => settings.OpenGames(null));

    [ScreenState("PlayerSetting", "language")]
    private static void Language() => Open(settings => settings.OpenLanguage(null));

    [ScreenState("PlayerSetting", "about")]
    private static void About() => Open(settings => settings.OpenAbout(null));

    [ScreenState("PlayerSetting", "help")]
    private static void Help() => Open(settings => settings.SwitchToHelp());

    [ScreenState("InGameHelp", "full")]
    private static void Castle() => Menus("InGameHelp", new InGameHelpSetting { type = "building", key = "0", name = "Castle" });

    /// <summary>
    /// Differs from Castle only in key and name, and so shows what the same screen makes of another
    /// key.
    /// </summary>
    [ScreenState("InGameHelp", "empty")]
    private static void NoTopic() => Menus("InGameHelp", new InGameHelpSetting { type = "building", key = "77", name = "A ruin" });

    [ScreenState("CommonGameHelp", "full")]
    private static void OverAScreen() => Menus("CommonGameHelp", new InGameHelpSetting { type = "building", key = "13", name = "Barracks" });

    /// <summary>
    /// With the type one_context the key holds the text itself, not the number of a topic as in the
    /// state above.
    /// </summary>
    [ScreenState("CommonGameHelp", "empty")]
    private static void OneText() => Menus("CommonGameHelp", new InGameHelpSetting { type = "one_context", key = "A single text, as some screens give it.", name = "A word" });

    [ScreenState("BugsAndIssues", "full")]
    [ScreenState("BugsAndIssues", "empty")]
    private static void Fault() => Menus("BugsAndIssues", null);

    /// <summary>
    /// Null leaves the settings as they open. Otherwise page runs after the push, because it needs
    /// the open menu, and the cast throws if that is of another type.
    /// </summary>
    private static void Open(Action<PlayerSetting>? page)
    {
        Menus("PlayerSetting", null);
        if (page != null) MenuScreens.Menus.getMenuAndCall("PlayerSetting", menu => page((PlayerSetting)menu!));
    }

    private static void Menus(string name, object? param)
    {
        // Settled before the push, so that the menu opens on the sample city.
        SampleCity.Settle("{}");
        MenuScreens.Menus.PushMenu(name, param, "trans_immediate");
    }
}
