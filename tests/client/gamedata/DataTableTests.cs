namespace Highmarch.Client.Tests;

using Row = Highmarch.Rules.DataTable.GearItemChest;

public sealed class DataTableTests
{
    const string Header = "Id\tName\nnumber\ttext\n\n";

    static DataTable Parse(params string[] texts)
    {
        var table = new DataTable();
        foreach (var text in texts) table.UpdateItemsFromString<Row>(text, 0);
        return table;
    }

    static string Rows(DataTable table) => string.Join(" ", table.GetItemDictionary().Select(row => $"{row.Key}={((Row)row.Value).chestList}"));

    [Theory]
    [InlineData("a\nb\nc\n5\ta\n", "5=a")]
    [InlineData("a\nb\nc\n5\ta", "")]                       // a line ends with its break
    [InlineData("a\r\nb\r\nc\r\n5\ta\r\n", "5=a")]
    [InlineData("a\rb\nc\r\n5\ta\r6\tb\n", "5=a 6=b")]
    [InlineData("a\n\rb\n5\ta\n", "5=a")]                   // LF CR are two breaks: the empty line is a header line
    [InlineData(Header + "\n5\ta\n\n\n6\tb\n", "5=a 6=b")]
    [InlineData(Header + "5\ta\n6\tb\n5\tc\n", "5=c 6=b")]  // a later row takes the place of the first
    [InlineData(Header + " +5 \ta b\textra\n", " +5 =a b")]
    [InlineData(Header + "05\ta\n5\tb\n", "05=a 5=b")]
    [InlineData("", "")]
    public void TextBecomesRows(string text, string rows) => Assert.Equal(rows, Rows(Parse(text)));

    [Theory]
    [InlineData("6", 5, "columns")]
    [InlineData("x\tb", 5, "itemId")]
    [InlineData("\tb", 5, "itemId")]
    [InlineData("2147483648\tb", 5, "itemId")]
    public void ALineThatCannotBeReadEndsTheTextAndIsNamed(string line, int number, string problem)
    {
        var table = new DataTable();
        var error = Assert.Throws<TableTextException>(() => table.UpdateItemsFromString<Row>($"{Header}5\ta\n{line}\n7\tc\n", 0));
        Assert.Equal(number, error.Line);
        Assert.Contains(problem, error.Message);
        Assert.Equal("5=a", Rows(table));
    }

    [Fact]
    public void ASecondTextAddsAndReplaces() => Assert.Equal("7=a 8=c 9=d", Rows(Parse(Header + "7\ta\n8\tb\n", Header + "8\tc\n9\td\n")));

    [Fact]
    public void RowsAreFoundByAllTheirKeyColumns()
    {
        var table = new DataTable();
        table.UpdateItemsFromString<Row>(Header + "3\tx\t12\n-4\ty\t1\n", 0, 2);
        Assert.Equal("x", table.GetItem<Row>("3", "12")?.chestList);
        Assert.Equal("x", table.GetItem<Row>(3, 12)?.chestList);
        Assert.Equal("y", table.GetItem<Row>(-4, 1)?.chestList);
        Assert.Null(table.GetItem<Row>("3"));
        Assert.Null(table.GetItem<Row>(3));
        Assert.True(table.Contains("3", "12"));
    }

    [Fact]
    public void RowsGoByTheBeginningOfTheirKeyAndTheOrderStays()
    {
        var table = Parse(Header + "1\ta\n21\tb\n12\tc\n3\td\n");
        table.DeleteItemsWithKeyPrefix("1");
        table.UpdateItemsFromString<Row>(Header + "4\te\n", 0);
        Assert.Equal("21=b 3=d 4=e", Rows(table));
    }
}
