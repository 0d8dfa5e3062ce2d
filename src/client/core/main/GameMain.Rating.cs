namespace Highmarch.Client;

// The player is asked to rate the game, and can write to its makers.
public sealed partial class GameMain
{
    private const string PlaceEnd = "@=>@", WantsToWrite = "4";

    /// <summary>Whether it is time to ask for a rating.</summary>
    public bool isRaterOpen;

    /// <summary>Levels whose reward screen asks for a rating.</summary>
    public List<int> levelsRate { get; private set; } = [];

    public string? getRaterUrl() => raterUrl;

    private void GetRater(HashObject? rater)
    {
        if (rater == null) return;
        isRaterOpen = _Global.GetString(rater["open"]) == "1";
        levelsRate = rater["levels"]?.Select(level => _Global.INT32(level.Value)).ToList() ?? [];
    }

    public void CheckAndOpenRaterAlert(HashObject? node, string place)
    {
        if (node != null) CheckAndOpenRaterAlert(place);
    }

    /// <summary>Asks when that is due; then it is due no more.</summary>
    public void CheckAndOpenRaterAlert(string place)
    {
        CheckAndOpenRaterAlert(isRaterOpen, place);
        isRaterOpen = false;
    }

    public void CheckAndOpenRaterAlert(bool open, string place)
    {
        if (!open) return;
        var (title, message, now) = (Datas.getArString("Settings.RaterMsgTitle"), Datas.getArString("Settings.RaterMsgContent"), Datas.getArString("Settings.Rater"));
        var (version, url, code) = (BuildSetting.ClientVersion, raterUrl ?? "", Datas.Instance.GetUserCode(place));
        if (Datas.GetPlatform() == (int)Datas.AppStore.ITunes && _Global.INT32(seed.At("serverSetting", "raterVer")) != 0)
            NativeCaller.OpenRaterAlertNew(title, message, now, Datas.getArString("AppRater.Skip"), Datas.getArString("AppRater.Comments"), version, url, code);
        else NativeCaller.OpenRaterAlert(title, message, now, Datas.getArString("Settings.RaterLater"), Datas.getArString("Settings.NotRater"), version, url, code);
    }

    /// <summary>The prompt's answer: a digit, and behind it the code that the prompt was given.</summary>
    public void RaterDialogReturn(string? answer)
    {
        if (string.IsNullOrEmpty(answer)) return;
        var (action, code) = (answer[..1], answer[1..]);
        VeskNet.SendRaterBI(action, code, Place(code));
        if (action == WantsToWrite) OpenUserVoice();
    }

    public void RaterOpen(string code) => VeskNet.SendRaterOpenBI(code, Place(code));

    public void OpenUserVoice() => NativeCaller.OpenUserVoice(Datas.Instance.tvuid(), getUserName(), Datas.Instance.worldid(), LocaleUtil.getInstance().UservoiceHash);

    private static string Place(string code) => code.IndexOf(PlaceEnd, StringComparison.Ordinal) is > 0 and var end ? code[..end] : "";
}
