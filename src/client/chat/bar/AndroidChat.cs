using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A chat's side of the platform's bar: when it shows, and what its buttons do. The chat fills in what it can.</summary>
public sealed class AndroidChat
{
    private const int LeastPosition = 10;
    private const float Fallback = 180;
    private const string PlusButton = "kTagButtonPlus";

    /// <summary>Where the bar stands usually, in pixels from the top; the server tells it.</summary>
    private sealed class Position : IKept { public int Height; }

    public Action<string>? sendChat;
    public Action<float>? SetChatHistoryHeight;
    public Func<float>? GetViewY, GetViewHeight;
    /// <summary>Decides whether the bar may show, by the name of the screen in front.</summary>
    public Func<string, bool>? CanShowBar;
    public Func<bool>? CanShowPlus;
    public Action? OnBackKey, allianceRequestPop;

    public static void SetBackendHeight(int height) => Stage.Current.One<Position>().Height = height;

    private static string Top => MenuMgr.Instance?.GetCurMenuName() ?? "";

    public void ShowChatBar(string topMenuName)
    {
        if (CanShowBar == null || TvChatBarMgr.Bar == null) return;
        if (CanShowBar(topMenuName)) Open();
        else CloseChatBar();
    }

    public void Open()
    {
        AndroidKeyboard.Instance.mListener = this;
        TvChatBarMgr.showChatBar();
        TvChatBarMgr.setSendButtonText(Datas.getArString("Common.Send_button"));
        TvChatBarMgr.SetMaxChars(Constant.ChatMaxLength);
        TvChatBarMgr.SetHint(Datas.getArString("Common.MaxCharacters"));
        ShowPlus();
    }

    private void ShowPlus()
    {
        if (CanShowPlus != null) TvChatBarMgr.setPlusButtonVisibility(PlusButton, CanShowPlus());
    }

    public static void CloseChatBar() => TvChatBarMgr.closeChatBar();

    /// <summary>Called when another tab has come to the front.</summary>
    public void OnIndexChanged()
    {
        if (TvChatBarMgr.Bar == null) return;
        if (Top != "") ShowChatBar(Top);
        ShowPlus();
        handleAndroid("hide", "");
    }

    /// <summary>Shows the bar where the screen in front has one, but not while a toast takes its place.</summary>
    public void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.TOP_MENU_CHANGE when body is string?[] { Length: > 1 } names: ShowChatBar(names[1] ?? ""); break;
            case "toast_start": CloseChatBar(); break;
            case "toast finish" when Top != "": ShowChatBar(Top); break;
        }
    }

    internal void handleAndroid(string what, string data)
    {
        switch (what)
        {
            case "send": sendChat?.Invoke(data); break;
            case "position" when int.TryParse(data, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var position) && position > LeastPosition:
                SetChatHistoryHeight?.Invoke(CalculateViewHeight(position));
                break;
            case "show": SetChatHistoryHeight?.Invoke(Stage.Current.One<Position>().Height is > 0 and var usual ? CalculateViewHeight(usual) : Fallback); break;
            case "hide" when GetViewHeight != null: SetChatHistoryHeight?.Invoke(GetViewHeight()); break;
            case "resume" when Top != "" && CanShowBar?.Invoke(Top) == true: Open(); break;
            case "plusclicked": allianceRequestPop?.Invoke(); break;
            case "backpress":
                GameMain.Instance.OnBackButtonClicked("");
                CloseChatBar();
                OnBackKey?.Invoke();
                break;
        }
    }

    /// <summary>How high the list is, from its top down to the bar.</summary>
    private float CalculateViewHeight(int raw) => GetViewY == null ? Fallback : raw / Stage.Current.Density - GetViewY();
}
