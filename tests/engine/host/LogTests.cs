/*
 * Checks what FileLog writes to its file: secrets are replaced by stars, and listeners that write
 * or throw neither lose lines nor stop the writer. Each test has a temporary folder of its own,
 * deleted in Dispose.
 */
namespace Highmarch.Engine.Tests;

public sealed class LogTests : IDisposable
{
    readonly string path = Path.Combine(Directory.CreateTempSubdirectory("highmarch").FullName, "a.log");

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(path)!, true);

    [Theory]
    [InlineData("https://a.b/x?user=7&access_token=s3cret&n=1", "https://a.b/x?user=7&access_token=***&n=1")]
    [InlineData("{\"password\":\"s3cret\",\"n\":1}", "{\"password\":\"***\",\"n\":1}")]
    [InlineData("Authorization: Bearer s3cret", "Authorization: Bearer ***")]
    [InlineData("email = s3cret@mail.example, done", "email = ***, done")]
    [InlineData("The session ended: 12 s", "The session ended: 12 s")]
    public void SecretsStayOutOfTheFile(string line, string written)
    {
        using (var log = new FileLog(path)) log.Write(LogKind.Line, line);
        var text = File.ReadAllLines(path);
        // The first line is a heading with the version. The 13 characters cut from each line stand
        // before the message and are not compared.
        Assert.StartsWith("Highmarch " + FileLog.Version, text[0][13..]);
        Assert.Equal(written, text[1][13..]);
    }

    [Fact]
    public void ListenersThatWriteOrFailHarmNobody()
    {
        using var log = new FileLog(path);
        var told = 0;
        log.Written += line =>
        {
            told++;
            // This write must not be told to the listener again, or told would pass 100.
            log.Write(LogKind.Error, "again: " + line.Text);
            throw new InvalidOperationException("no");
        };
        Parallel.For(0, 100, i => log.Write(LogKind.Line, $"line {i}"));
        Assert.InRange(told, 1, 100);
        // One answer for each of the 100 lines shows that throwing did not unhook the listener.
        Assert.Equal(100, File.ReadAllLines(path).Count(l => l.Contains("ERROR again: line")));
    }
}
