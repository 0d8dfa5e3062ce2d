/*
 * Runs the war's chat on two channels, each with its own list, tab and newest mark. getChat sends
 * both marks, Know spreads the reply over the tabs and Receive files each row. Speak shows the
 * player's line at once and sends it afterwards. A tab with news changes its colour until it is
 * opened, and when the war's status becomes Frozen, Clear empties lists, preview and badges.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The talk of those who fight in the alliances' war: with all of them, and with the own alliance. It has no whispers.</summary>
public sealed class AvaChatMenu : ChannelChat
{
    private const int Global = 1, Members = 2, ToWorld = -3, InputId = 4, Steps = 5, FramesPerStep = 2;
    private static readonly Color Redder = new(20 / 255f, 0, 0, 0);     // which can be read on the tabs all the while

    /// <summary>
    /// Indexed by channel, 1 and 2, so the first entry stays unused; -1 stands until a reply brings
    /// a mark.
    /// </summary>
    private readonly int[] curNewest = [-1, -1, -1];

    /// <summary>
    /// Null on the alliance tab of a player without an alliance, so callers must allow for having
    /// no list.
    /// </summary>
    private protected override ChatList? Current => g_toolBar.selectedIndex == SheetGlobal ? global : IsInAlliance ? members : null;

    public override void Init()
    {
        base.Init();
        g_headMenu?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_OUTPOST);
        g_messageTxt.Guid = InputId;
        g_toolBar.toolbarStrings = [T("Common.Global"), T("Common.Alliance")];
        g_toolBar.SetNormalTxtColor();
        g_toolBar.SetOnNormalTxtColor();
        g_toolBar.styles = [g_toolBar.mystyle.Copy(), g_toolBar.mystyle.Copy()];
        g_toolBar.setColorChangedValue(Redder, Steps, FramesPerStep, g_toolBar.mystyle.Normal.TextColor);
        Game.Event.RegisterHandler((int)EventId.AvaStatus, OnWarStatus);
    }

    protected override void OnDestroy()
    {
        // Game.Event is touched only while a living Game is there, as the stage may lose it before
        // this menu.
        if (Stage.Current.Has<Game>() is { Alive: true }) Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnWarStatus);
        base.OnDestroy();
    }

    private void OnWarStatus(object? sender, GameEventArgs e)
    {
        if (e is AvaStatusEventArgs { Status: AvaEvent.AvaStatus.Frozen }) Clear();
    }

    /// <summary>The war rests: all that was said is forgotten.</summary>
    public void Clear()
    {
        // The event can come before the menu is ready, when there is nothing to empty yet.
        if (!IsReady) return;
        global.Clear();
        members.Clear();
        ForgetPreview();
        foreach (var badge in notifyBugs) badge.SetCnt(0);
    }

    public override void OnPop()
    {
        base.OnPop();
        g_toolBar.clearColorOperation();
    }

    private protected override void ShowTab()
    {
        // Opening a tab ends its colour change, since its news is now seen.
        g_toolBar.resetColorByIndex(g_toolBar.selectedIndex);
        base.ShowTab();
    }

    private protected override void FlowIn() => Current?.Flow(tempItem);

    public override void getChat(bool isOut)
    {
        pace.Begin();
        VeskNet.reqAvaGetChat([curNewest[Global], curNewest[Members]], reply =>
        {
            pace.End();
            if (_Global.GetBoolean(reply["ok"])) Know(reply);
        }, error =>
        {
            if (pace.Fail(error)) Tell(ChatRow.System(Constant.ChatType.CHAT_EXCEPTION, T("Chat.ExceptionMessage")), global, members);
        });
    }

    internal void Know(HashObject reply)
    {
        for (var channel = Global; channel <= Members; channel++)
        {
            var (name, tab) = (_Global.ToString(channel), channel == Global ? SheetGlobal : SheetAlliance);
            HashObject[] news = [.. (reply.At("data", "newChats", name) ?? []).Select(entry => entry.Value)];
            // An empty reply calms the alliance tab, but the global one keeps changing colour
            // until it is opened or the menu is popped.
            if (news.Length > 0) g_toolBar.changeColorByIndex(tab);
            else if (tab == SheetAlliance) g_toolBar.resetColorByIndex(tab);
            foreach (var told in news)
                if (ChatNews.War(channel, told) is { } row && !UserSetting.Instance.isIgnoredUser(row.userid)) Receive(tab, row);
            // A reply without a mark for this channel leaves the old one, so the next request goes
            // on from the same place.
            if (reply.At("data", "nextNewests", name) is { } newest) curNewest[channel] = _Global.INT32(newest);
        }
        pace.Succeed();
        ChatMenu.TakeHelp(reply["data"]);
    }

    private void Receive(int tab, ChatRow row)
    {
        // Without an alliance the row is still kept in members, but no badge points to a tab that
        // has no list to show.
        if (tab == SheetGlobal || IsInAlliance) incNotifyBug(tab);
        (tab == SheetGlobal ? global : members).Add(row);
        // Awards and calls to a rally stay in the lists only.
        if (row.type is not (Constant.ChatType.CHAT_AWARD or Constant.ChatType.AVA_RALLY_ATTACK)) Preview(row);
    }

    private protected override void Speak(string text)
    {
        var isGlobal = g_toolBar.selectedIndex == SheetGlobal;
        var list = isGlobal ? global : members;
        // Checked before anything else, so a refused line neither celebrates, nor counts as sent,
        // nor uses up a shared report.
        if (isGlobal && !GameMain.Instance.AvaGlobalChatEnabled())
        {
            list.Add(ChatRow.System(Constant.ChatType.CHAT_EXCEPTION, T("AVA.cannochatinglobal")));
            return;
        }
        Celebrate(text);
        pace.LastSent = GameMain.unixtime;
        // Needs a text that is not empty. Lines beginning with @ or / end here: they count for
        // LastSent but are neither shown nor sent.
        if (text[0] is '@' or '/') return;
        // The listeners and the list are taken now, because the answer may come after the player
        // has changed the tab; a refusal then still reaches the place where the line was said.
        var (share, to) = (TakeShare(text, ofWar: true), Listeners);
        var row = ChatRow.Own(isGlobal ? Constant.ChatType.CHAT_GLOBLE : Constant.ChatType.CHAT_ALLIANCE, share?.Text ?? text);
        (row.ava, row.AVAshareReport) = (true, share != null);
        Tell(row, list);
        VeskNet.reqAvaSendChat([isGlobal ? Global : Members, ToWorld, text], reply =>
        {
            // Only a reply to a global line renews the player's badge.
            if (_Global.GetBoolean(reply["ok"]) && isGlobal) AvatarMgr.Instance.PlayerBadge = _Global.GetString(reply["badge"]);
        }, error => Refused(error, to, text, list), "");
    }
}
