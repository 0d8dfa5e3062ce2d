/*
 * Tests small helpers that have little to do with each other: interval sets, tables as bytes, the
 * event dispatcher, joined and split texts, digests, lookup by reflection, periods of server time,
 * value objects and the logs. Each test stands alone and calls its helper directly. The TestStage
 * made for each test gives them their surroundings, and its log is read where the lines matter.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class SmallToolTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void IntervalSets()
    {
        var set = Set("[[1,5],[8,9],[12,12]]");
        // Both ends of an interval belong to it. The numbers tried run from -1 to 18, so there are
        // some outside on either side.
        Assert.Equal([1, 5, 8, 9, 12], Enumerable.Range(-1, 20).Where(set.Contains).Where(n => n is not (2 or 3 or 4)));
        Assert.Equal("IntIntervalUnion: {IntRange: [1, 5], IntRange: [8, 9], }", Set("[[1,5],[8,9]]").ToString());
        Assert.False(IntIntervalUnion.CreateFromHashObject(null).Contains(0));
        // Neighbours may touch, as 5 and 6 do, but not share a number. Intervals out of order or
        // with their ends swapped are refused as well.
        Set("[[1,5],[6,9]]");
        foreach (var bad in new[] { "[[1,5],[5,9]]", "[[8,9],[1,5]]", "[[5,1]]" }) Assert.Throws<ArgumentException>(() => Set(bad));

        static IntIntervalUnion Set(string text) => IntIntervalUnion.CreateFromHashObject(JSONParse.ParseStatic(text));
    }

    [Fact]
    public void TablesSurviveAsBytes()
    {
        var tools = SerializationUtils.getInstance;
        var table = tools.HashObjectToHashtable(JSONParse.ParseStatic("""{"a":5,"t":"é","n":null,"b":{"x":[true]},"b2":1}"""));
        var again = tools.BytesToHashtable(tools.HashtableToBytes(table))!;
        // The whole number 5 comes back as a double, and a key whose value is null is kept, not
        // dropped.
        Assert.Equal((5.0, "é", true, null), (again["a"], again["t"], again.ContainsKey("n"), again["n"]));
        // A list becomes a table too, with the keys a0, a1 and so on.
        Assert.Equal(true, ((Hashtable)((Hashtable)again["b"]!)["x"]!)["a0"]);
        // Valid JSON that is no object gives null, while bytes that are no JSON throw.
        Assert.Null(tools.BytesToHashtable("[1]"u8.ToArray()));
        Assert.ThrowsAny<Exception>(() => tools.BytesToHashtable([1, 2, 3]));
    }

    [Fact]
    public void ListenersHearOnceOfEachEvent()
    {
        var (heard, events) = ("", new EventDispatcher());
        void First(object? owner, object? args)
        {
            heard += $"first {owner} {args} ";
            // A listener may take itself off while the event is being told; Second must still hear
            // this one.
            events.removeListener(5, First);
        }
        void Second(object? owner, object? args) => heard += "second ";
        events.addListener(5, First);
        events.addListener(5, Second);
        events.addListener(5, Second);
        events.dispatchEvent(5, "me", 1);
        events.dispatchEvent(6, "me", 2);
        events.dispatchEvent(5, "me", 3);
        events.clearListeners();
        events.dispatchEvent(5, "me", 4);
        // The first event reaches both, and Second once though it was added twice. Event 6 has no
        // listener, the next 5 finds Second alone, and after clearing nobody hears.
        Assert.Equal("first me 1 second second ", heard);
    }

    [Fact]
    public void JoinedTexts()
    {
        Assert.Equal("x1,x2,x3", JoinHelper.join([1, 2, 3], ",", "x"));
        Assert.Equal("", JoinHelper.join((int[]?)null, ","));
        // The limit counts the pieces, so the last one keeps its separator.
        Assert.Equal(["a", "b--c"], StringHelper.Split("a--b--c", ["--"], 2));
        Assert.Equal(["a", "b"], StringHelper.SplitRemoveEmptyEntries("a,,b", ","));
    }

    /// <summary>
    /// Digits are joined across letters, so a1b2 gives 12. No digits, a decimal point or a number
    /// too large for an int give -1.
    /// </summary>
    [Theory]
    [InlineData("step12", 12)]
    [InlineData("a1b2", 12)]
    [InlineData("abc", -1)]
    [InlineData("1.5", -1)]
    [InlineData("99999999999", -1)]
    [InlineData(null, -1)]
    public void NumbersInNames(string? text, int number) => Assert.Equal(number, UtilityTools.GetNumberInt(text));

    [Fact]
    public void Digests()
    {
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", _Global.GetMD5Hash(""));
        // The bytes c3 a9 are é in UTF-8, so a text is hashed by its UTF-8 bytes and agrees with a
        // stream of them.
        Assert.Equal(_Global.GetMD5Hash("é"), _Global.GetMD5Hash(new MemoryStream([0xc3, 0xa9])));
        Assert.Equal("a9993e364706816aba3e25717850c26c9cd0d89d", UtilityTools.ComputeSHA1HexStringFromString("abc", null));
        // It grows about its centre (60, 45): 200 by 100 puts the corner at 60 - 100 and 45 - 50.
        Assert.Equal(new RectF(-40, -5, 200, 100), UtilityTools.AmplifyRectByRatio(new(10, 20, 100, 50), 2));
    }

    [Fact]
    public void MembersAreFoundByNameWhetherPublicOrNot()
    {
        var both = new Both();
        // Reflection on Both does not return a private field of Base, so the lookup has to climb
        // to the base class.
        Assert.Equal(("field", "inherited", null),
            (UtilityTools.GetClassMemberObject(both, "Same"), UtilityTools.GetClassMemberObject(both, "hidden"), UtilityTools.GetClassMemberObject(both, "none")));
    }

    [Fact]
    public void PeriodsOfServerTime()
    {
        var calls = new List<string>();
        Action<long> Tell(string what) => now => calls.Add(what + now);
        // Two times make three periods: before 100, from 100 on, and from 200 on. Each list
        // therefore has one entry more than there are times, and null stands for nothing to do.
        var periods = new TimeBasedUpdateHelper([100, 200], [null, Tell("init1 "), Tell("init2 ")], [null, Tell("1 "), null]);
        foreach (var now in new[] { 50, 150, 150, 200 })
        {
            GameMain.unixtime = now;
            periods.Update();
        }
        // At 50 both entries are null. The first 150 enters period 1 and then updates it, the
        // second only updates, and 200 enters period 2, which has no update.
        Assert.Equal(["init1 150", "1 150", "1 150", "init2 200"], calls);
        Assert.Throws<ArgumentException>(() => new TimeBasedUpdateHelper([1], [null], [null, null]));
    }

    [Fact]
    public void ValueObjectsReadByPath()
    {
        var it = new BaseVO { rawData = JSONParse.ParseStatic("""{"a":{"b":"7"},"e":null}""") };
        // A path that leads nowhere gives 0 or null, but a null that is really there reads as an
        // empty text. A number in quotes is read as well.
        Assert.Equal((7, 0, null, ""), (it.getInt("a.b"), it.getInt("x.b"), it.getString("x.b"), it.getString("e")));
        Assert.Equal([1, 2], BaseVO.getIntArrayFromString("1, ,,2", ','));
    }

    [Fact]
    public void TheLogFileIsSearchedByTheTextBehindItsPrefix()
    {
        var tools = LogTools.Instacne;
        tools.SaveLog("not saved");
        tools.IsSaveLog = true;
        foreach (var line in new[] { "log-normal:seed ok", "log-normal:", "", "log-error:no seed", "seed: late" }) tools.SaveLog(line);
        // Neither "no seed" nor "seed: late" is found: the first does not begin with the word, and
        // in the second it is the prefix.
        Assert.Equal("seed ok\n", tools.getLog("seed", out var count));
        Assert.Equal(1, count);
        tools.getLog("", out count);
        // Five lines were given, and the empty one does not count. A prefix with nothing behind it
        // does.
        Assert.Equal(4, count);
        tools.ClearLog();
        Assert.Equal("", tools.getLog(null, out _));
    }

    [Fact]
    public void AReleaseLogsWhatGoesWrongOnly()
    {
        _Global.InitLog();
        for (var n = 0; n < 3; n++)
        {
            _GlobalLog.Log("a step");
            _GlobalLog.LogWarning("odd");
            _GlobalLog.LogError("wrong");
        }
        // Three rounds leave one line each for the warning and the error: plain steps are left
        // out, and so are repetitions. The split removes what the log puts before the text.
        Assert.Equal(["odd", "wrong"], stage.Log.Lines.Select(line => line.Text.Split("] ")[1]));
        Assert.Equal(3, _Global.GetRandNumber(3, 3));
    }

    private class Base
    {
#pragma warning disable IDE0051, CS0414, IDE0044 // found by name
        private string hidden = "inherited";
#pragma warning restore
    }

    private sealed class Both : Base
    {
        public string Same = "field";
    }
}
