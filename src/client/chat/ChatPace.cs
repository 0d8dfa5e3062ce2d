using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// When a chat asks for news, and when waiting lines flow in: soon after the player has said something, else seldom. While his finger is on
/// the list nothing moves.
/// </summary>
internal sealed class ChatPace
{
    private const int FAST_INTERVAL = 5, SLOW_INTERVAL = 20, GET_CHAT_DURATION = 30, exceptionNumLimit = 3;
    private const float LineInterval = 0.2f, AfterTouch = 2;

    private bool isUnderWay, hasAsked, oldTouched;
    private bool getChatWhenTouched = true;
    private long lastGetChatTime;
    private float touchEnded, lastLine;
    private int exceptionNum;

    /// <summary>When the player said something last, or opened the chat.</summary>
    public long LastSent { get; set; }

    /// <param name="isOpen">The chat itself asks, not an overlay.</param>
    public bool IsDue(bool isOpen)
    {
        if (FTEMgr.Instance is { isAllowContentTouch: false } || isUnderWay || isOpen && !getChatWhenTouched && hasAsked) return false;
        var now = GameMain.unixtime;
        if (now < lastGetChatTime - SLOW_INTERVAL) lastGetChatTime = LastSent = 0;       // the server's clock was set back: nothing would be heard for as long
        if (now - lastGetChatTime <= (now - LastSent > GET_CHAT_DURATION ? SLOW_INTERVAL : FAST_INTERVAL)) return false;
        hasAsked = true;
        return true;
    }

    public void Begin() => isUnderWay = true;

    /// <summary>To be called when an answer has come, or none will.</summary>
    public void End() => (isUnderWay, lastGetChatTime) = (false, GameMain.unixtime);

    public void Succeed() => exceptionNum = 0;

    /// <summary>True for the third answer in a row that could not be read: the player is told.</summary>
    public bool Fail(string[] error)
    {
        End();
        if (error.ElementAtOrDefault(1) != VeskNet.CLIENT_EXCEPTION || ++exceptionNum < exceptionNumLimit) return false;
        exceptionNum = 0;
        return true;
    }

    public void Reset() => (getChatWhenTouched, oldTouched) = (true, false);

    /// <summary>Once a frame, while the chat is open. True when a waiting line may come in.</summary>
    public bool Step(bool isTouched)
    {
        var time = Stage.Current.Clock.Delta;
        if (isTouched)
        {
            if (!oldTouched) hasAsked = false;
            (oldTouched, getChatWhenTouched, touchEnded) = (true, false, 0);
            return false;
        }
        if (oldTouched)
        {
            if ((touchEnded += time) < AfterTouch) return false;
            (oldTouched, touchEnded) = (false, 0);
        }
        getChatWhenTouched = true;
        if ((lastLine += time) <= LineInterval) return false;
        lastLine = 0;
        return true;
    }
}
