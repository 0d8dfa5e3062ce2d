using Highmarch.Engine;

namespace Highmarch.Realm.Tests;

/// <summary>Games that another version has saved.</summary>
public sealed class OlderGamesTests
{
    /// <summary>Whoever goes back to an older version would spoil what a later one has kept.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("worlds/2")]
    public void ALaterOneIsLeftAlone(string world)
    {
        var folder = Directory.CreateTempSubdirectory("realm-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, world));
        File.WriteAllText(Path.Combine(folder, world, "world.json"), """{"format":2}""");
        Assert.Contains("a later Highmarch", Assert.Throws<PlainError>(() => Realm.Start(new RealmOptions { Data = folder, Content = TestRealm.Content })).Message);
        Assert.Equal(["lock", "world.json"], Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order());
        Directory.Delete(folder, true);
    }
}
