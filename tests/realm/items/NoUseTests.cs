namespace Highmarch.Realm.Tests;

public sealed class NoUseTests
{
    /// <summary>Otherwise the player reads only that it did not work.</summary>
    [Fact]
    public void EachReasonHasAText()
    {
        var texts = File.ReadAllLines(Path.Combine(TestRealm.Content, "texts", "en", "bag.txt"));
        Assert.All(typeof(NoUse).GetFields(), reason => Assert.Contains(texts, line => line.StartsWith($"Error.err_{reason.GetRawConstantValue()}:", StringComparison.Ordinal)));
    }
}
