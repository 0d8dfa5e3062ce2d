namespace Highmarch.Client.Tests;

/// <summary>Stored states and servers know these lists by their places alone.</summary>
public sealed class JobRecordTests
{
    [Fact]
    public void AConstructionKeepsItsPlaces()
    {
        var node = ConstructionRecord.Begin(5, 3, "5000000017", 1000, 60, 4, 10, 7, 2);
        Assert.Equal("""[5,3,"5000000017",1000,1060,60,60,4,10,7,2]""", Plain(node));
        var job = node.AsConstruction;
        Assert.Equal((5, 3, "5000000017", 1000, 1060, 60), (job.Type, job.Level, job.Id, job.Start, job.End, job.Seconds));
        Assert.Equal((4, 10, 7, 2), (job.Helps, job.MostHelps, job.Slot, job.Before));
        job.Shorten(30);
        Assert.Equal("""[5,3,"5000000017",970,1030,60,60,4,10,7,2]""", Plain(node));
    }

    [Fact]
    public void AStudyKeepsItsPlaces()
    {
        var node = StudyRecord.Begin(12, 3, 1000, 60, 4, 10);
        Assert.Equal("[12,3,1000,1060,0,60,0,4,10]", Plain(node));
        var study = node.AsStudy;
        Assert.Equal((12, 3, 1000, 1060, 60, 4, 10), (study.Type, study.Level, study.Start, study.End, study.Seconds, study.Helps, study.MostHelps));
        study.Shorten(30);
        Assert.Equal("[12,3,970,1030,0,60,0,4,10]", Plain(node));
    }

    private static string Plain(HashObject node) => string.Concat(node.ToString().Where(letter => !char.IsWhiteSpace(letter)));
}
