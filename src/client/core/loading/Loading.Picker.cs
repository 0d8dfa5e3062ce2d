/*
 * Draws the picker of internal builds over the loading screen and carries its choices into the
 * connection. OnGui calls displayServer until a connection has begun, and DisplayErrorTrigger also
 * after that. A server button goes through loadNextLevel and a typed address through
 * CustomLoginBtnClick, and both end in Connect. That asks MobileId for the id and calls
 * ApplySwitches, also in builds that show no picker.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Builds for ourselves choose a server and a player, and set their switches, before the game begins.
public sealed partial class Loading
{
    private const int ButtonWidth = 240, ButtonHeight = 60, FirstButton = 330, ButtonPitch = 65;

    private static readonly RectF ErrorTriggerRect = new(440, 900, 200, 60);

    /// <summary>Whether the picker is drawn.</summary>
    public bool showDebugServers = true;

    private readonly DebugWindow panel = new("", default);
    private string buid = "", bpwd = "";
    private bool skipFTE, fpsTrigger, loadingProfile, showTextField = true, loadStarted;

    private static PickerChoice Choice => Stage.Current.One<PickerChoice>();
    private static ISettings Store => Stage.Current.Services.Settings;

    private void displayServer()
    {
        var names = VeskNet.DebugServers().Keys.ToList();
        // Two columns, of which the left takes the odd name. Five names give 3: numbers 0 to 2
        // stand at x 50, and 3 and 4 at x 350 in rows 3 % 3 = 0 and 4 % 3 = 1. Without names this
        // is 0, but then the loop never gets to the remainder.
        var left = (names.Count + 1) / 2;
        for (var i = 0; i < names.Count; i++)
            if (panel.Button(names[i], new(i < left ? 50 : 350, FirstButton + i % left * ButtonPitch, ButtonWidth, ButtonHeight), names[i])) loadNextLevel(names[i]);
        if (showTextField) Fields();
        Switches();
        if (panel.Button("clear", new(20, 160, 200, 60), "Clear settings")) ClearSettings();
        if (panel.Button("ota", new(230, 160, 200, 60), "Clear OTA")) DeleteFolder("Android/ota");
        if (panel.Button("privacy", new(55, 850, 180, 76), "Clear privacyPolicy")) Datas.Instance.PrivacyClear();
        panel.Label(new(20, 920, 620, 100), Version);
    }

    private static string Version => BuildSetting.DebugMode != 1 ? ""
        : $"ver:{BuildSetting.ClientVersion}({BuildSetting.AndroidCompression})" + (BuildSetting.DebugMessage == "" ? "" : $"\n({BuildSetting.DebugMessage})");

    private void Fields()
    {
        var choice = Choice;
        panel.Label(new(20, 265, 100, 40), "subDomain:");
        // A control is given the present value and returns the edited one, so the result has to be
        // stored in each pass.
        choice.SubDomain = panel.TextField("sub", new(20, 280, 100, 40), choice.SubDomain);
        panel.Label(new(150, 265, 250, 40), "mainDomain:");
        choice.MainDomain = panel.TextField("main", new(150, 280, 250, 40), choice.MainDomain);
        choice.IsProduct = panel.Toggle("product", new(400, 290, 150, 40), choice.IsProduct, "is " + VeskNet.URL_US_OFFICIAL);
        if (panel.Button("login", new(480, 280, 150, 40), "Login By Server URL")) CustomLoginBtnClick();

        choice.MobileId = panel.TextField("mid", new(20, 10, 400, 60), choice.MobileId);
        if (panel.Button("set mid", new(450, 10, 180, 60), "SET MID"))
        {
            // The typed id counts only after this button, and MobileId uses it up with one
            // connection. An empty field leads back to the device's own id.
            choice.NextMobileId = choice.MobileId;
            Datas.Instance.clearClientUserData();
            Datas.Instance.SetBecomeUserId("");
        }
        buid = panel.TextField("buid", new(20, 80, 200, 60), buid);
        bpwd = panel.TextField("bpwd", new(240, 80, 200, 60), bpwd, true);
        if (!panel.Button("become", new(440, 80, 200, 60), "Become User")) return;
        Datas.Instance.SetBecomeUserId(buid);
        Datas.Instance.SetBecomeUserPassword(bpwd);
        // OnStart reads this back and fills the field at the next start.
        Store.Set("test_Build", buid);
    }

    /// <summary>
    /// The toggles only change fields; ApplySwitches puts them to use once a connection begins.
    /// </summary>
    private void Switches()
    {
        skipFTE = panel.Toggle("skip", new(450, 160, 200, 30), skipFTE, "skipFTE");
        loadingProfile = panel.Toggle("profile", new(450, 180, 200, 30), loadingProfile, "Show Loading Profile");
        fpsTrigger = panel.Toggle("fps", new(450, 200, 150, 30), fpsTrigger, "show fps,memory");
        showTextField = panel.Toggle("fields", new(450, 230, 200, 30), showTextField, "Show TextField");
    }

    private void ClearSettings()
    {
        // Without this mark, OnCreate deletes the old folder again at the next start.
        Store.Delete("old_ota_force_del");
        Store.Delete("test_Build");
        buid = bpwd = "";
        Datas.Instance.clear();
        Datas.Instance.init();
    }

    private static void DeleteFolder(string below)
    {
        var folder = Path.Combine(GameMain.GetApplicationDataSavePath(), below);
        // Directory.Delete throws when the folder is missing, hence the test; true removes the
        // contents as well.
        if (Directory.Exists(folder)) Directory.Delete(folder, true);
    }

    /// <summary>Goes to the address that was typed; both its parts are needed.</summary>
    public void CustomLoginBtnClick()
    {
        var choice = Choice;
        // The toggle decides here what loadNextLevel finds out by comparing the server with the
        // official address.
        if (choice.SubDomain != "" && choice.MainDomain != "") Connect(() => VeskNet.SetSelectServer(choice.SubDomain, choice.MainDomain), choice.IsProduct);
    }

    /// <summary>An error on demand shows whether reports arrive.</summary>
    private void DisplayErrorTrigger()
    {
        var choice = Choice;
        if (!loadStarted)
        {
            // The toggle and the error button share one place: before the connection it arms the
            // button, afterwards the button stands there if it was armed.
            choice.ShowErrorTrigger = panel.Toggle("trigger", ErrorTriggerRect, choice.ShowErrorTrigger, "Show error trigger?");
            choice.ShowErrorLog = panel.Toggle("log", new(440, 870, 200, 30), choice.ShowErrorLog, "Show log window?");
        }
        else if (choice.ShowErrorTrigger && panel.Button("error", ErrorTriggerRect, "Error")) throw new InvalidOperationException("An exception for debug");
    }

    /// <summary>The device's own id, unless another one was set for the next connection.</summary>
    private static string MobileId(bool official)
    {
        var choice = Choice;
        // An official server gets the device's own id even when another was set. That one is not
        // used up then and stays for the next connection that isn't official.
        var own = official || choice.NextMobileId == "";
        var id = own ? Datas.Instance.getDeviceInfo().mobileId : choice.NextMobileId;
        _GlobalLog.Log($"Loading.InitNet mobileid {(own ? "deviceInfo.mobileId" : "midSetted")} : {Datas.Ending(id)}");     // whoever knows it whole is this player
        if (!own) choice.NextMobileId = "";
        return id;
    }

    private void ApplySwitches()
    {
        if (skipFTE) FTEMgr.skipFTE();
        ShowFps.isNeedShowProfileInfo = fpsTrigger;
        if (loadingProfile || Stage.Current.Has<LoadingProfiler>() != null) LoadingProfiler.Instance.Active = loadingProfile;
        // From now on OnGui leaves out displayServer, so no second server can be picked.
        loadStarted = true;
        if (BuildSetting.InternalVersion != 0) LogWindow.Instance.Active = Choice.ShowErrorLog;
    }
}
