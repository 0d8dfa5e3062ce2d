namespace Highmarch.Client.Tests;

public class ObjectFilesTests
{
    /// <summary>Screens, parts, scenes and styles: all faults of all files at once, each with its line.</summary>
    [Fact]
    public void EveryObjectFileIsSound()
    {
        using var test = new TestStage();
        using var painted = new PaintedPictures();
        ContentObjects.Prepare(test.Stage, name => painted.Find(name) ?? (test.Files.Content("Textures/" + name) == null ? null : new NamedPicture(name, 1, 1)));
        var objects = test.Stage.Objects;
        Assert.Equal("", string.Join('\n', objects.CheckStyles().Concat(objects.Names.SelectMany(objects.Check)).Distinct()));
    }
}
