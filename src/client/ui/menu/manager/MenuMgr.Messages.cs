using Highmarch.Engine;

namespace Highmarch.Client;

// Short messages over all menus: the toast, the scene's own toast, and the tips bubble. A new one takes the place of the old.
public sealed partial class MenuMgr
{
    public const int AvaToastHeight = 200, AvaToastDisplacement = 100;
    private const float UsualTime = 2, BelowCanvas = SCREEN_HEIGHT;

    public static RectF AvaToastBegRect => new(0, 180, SCREEN_WIDTH, AvaToastHeight);
    public static RectF AvaToastEndRect => new(0, 180 + AvaToastDisplacement, SCREEN_WIDTH, AvaToastHeight);
    /// <summary>The bottom band of the canvas.</summary>
    private static RectF ToastRect => new(0, 800, SCREEN_WIDTH, 160);

    private void ConnectToast()
    {
        floatMessage?.OnStartShow = () => sendNotification("toast_start", null);
        floatMessage?.OnFinishShow = () => sendNotification("toast finish", null);
    }

    public void PushMessage(string msg) => PushMessage(msg, ToastRect);
    public void PushMessage(string msg, RectF position) => floatMessage?.StartShow(msg, position, UsualTime);
    public void PushMessage(string msg, float showTime, bool showImage) => floatMessage?.StartShow(msg, ToastRect, showTime, showImage);
    public void PushMessage(string msg, RectF startPosition, RectF endPosition) => PushMessage(msg, false, true, startPosition, endPosition, UsualTime);

    public void PushMessage(string msg, bool withImage, bool withSound, RectF startPosition, RectF endPosition, float showTime) =>
        floatMessage?.StartShow(msg, withImage, withSound, startPosition, endPosition, showTime);

    public void PushAvaToast(string msg) => PushMessage(msg, false, true, AvaToastBegRect, AvaToastEndRect, 3);

    public void PushMessageWithImage(string msg, Tile tile) => PushMessageWithImage(msg, tile, true, ToastRect with { Y = BelowCanvas }, ToastRect, UsualTime);

    public void PushMessageWithImage(string msg, Tile tile, bool withSound, RectF startPosition, RectF endPosition, float showTime) =>
        floatMessage?.StartShowWithImage(msg, tile, withSound, startPosition, endPosition, showTime);

    public void PushQuestRewardMessage(string msg, int questId) => floatMessage?.StartShowForQuestReward(msg, ToastRect, questId);
    public void PushDailyQuestRewardMessage(string msg, DailyQuestDataAbstract quest) => floatMessage?.StartShowForDailyQuestReward(msg, ToastRect, quest);

    public void PushScenceMessage(string msg, RectF startPosition, RectF endPosition) => showSceneMessage(msg, false, true, startPosition, endPosition, UsualTime);

    public void showSceneMessage(string msg, bool showImage, bool withSound, RectF startPosition, RectF endPosition, float showTime) =>
        scenceMessage?.StartShow(msg, showImage, withSound, startPosition, endPosition, showTime);

    /// <summary>Changes the text of the message that shows.</summary>
    public void setSceneMessage(string msg) => scenceMessage?.setMessage(msg);
    public void forceFinishMessage() => floatMessage?.forceFinish();
    public void forceFinishSceneMessage() => scenceMessage?.forceFinish();

    /// <summary>A bubble whose arrow points at a place; the next press takes it away.</summary>
    public void PushTips(string msg, float Posx, float Posy) => commonTips?.StartShow(msg, Posx, Posy);

    /// <summary>At the middle of a place in the group that is being drawn, such as a widget that was just pressed.</summary>
    public void PushTips(string msg, RectF place)
    {
        var there = _Global.ToAbsoluteRect(place);
        PushTips(msg, there.X + there.Width / 2, there.Y + there.Height / 2);
    }
}
