/*
 * Drives the error dialog through ErrorMgr: messages are queued with PushError, PushRetry or
 * ForcePushError, time passes in Next, and the dialog's text shows whose turn it is. Pressing a
 * button, mostly by calling the dialog's own handler, frees the place for the next message. The
 * last tests take the way through the server instead, where a good answer carries a toast that
 * ToastNetHook hands to the float message.
 */
namespace Highmarch.Client.Tests;

public sealed class ErrorQueueTests : NetTest
{
    /// <summary>
    /// Asked for at each use and not kept, because a test may set up another stage midway.
    /// </summary>
    private static ErrorMgr Errors => ErrorMgr.Instance;

    /// <summary>
    /// Lets 40 fixed updates pass, so that an answered dialog can go and the next in the queue can
    /// come, and then reads the text; "" means that nothing is open.
    /// </summary>
    private string Next()
    {
        for (var i = 0; i < 40; i++) Errors.FixedUpdate();
        return Dialog;
    }

    [Fact]
    public void QuestionsWaitForTheirTurnAndPlainWordsDoNot()
    {
        Errors.PushError("", "first");
        Errors.PushError("", "lost");
        // A message with an action waits behind "first", while "lost", which has none, is dropped.
        // The action here pushes "third", so the queue has to take a message in while it is
        // handling an answer.
        Errors.PushError("", "second", true, "Go", () => Errors.PushError("", "third", true, "Go", () => { }));
        Assert.Equal("first", Next());
        Errors.m_errorDialog.OnCloseClick();
        Assert.Equal("second", Next());
        Errors.m_errorDialog.OnOkClick();
        Assert.Equal("third", Next());
        Errors.m_errorDialog.OnOkClick();
        Assert.Equal("", Next());
    }

    /// <summary>When the line is cut, all that was under way fails: one question is enough for it.</summary>
    [Fact]
    public void WhatFailsTogetherIsTriedAgainTogether()
    {
        var tried = "";
        // Three retries with the same text make one dialog, whose button runs them in the order
        // they were pushed: "abc".
        foreach (var name in "abc") Errors.PushRetry("no answer", "Again", () => tried += name);
        Assert.Equal("no answer", Next());
        Assert.True(Errors.m_errorDialog.bgMenu!.visible);       // what lies behind is dark
        Errors.m_errorDialog.OnOkClick();
        Assert.Equal(("abc", ""), (tried, Next()));
        Errors.PushRetry("no answer", "Again", () => tried += "d");
        Assert.Equal("no answer", Next());
        // Closing the dialog drops its retry for good, so the next confirmation adds "e" alone and
        // "d" never appears.
        Errors.m_errorDialog.OnCloseClick();
        Errors.PushRetry("no answer", "Again", () => tried += "e");
        Assert.Equal("no answer", Next());
        Errors.m_errorDialog.OnOkClick();
        Assert.Equal("abce", tried);
    }

    /// <summary>On the way from one scene to another nothing else can be touched, and the way may wait for just this answer.</summary>
    [Fact]
    public void AMessageIsAnsweredWhileTouchesAreForbidden()
    {
        var tries = 0;
        Errors.PushError("", "first", true, "Again", () => tries++);
        GameMain.Instance.ExitMistExpeditionScene();
        Assert.True(GameMain.Instance.TouchForbidden && GameMain.Instance.ForceTouchForbidden);
        // The click goes to the button itself and not to OnOkClick, so the count shows whether the
        // ban on touches reaches the dialog.
        Errors.m_errorDialog.btnConfirm!.Click();
        Assert.Equal((1, ""), (tries, Next()));
    }

    [Fact]
    public void AForcedMessagePushesAllAside()
    {
        Errors.PushError("", "first", true, "Go", () => { });
        Errors.PushError("", "second", true, "Go", () => { });
        Errors.ForcePushError("", "the end");
        Assert.Equal("the end", Next());
        // The forced text has to stand at full size and opacity, even though it took the place of
        // a dialog already under way.
        Assert.Equal((1f, 1f), (Errors.m_errorDialog.m_scale, Errors.m_errorDialog.GetColor().A));
        Errors.m_errorDialog.OnOkClick();
        Assert.Equal("", Next());
    }

    [Fact]
    public void BeforeAnyTextsTheButtonSpeaksAllTheSame()
    {
        Errors.PushError("", "first");
        Assert.Equal(Datas.getArString("Common.OK_Button"), Errors.m_errorDialog.btnConfirm!.txt);
        using var bare = new TestStage();
        ContentObjects.Prepare(bare.Stage, _ => null);
        // No strings were loaded for this second stage, so the caption has to come from a
        // fallback.
        Errors.PushError("", "first");
        Assert.Equal("OK", Errors.m_errorDialog.btnConfirm!.txt);
    }

    [Fact]
    public void TheServerMayAddAWordToAGoodAnswer()
    {
        ToastNetHook.MakeInstance();
        Assert.Throws<InvalidOperationException>(ToastNetHook.MakeInstance);
        var shown = 0;
        MenuMgr.Instance.floatMessage!.OnStartShow = () => shown++;
        // The text has three places and only two parameters, so {2} can't be filled. The answer
        // still counts as good, and the toast is still shown once.
        Server.Answer = _ => """{"ok":true,"toast":{"msgKey":"{1} greets {0}, {2}","msgParams":["you","Bo"],"endPos":{"x":20,"y":100,"w":600,"h":80}}}""";
        VeskNet.shortRequest("a.php", null, Ok, null);
        Settle();
        Assert.Equal(("ok ", 1), (Heard, shown));       // a text that wants more than it gets is no reason to fail
        Assert.Equal("Bo greets you", ToastNetHook.GetToastMsg(JSONParse.ParseStatic("""{"msgKey":"{1} greets {0}","msgParams":["you","Bo"]}""")!));
        ToastNetHook.ClearInstance();
        // Without the hook the same answer succeeds as before but shows nothing, so the count
        // stays at 1.
        VeskNet.shortRequest("a.php", null, Ok, null);
        Settle();
        Assert.Equal(1, shown);
    }

    /// <summary>Not even a hostile server covers the window for ever.</summary>
    [Theory]
    [InlineData("1000000000")]
    [InlineData("NaN")]
    public void AWordInPassingPasses(string time)
    {
        ToastNetHook.MakeInstance();
        var gone = false;
        var message = MenuMgr.Instance.floatMessage!;
        message.OnFinishShow = () => gone = true;
        // Both the length of the text and its time come from the server. NaN is a case of its own,
        // because every ordered comparison with it is false and a plain upper limit would let it
        // through.
        Server.Answer = _ => $$$"""{"ok":true,"toast":{"msgKey":"{{{new string('W', 100_000)}}}","showTime":"{{{time}}}","endPos":{"w":640,"h":960} } }""";
        VeskNet.shortRequest("a.php", null, Ok, null);
        Settle();
        Assert.InRange(message.rect.Height, 1, 640);
        // At most 450 steps of 1/30 second, so the message has 15 seconds to finish, whatever time
        // the server named.
        for (var i = 0; i < 15 * 30 && !gone; i++) Stage.Step(1 / 30f);
        Assert.True(gone);
    }
}
