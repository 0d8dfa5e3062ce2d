/*
 * Checks which texts the parser turns into a tree, how it reports malformed ones, and how single
 * values are converted. Leaves are tested inside a one-element array, because a bare value gives
 * no tree. Most tests use ParseStatic, and the last one reuses a single parser after a failure.
 */
namespace Highmarch.Client.Tests;

public class JSONParseTests
{
    [Theory]
    [InlineData("")]
    [InlineData(" \n\u00a0")]
    [InlineData("12")]
    [InlineData("\"text\"")]
    [InlineData("true")]
    public void OnlyObjectsAndArraysGiveATree(string text) => Assert.Null(JSONParse.ParseStatic(text));

    /// <summary>
    /// The end of the text is read as a '\0' character, which is why "[1" complains about '\0'
    /// where a comma was due.
    /// </summary>
    [Theory]
    [InlineData("{}x", "Syntax error")]
    [InlineData("[1,]", "Unexpected ']'")]
    [InlineData("[1 2]", "Expected ',' instead of '2'")]
    [InlineData("{\"a\" 1}", "Expected ':' instead of '1'")]
    [InlineData("{a:1}", "Bad string")]
    [InlineData("[\"\\x\"]", "Bad string")]
    [InlineData("[\"open", "Bad string")]
    [InlineData("[", "Bad array")]
    [InlineData("[1,", "Bad array")]
    [InlineData("[1", "Expected ',' instead of '\0'")]
    [InlineData("{", "Bad object")]
    [InlineData("[tru]", "Expected 'e' instead of ']'")]
    [InlineData("[+1]", "Unexpected '+'")]
    public void MalformedTextsFail(string text, string failure)
    {
        var error = Assert.Throws<JSONParseError>(() => JSONParse.ParseStatic(text));
        Assert.StartsWith("SyntaxError:\nMessage: " + failure + "\nAt: ", error.Message);
        // The full message ends with the whole text, while Short leaves it out.
        Assert.EndsWith("Text: " + text + "\n", error.Message);
        Assert.DoesNotContain("Text: ", error.Short);
    }

    /// <summary>
    /// 1e999 is beyond the range of a double and fails rather than becoming infinity.
    /// </summary>
    [Theory]
    [InlineData("[-]")]
    [InlineData("[1e]")]
    [InlineData("[1e999]")]
    [InlineData("[\"\\u00g0\"]")]
    public void BadNumbersAndCodesFail(string text) => Assert.Throws<JSONParseError>(() => JSONParse.ParseStatic(text));

    /// <summary>
    /// Numbers become doubles, so 9007199254740993, which is 2^53 + 1, comes back as 2^53. Leading
    /// zeros are accepted.
    /// </summary>
    [Theory]
    [InlineData("007", 7.0)]
    [InlineData("-12", -12.0)]
    [InlineData("2.5E+2", 250.0)]
    [InlineData("9007199254740993", 9007199254740992.0)]
    [InlineData("4000000000", 4000000000.0)]
    [InlineData("\"\\u0041\\/\\n\"", "A/\n")]
    [InlineData("false", false)]
    public void LeavesHoldTheirValue(string text, object expected) => Assert.Equal(expected, JSONParse.ParseStatic($"[ {text} ]")!["a0"]!.Value);

    [Fact]
    public void TextBehindANulIsIgnored() => Assert.NotNull(JSONParse.ParseStatic("{}\0x"));

    [Fact]
    public void ARepeatedNameKeepsTheChildrenBesideTheLaterValue()
    {
        // Both values land in one node: the number sets its Value beside the existing child x. In
        // the opposite order the later object clears the 2.
        var child = JSONParse.ParseStatic("""{"a":{"x":1},"a":2}""")!["a"]!;
        Assert.Equal((2.0, 1.0), (child.Value, child["x"]?.Value));
        Assert.Null(JSONParse.ParseStatic("""{"a":2,"a":{"x":1}}""")!["a"]!.Value);
    }

    [Fact]
    public void EndlessNestingFailsInsteadOfEndingTheProcess()
    {
        // Depth 512 must still work. Far deeper nesting has to end in an error that can be caught,
        // since a stack overflow would end the process.
        Assert.NotNull(JSONParse.ParseStatic(new string('[', 512) + new string(']', 512)));
        Assert.Contains("Syntax error", Assert.Throws<JSONParseError>(() => JSONParse.ParseStatic(new string('[', 100_000))).Message);
    }

    [Fact]
    public void AParserWorksOnAfterAFailure()
    {
        var parser = new JSONParse();
        // The failure comes with four arrays still open, and none of that may leak into the next
        // Parse.
        Assert.Throws<JSONParseError>(() => parser.Parse("[[[["));
        Assert.True(parser.Parse("[[1]]")!.HasChildren);
    }
}
