/*
 * Fills a message store with made-up mails and reports and times inserting, reading and paging
 * through them. The store benchmarks get an empty store in a new temporary folder from New and
 * load it before they return their action. Paging instead opens the mail screen on a test stage
 * and steps whole frames with changes to the list in between. Mails and Reports draw their ids
 * from one shared counter.
 */
using System.Collections;
using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>The store of mails and reports, grown to its limits.</summary>
public static class MailBench
{
    /// <summary>
    /// 60 sentences of 15 letters with 59 blanks between them: a body of 959 characters.
    /// </summary>
    private static readonly string Words = string.Join(" ", Enumerable.Repeat("The walls hold.", 60));
    /// <summary>
    /// Raised before each use and never set back, so no two messages made in this process share an
    /// id, whether mail or report. Each batch is thus new to the store and replaces nothing by its
    /// id.
    /// </summary>
    private static int next;

    /// <summary>
    /// The stage with its services comes first, then the ready mark, then InitDb. The folder is new
    /// at each call, so no benchmark finds the messages of another.
    /// </summary>
    private static MessageDAO New()
    {
        Stage.Current = new Stage { Services = TablesBench.Services(Directory.CreateTempSubdirectory("highmarch-bench").FullName) };
        MessageDAO.SetMessageReady();
        var store = new MessageDAO();
        store.InitDb();
        return store;
    }

    private static HashObject[] Reports(int count) => [.. Enumerable.Range(0, count).Select(_ => JSONParse.ParseStatic(
        $$"""{"marchReportId":{{++next}},"reportStatus":2,"marchType":4,"boxContent":{"text":"{{Words}}"} }""")!)];

    /// <summary>
    /// The id is raised first and then used again as the time, because the holes of the text are
    /// filled from left to right: mail 7 has time 7, and later mails are newer.
    /// </summary>
    private static HashObject[] Mails(int count) => [.. Enumerable.Range(0, count).Select(_ => JSONParse.ParseStatic(
        $$"""{"messageId":{{++next}},"isSysbox":0,"fromUserId":5,"unixTime":{{next}},"messageRead":0,"boxContent":{"messageBody":"{{Words}}"} }""")!)];

    /// <summary>One download, with what it pushes out. The aim is 100 ms.</summary>
    public static Action Store500Mails()
    {
        var store = New();
        // Loaded once beforehand, so the action times a store that already holds mails. The new
        // batch is made inside the action, and parsing its 500 texts counts too.
        store.InsertInboxMessage(Mails(500), false);
        return () => store.InsertInboxMessage(Mails(500), false);
    }

    public static Action Store1000Reports()
    {
        var store = New();
        store.InsertReportMessage(Reports(1000));
        return () => store.InsertReportMessage(Reports(1000));
    }

    /// <summary>The aim is 5 ms.</summary>
    public static Action ReadPageOf10Mails()
    {
        var store = New();
        store.InsertInboxMessage(Mails(500), false);
        return () => store.SelectInboxMessages(25, 10, 0);
    }

    /// <summary>The mail screen asks each frame: no file is touched, and nothing allocated.</summary>
    public static Action AskForRewards()
    {
        var store = New();
        store.InsertInboxMessage(Mails(500), false);
        return () => store.GetAllUnClaimedPrizeInMails();
    }

    /// <summary>Frames of a full mailbox in which the next page comes, or a row is deleted, ten times a second. Aim: 99 of 100 within 16.6 ms.</summary>
    public static Action PageThrough500Letters() => Paging(1);

    public static Action PageThrough1000Reports() => Paging(2);

    /// <summary>
    /// Tab 1 shows the inbox list and tab 2 the reports. Player and world are set before InitDb,
    /// and the messages are stored before the menu opens on them.
    /// </summary>
    private static Action Paging(int tab)
    {
        var stage = new TestStage().Stage;
        ContentObjects.Prepare(stage, new PaintedPictures().Find);
        stage.Gui = new(new SkiaPainter());
        SampleCity.Settle();
        Datas.Instance.setTvuid(1);
        Datas.Instance.setWorldid(1);
        Message.Instance.SetMessageReady();
        var store = new MessageDAO();
        store.InitDb();
        store.InsertInboxMessage(Mails(500), true);
        store.InsertInboxMessage(Mails(500), false);
        store.InsertReportMessage(Reports(1000));
        MenuMgr.Instance.PushMenu(nameof(EmailMenu), new Hashtable(), "trans_immediate");
        var surface = SKSurface.Create(new SKImageInfo(640, 960));
        for (var i = 0; i < 60; i++) stage.Step(0.02f, surface.Canvas);
        var menu = EmailMenu.Instance!;
        menu.titleTab!.SelectTab(tab);
        // Edit mode is switched on before the frames run, since the action marks rows and deletes
        // them.
        menu.btnEdit.Click();
        for (var i = 0; i < 60; i++) stage.Step(0.02f, surface.Canvas);
        var list = tab == 1 ? menu.scrollInbox2 : menu.scrollReport;
        var frame = 0;
        return () =>
        {
            // Works in rounds of ten frames: the fifth deletes a row, the tenth asks for the next
            // page. At 0.02 s a frame, that is one change every 0.1 s. The third row is taken, and
            // with fewer than three nothing is deleted.
            if (++frame % 10 == 0) list.OnDropDown!();
            else if (frame % 10 == 5 && list.getUIObject().OfType<EmailItem>().Skip(2).FirstOrDefault() is { } row)
            {
                // The row has to be marked first, because handleDelete is given no row.
                row.btnNewMultiSelect.SetSelected(true);
                menu.handleDelete();
            }
            stage.Step(0.02f, surface.Canvas);
        };
    }
}
