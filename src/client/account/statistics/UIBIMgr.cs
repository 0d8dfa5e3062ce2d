using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Counts the frames while a menu is open and tells the server of the seconds that had too few. What is left over at the end is told at the next start.</summary>
public sealed class UIBIMgr : Component
{
    private const int Most = 20, gm_framelimit = 17;
    private const string FILE_SUFFIX = "/clientFPS.txt";
    /// <summary>Seconds after the last input in which the game surely runs at full pace.</summary>
    private const double Awake = 4;

    private bool gm_isOpen;
    private int gm_framesInSecond, totalNum;
    private float gm_timeLeft = 1;
    private string curMenuName = "", dateStr = "";
    private double touched = double.NegativeInfinity;

    public static UIBIMgr Instance => Stage.Current.Has<UIBIMgr>() is { Alive: true } one ? one : Make();

    private static UIBIMgr Make()
    {
        var home = new SceneObject(nameof(UIBIMgr));
        home.Attach(Stage.Current.Kept, Keep.Local);
        GameMain.Instance.resgisterRestartFunc(() => home.Destroy());
        return home.Add<UIBIMgr>();
    }

    protected override void OnCreate() => Object.Stage.Set(this);

    private static string Path => Datas.Instance.applicationTxtDir + FILE_SUFFIX;

    protected override void OnStart()
    {
        if (PrivacyPolicyMenu.IsPrivacyPolicyServiced() && ReadFile() is { } left) VeskNet.sendFPSDate(left);
    }

    public void OnMenuPush(string menuName)
    {
        (curMenuName, gm_isOpen) = (menuName, true);
        NextSecond();
    }

    public void OnMenuPop(string menuName)
    {
        if (menuName != curMenuName) return;
        gm_isOpen = false;
        NextSecond();
    }

    private void NextSecond() => (gm_timeLeft, gm_framesInSecond) = (1, 0);

    protected override void OnFrame()
    {
        var stage = Stage.Current;
        if (stage.Input.Events.Count > 0) touched = stage.Clock.Real;
        if (!gm_isOpen || !PrivacyPolicyMenu.IsPrivacyPolicyServiced()) return;
        gm_timeLeft -= stage.Clock.Delta;
        gm_framesInSecond++;
        if (gm_timeLeft > 0) return;
        // Without a player the game makes few frames on purpose.
        if (gm_framesInSecond < gm_framelimit && stage.Clock.Real - touched < Awake) Note();
        NextSecond();
    }

    private void Note()
    {
        dateStr += string.Create(CultureInfo.InvariantCulture, $"{curMenuName},{gm_framesInSecond},{GameMain.unixtime};");
        if (++totalNum < Most) return;
        VeskNet.sendFPSDate(dateStr);
        (totalNum, dateStr) = (0, "");
    }

    public void OnGameOver()
    {
        if (totalNum > 0) WriteToFile(dateStr);
        (totalNum, dateStr) = (0, "");
    }

    protected override void OnDestroy()
    {
        OnGameOver();
        Object.Stage.Set<UIBIMgr>(null);
    }

    /// <summary>Once: the file is gone then, or a crash would let the same seconds be told again. Null when there is none.</summary>
    public string? ReadFile()
    {
        try
        {
            return File.Exists(Path) ? File.ReadAllText(Path) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
        finally
        {
            Drop();
        }
    }

    public void WriteToFile(string content)
    {
        try
        {
            SafeFile.Write(Path, content);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Drop();
        }
    }

    private static void Drop()
    {
        try
        {
            if (File.Exists(Path)) File.Delete(Path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The record of slow seconds stays: " + e.Message);
        }
    }
}
