/*
 * Keeps the table handed to OnPush and reads its "progress" again at each Update, so the opener
 * moves the bar by writing into that same object. Nothing here closes the dialog by itself, not
 * even at 100.
 */
namespace Highmarch.Client;

/// <summary>Shows how much of a chapter has been downloaded. Whoever opens it writes the percentage into its parameter, and closes it.</summary>
public sealed class AssetBundleDownloadDialog : PopMenu
{
    public Label? progress, downloadTip;
    public ProgressBar? progressBar;

    /// <summary>Its child "progress" tells the percentage.</summary>
    private HashObject? count;

    public override void Init()
    {
        base.Init();
        progressBar?.Init(null, 0, 100);
        downloadTip?.txt = Datas.getArString("Loading.Download_Title");
    }

    public override void OnPush(object? param)
    {
        // A parameter of another kind counts as none, and the dialog then stays at 0%.
        count = param as HashObject;
        base.OnPush(param);
        progress?.Init();
        progress?.SetVisible(true);
        // Fills in the label and the bar at once, so that they do not show old values until the
        // next Update.
        Update();
    }

    public override void Update()
    {
        // A missing table or entry gives "0". With "62", as in HalfWay, the label shows "62%" and
        // the bar stands at 62 of 100.
        var done = count?["progress"] is { } told ? _Global.GetString(told) : "0";
        progress?.txt = done + "%";
        progressBar?.SetCurValue(_Global.INT32(done));
    }

    public void CloseMenu() => MenuMgr.Instance.PopMenu("");

    public override void DrawItem()
    {
        downloadTip?.Draw();
        progress?.Draw();
        progressBar?.Draw();
    }

    [ScreenState("AssetBundleDownloadDialog", "full")]
    private static void HalfWay() => Open(new() { ["progress"] = new("62") });

    [ScreenState("AssetBundleDownloadDialog", "empty")]
    private static void Beginning() => Open(null);

    private static void Open(HashObject? progress) => MenuScreens.Menus.PushMenu("AssetBundleDownloadDialog", progress, "trans_zoomComp");
}
