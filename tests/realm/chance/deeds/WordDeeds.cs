using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Words between two rulers: answers to letters, whispers, and whom one doesn't want to hear.</summary>
internal static class WordDeeds
{
    /// <summary>The other has written to him: he answers, sends it on, throws it away, or reads no more of him.</summary>
    [Deed(ForTwo = true)]
    private static bool DealWithALetter(Wanderer game)
    {
        if (game.Other is not { } other || !OpenHisLetter() && (!game.Meanwhile("WriteToTheOther") || !OpenHisLetter()) || !game.MaySitThere() || game.Part<SubEmailInbox>() is not { } page) return false;
        switch (game.Number(8))
        {
            case 0: return game.Order(page.btnDelete);
            case 1: return game.Press(page.btnBlock) && game.Order("Common.OK_Button");
            case 2 when game.Press(page.btnFwd) && game.Part<ComposeObj>() is { } sentOn:
                game.Write(sentOn.inputTo, other.Name);
                return game.Order(sentOn.btnSend) || game.Shows("ToastMsg.SentMailSuccess");
            default:
                if (!game.Press(page.btnReply) || game.Part<ComposeObj>() is not { } answer) return false;
                game.Write(answer.inputMessage.Text, "I am here.");
                return game.Order(answer.btnSend) || game.Shows("ToastMsg.SentMailSuccess");
        }

        bool OpenHisLetter()
        {
            game.GoHome();
            DayDeeds.OpenTheMail(game, "Common.Inbox");
            if (game.OneOf<EmailItem>(row => row.userName.txt == other.Name ? row.clickBtn : null) is not { Widget: not null } letter) return false;
            game.Click(letter);
            game.Rest();
            return true;
        }
    }

    [Deed(ForTwo = true)]
    private static bool WhisperToTheOther(Wanderer game)
    {
        if (game.Other is not { } other) return false;
        game.Open("ChatMenu");
        game.Tap(game.One(["Common.Alliance", "Common.Global"])!);
        return BandDeeds.Say(game, $"/{other.Name} {Whisper(game)}");
    }

    /// <summary>No two are the same, so that one can be looked for.</summary>
    private static string Whisper(Wanderer game) => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"Word {game.Now}");

    /// <summary>What the other has whispered stands in the private page, and can be answered there.</summary>
    [Deed(ForTwo = true)]
    private static bool AnswerAWhisper(Wanderer game)
    {
        if (game.Other is not { } other) return false;
        var since = game.Now;
        if (!game.Meanwhile(nameof(WhisperToTheOther))) return false;
        game.Open("ChatMenu");
        if (!game.Tap("Chat.PrivateTab") || MenuMgr.Instance.getChatMenu()?.privateChatSheet is not { } sheet) return false;
        if (sheet.ShowsDetail && sheet.OpenName != other.Name) game.Press(sheet.chatDetailMenu.gotoConvListBtn);          // only the open one is followed
        if (!game.Comes(() => Talk()?.chatDatas.Any(line => Words(line) >= since) == true, 40) && !UserSetting.Instance.isIgnoredUser(other.Id))
            game.Find($"a whisper has not arrived: {string.Join(" | ", Talk()?.chatDatas.Select(line => line.msgContent) ?? [])}");
        if (!sheet.ShowsDetail)
        {
            if (game.OneOf<ConversationItem>(row => row.userName.txt == other.Name ? row.btnBackground : null) is not { Widget: not null } row) return false;
            game.Click(row);
            game.Rest();
        }
        return BandDeeds.Say(game, "I hear you.");

        SingleConvData? Talk() => MenuMgr.Instance.getChatMenu()?.privateChatSheet.GetSingleConvData(other.Id);
        static long Words(ChatItemData line) => line.msgContent.StartsWith("Word ", StringComparison.Ordinal) ? Wanderer.Amount(line.msgContent[5..]) : 0;
    }

    /// <summary>He doesn't want to read him in the chats any more, or takes that back, as with letters.</summary>
    [Deed(ForTwo = true)]
    private static bool HearHimNoMoreOrAgain(Wanderer game)
    {
        if (game.Other is not { } other) return false;
        if (game.Number(2) == 0 && !UserSetting.Instance.isIgnoredUser(other.Id))
        {
            if (!game.Meanwhile("SayHello")) return false;
            game.Open("ChatMenu");
            game.Tap(game.One(["Common.Alliance", "Common.Global"])!);
            if (!game.Comes(() => His() != null, 25)) return false;
            game.Click(His()!.btnInfo);
            game.Rest();
            return Wanderer.At<PlayerProfile>() is { } profile && game.Press(profile.btnIgnore) && game.Order("Common.OK_Button");
        }
        game.Open("UserSettingMenu", game.Number(2));
        return game.Comes(() => game.Pick<UserSettingItem>(row => row.removeBtn) != null, 3) && game.Order(game.OneOf<UserSettingItem>(row => row.removeBtn));

        MessageBalloon? His() => game.Pick<MessageBalloon>(line => line.uid == other.Id ? line.btnInfo : null);
    }

    /// <summary>The other has asked the alliance to help with a work of his; it is done sooner by that.</summary>
    [Deed(ForTwo = true)]
    private static bool HelpWithTheOthersWork(Wanderer game)
    {
        if (!CompanyDeeds.IsAlly(game) && !CompanyDeeds.Befriend(game) || !game.Meanwhile("AskTheAllianceForHelp")) return false;
        game.Open("ChatMenu");
        return game.Tap("Common.Alliance") && game.Comes(His, 25) && game.Order(game.OneOf<MessageBalloon>(line => line.uid == game.Other!.Id ? line.btnHelp : null));

        bool His() => game.Pick<MessageBalloon>(line => line.uid == game.Other!.Id ? line.btnHelp : null) != null;
    }
}
