/*
 * Pins down how _Global turns loosely typed values, bare or wrapped in a HashObject, into numbers,
 * texts and flags, and how it merges and searches trees. The conversions differ in what they
 * forgive: some return 0 or a fallback for bad input where others throw, and callers depend on
 * which is which.
 */
namespace Highmarch.Client.Tests;

public class ConversionTests
{
    /// <summary>
    /// Halves go to the even neighbour: 2.5 becomes 2, but 3.5 becomes 4. Empty text and null count
    /// as 0.
    /// </summary>
    [Theory]
    [InlineData("12", 12)]
    [InlineData(" -7 ", -7)]
    [InlineData("", 0)]
    [InlineData(null, 0)]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    [InlineData(true, 1)]
    public void WholeNumbers(object? value, int expected)
    {
        Assert.Equal(expected, _Global.INT32(value));
        Assert.Equal(expected, _Global.INT32(new HashObject(value)));
        Assert.Equal(expected, _Global.INT64(value));
    }

    [Fact]
    public void LongNumbers()
    {
        // INT64 accepts a decimal text and rounds it to even, while INT32 throws for "12.5".
        Assert.Equal(12, _Global.INT64("12.5"));
        Assert.Equal(14, _Global.INT64("13.5"));
        // This number is above 2^53, so a detour through double would change its last digits.
        Assert.Equal(12345678901234567, _Global.INT64("12345678901234567"));
        Assert.Throws<FormatException>(() => _Global.INT64("abc"));
        Assert.Throws<FormatException>(() => _Global.INT32("12.5"));
        // 3e9 is above the largest int, 2147483647, and must not wrap around.
        Assert.Throws<OverflowException>(() => _Global.INT32(3e9));
    }

    [Fact]
    public void DecimalTexts()
    {
        Assert.Equal(1700000000.25, _Global.DOULBE64("1700000000.25"));
        Assert.Equal(1234.5f, _Global.FLOAT("1,234.5"));
        // An unreadable text gives 0 here, but FLOAT throws for the same one.
        Assert.Equal(0, _Global.DOULBE64("abc"));
        Assert.Throws<FormatException>(() => _Global.FLOAT("abc"));
    }

    /// <summary>
    /// 0.1 + 0.2 is 0.30000000000000004 as a double, and the text has to hide that tail. From 1e15
    /// on, the exponent is shown.
    /// </summary>
    [Theory]
    [InlineData(100.0, "100")]
    [InlineData(1.5, "1.5")]
    [InlineData(1e15, "1E+15")]
    [InlineData(0.1 + 0.2, "0.3")]
    [InlineData(true, "True")]
    [InlineData(null, "")]
    public void Texts(object? value, string expected) => Assert.Equal(expected, _Global.GetString(new HashObject(value)));

    [Theory]
    [InlineData("TRUE", true)]
    [InlineData("0", false)]
    [InlineData("2", true)]
    [InlineData(false, false)]
    [InlineData(1.0, true)]
    [InlineData(null, false)]
    public void Flags(object? value, bool expected)
    {
        Assert.Equal(expected, _Global.GetBoolean(value));
        Assert.Equal(expected, _Global.GetBoolean(new HashObject(value)));
    }

    [Fact]
    public void ParametersTakeTextsOnly()
    {
        var node = new HashObject { { "number", 5 }, { "text", "5" }, { "bad", "x" } };
        // The number 5 is present but is no text, so the fallback is returned. For whole numbers,
        // a text that cannot be read and a missing key both give -1.
        Assert.Equal("none", _Global.GetParamStringFromHashObj(node, "number", "none"));
        Assert.Equal("5", _Global.GetParamStringFromHashObj(node, "text", "none"));
        Assert.Equal([5, -1, -1], new[] { "text", "bad", "gone" }.Select(name => _Global.GetParamIntFromHashObj(node, name, -1)));
    }

    [Fact]
    public void AMergeChangesNeitherTree()
    {
        var old = JSONParse.ParseStatic("""{"a":1,"b":{"x":1,"y":2}}""")!;
        var changes = JSONParse.ParseStatic("""{"b":{"y":3},"c":[4]}""")!;
        var merged = _Global.MergeHashObject(old, changes)!;
        // Branches are merged key by key: "x" survives from the old tree, "y" is taken from the
        // changes. Array elements have the keys "a0", "a1" and so on.
        Assert.Equal([1.0, 1.0, 3.0, 4.0], new[] { merged["a"], merged.At("b", "x"), merged.At("b", "y"), merged.At("c", "a0") }.Select(n => n?.Value));
        // Writes into the merged tree to show that it shares no node with the changes, which still
        // hold 4.
        merged.Make("c", "a0").Value = 9;
        Assert.Equal((2.0, 4.0), (old.At("b", "y")?.Value, changes.At("c", "a0")?.Value));
    }

    [Fact]
    public void NumbersAreFoundInArraysOfNodes()
    {
        var list = JSONParse.ParseStatic("""["3",4,null]""")!;
        // The text "3" matches the number 3, and null matches 0.
        Assert.Equal([true, true, true, false], new[] { 3, 4, 0, 5 }.Select(number => _Global.IsValueInArray(list.Table.Values, number)));
        Assert.Equal(["a0", "a1", "a2"], _Global.GetObjectKeys(list));
        Assert.Equal([0, 3, 4], _Global.GetObjectValues(list).Select(_Global.INT32).Order());
    }
}
