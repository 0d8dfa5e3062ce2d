using Highmarch.Engine;
using Highmarch.Tables;

namespace Highmarch.Client.Tests;

/// <summary>The city in which screens are looked at is one that a realm could tell of.</summary>
public sealed class SampleStateTests
{
    [Fact]
    public void EachNodeOfTheSampleCityHasItsLine()
    {
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, name => new NamedPicture(name, 10, 10));
        test.Stage.Gui = new(new RecordingPainter());
        Assert.Empty(new TreeSchema(Path.GetDirectoryName(Folders.Content)!).Problems(SampleCity.Settle()));
    }
}
