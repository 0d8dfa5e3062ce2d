namespace Highmarch.Client.Tests;

public sealed class AutoTapTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    private static string Tap(string track)
    {
        GameMain.Instance.curScenceLevel = GameMain.CAMPAIGNMAP_SCENE_LEVEL;
        return string.Concat(
            track.Select(letter => CheckAutoHotTools.Instance.addDate(new(new(char.ToLowerInvariant(letter), 0, 0), char.IsUpper(letter) ? "other" : "menu")) ? '.' : '!'));
    }

    /// <summary>Each letter is a point; a capital one lies on another menu. An "!" is reported.</summary>
    [Theory]
    [InlineData("xyzabcdefgabc", ".............")]                     // once is let pass
    [InlineData("xyzabcdabcdabcdabc", "...........!!!!!!!")]
    [InlineData("abcxyzabcpqrabcstuabc", ".....................")]     // the first three slots never count
    [InlineData("xyzabcpaBcqAbcrABc", "..................")]
    public void OnlyTheSameThreeTapsCount(string taps, string told) => Assert.Equal(told, Tap(taps));
}
