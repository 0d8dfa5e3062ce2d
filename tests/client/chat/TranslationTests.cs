/*
 * Runs GoogleTrans against a Service that answers in place of the web, and checks both what the
 * caller is told and what was requested. A translation takes two requests: a page that holds a
 * seed, then the text itself with a token. Ask steps the stage until the callback has filled
 * heard, and Service notes the requests in Asked.
 */
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What others write is translated by a service on the web, once for each text.</summary>
public sealed class TranslationTests : IDisposable
{
    /// <summary>
    /// The token expected in ATextIsAskedForOnce belongs to this seed and the text "hello"; a
    /// change to either calls for a new token there.
    /// </summary>
    private const string Page = "<html>tkk:'406398.2087938574',x='1',</html>";
    private readonly Service service = new();
    private readonly TestStage test;
    private string heard = "";

    public TranslationTests()
    {
        test = new(service);
        ContentObjects.Prepare(test.Stage, name => new NamedPicture(name, 10, 10));
        test.Stage.Gui = new(new RecordingPainter());
        test.Stage.Objects.Make("MenuMgr");
        Datas.Instance.init();
        Datas.Instance.loadStringsFromLocal();
        SampleCity.Settle("""{"isTrans": "1"}""");
        Connection.Instance.Translator = "http://words.test/";
    }

    public void Dispose() => test.Dispose();

    private string Ask(string text)
    {
        heard = "";
        GoogleTrans.instance().Trans(text, (success, language, translation) => heard = $"{success} {language}: {translation}");
        // Stepping and sleeping let the answer arrive; after 10,000 rounds, at least 20 seconds,
        // Ask gives up and returns an empty string.
        for (var i = 0; i < 10_000 && heard == ""; i++)
        {
            test.Stage.Step(0.02f);
            Thread.Sleep(2);
        }
        return heard;
    }

    [Fact]
    public void ATextIsAskedForOnce()
    {
        service.Answers = url => url.EndsWith("single", StringComparison.Ordinal) ? """[[["Hallo "],["Welt"],[null]],null,"de"]""" : Page;
        Assert.Equal("True From German: Hallo Welt", Ask("hello"));
        Assert.Equal("True From German: Hallo Welt", Ask("hello"));
        // Two calls of Ask leave one pair of requests, so the second was answered from memory. The
        // first entry ends in a blank because the page is asked for without tk or q.
        Assert.Equal(["http://words.test/ ", "http://words.test/translate_a/single 338590.203232 hello"], service.Asked);
    }

    [Theory]
    [InlineData("no seed here", "", "False Translate: ")]
    [InlineData(Page, "nonsense", "False From another language: hello")]
    [InlineData(Page, """[[[null]],null,"ar"]""", "True From another language: hello")]
    public void EachRequestEndsInOneAnswer(string page, string reply, string told)
    {
        // Without a seed the call fails with no text; an unreadable reply fails but hands back the
        // text as written; a reply without any translated piece succeeds with the text as written.
        service.Answers = url => url.EndsWith("single", StringComparison.Ordinal) ? reply : page;
        Assert.Equal(told, Ask("hello"));
    }

    private sealed class Service : IWeb
    {
        public Func<string, string> Answers { get; set; } = _ => "";
        public List<string> Asked { get; } = [];

        public Task<WebReply> Send(WebRequest request, CancellationToken cancel)
        {
            // Values are compared as they stand in the body, without URL decoding, so a text with
            // blanks would show up here in its escaped form.
            var query = Encoding.UTF8.GetString(request.Bytes ?? []).Split('&').Select(part => part.Split('=')).Where(part => part[0] is "tk" or "q").Select(part => part[1]);
            Asked.Add($"{request.Url} {string.Join(' ', query)}");
            var bytes = Encoding.UTF8.GetBytes(Answers(request.Url));
            return Task.FromResult(new WebReply(200, new Dictionary<string, string>(), bytes.Length, new MemoryStream(bytes)));
        }
    }
}
