using System.Reflection;

namespace Highmarch.Realm.Tests;

public sealed class RefusalTests
{
    /// <summary>To these the client answers with screens and sentences of their own.</summary>
    private static readonly int[] Wordless =
    [
        Constant.ErrorCode.NeedsPardon, Constant.ErrorCode.WantsPuzzle,
        Constant.ErrorCode.TileRests, Constant.ErrorCode.KnightIsBusy, Constant.ErrorCode.SurveyedEnough, Constant.ErrorCode.NothingToSurvey,
    ];

    /// <summary>Otherwise the player reads only that it did not work, or why something else didn't.</summary>
    [Fact]
    public void EachNumberMeansOneThingAndHasItsText()
    {
        var numbers = typeof(Constant.ErrorCode).GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => (int)field.GetRawConstantValue()!).ToList();
        var told = File.ReadLines(Path.Combine(TestRealm.Content, "texts", "en", "errors.txt")).Select(line => line.Split(':')[0]).ToHashSet();
        Assert.Equal(numbers.Distinct(), numbers);
        Assert.Equal(Wordless.Order(), numbers.Where(number => !told.Contains($"Error.err_{number}")).Order());
    }
}
