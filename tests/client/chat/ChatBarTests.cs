/*
 * Puts a recording bar in the platform's place, opens a chat on it, and checks both directions:
 * what the chat tells the bar at its opening, and what it does with the bar's messages of the form
 * "number:text".
 */
namespace Highmarch.Client.Tests;

/// <summary>A platform may have a bar of its own for writing; the chats follow it.</summary>
public sealed class ChatBarTests : IDisposable
{
    private readonly TestStage test = new();
    private readonly Bar bar = new();
    private string heard = "";

    public ChatBarTests()
    {
        // The bar has to be set before Open, which already sends it actions.
        TvChatBarMgr.Bar = bar;
        new AndroidChat {
            sendChat = text => heard += "sent " + text,
            SetChatHistoryHeight = height => heard += "high " + height, GetViewY = () => 100,
            GetViewHeight = () => 700, CanShowPlus = () => true }.Open();
    }

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("1:hello: you", "sent hello: you")]
    [InlineData("4:hello", "sent hello")]
    [InlineData("6:350", "high 250")]
    [InlineData("6:8", "")]
    [InlineData("6:abc", "")]
    [InlineData("7:", "high 180")]
    [InlineData("8:", "high 700")]
    [InlineData("2:", "")]
    [InlineData("77:x", "")]
    [InlineData("hello", "")]
    public void TheChatHearsTheBar(string told, string does)
    {
        // Just the first colon parts number from text, so "1:hello: you" keeps its second one. For
        // 6 the view's top is taken off: 350 - 100 = 250, while 8 would fall below zero and does
        // nothing.
        AndroidKeyboard.Instance.javaCallBack(told);
        Assert.Equal(does, heard);
    }

    [Fact]
    public void ItIsSetUpAnewAtEachOpening() => Assert.Equal("1 6 4 10 9", string.Join(' ', bar.Actions));

    private sealed class Bar : IChatBar
    {
        public List<int> Actions { get; } = [];
        public void callAction(int action, string[] arguments) => Actions.Add(action);
        public string getInputText() => "";
    }
}
