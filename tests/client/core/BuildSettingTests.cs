/*
 * Checks how the text of "Data/BuildSetting" becomes the build's versions and debug mode.
 */
namespace Highmarch.Client.Tests;

public sealed class BuildSettingTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheShippedBuildIsARelease() => Assert.Equal((0, 0), (BuildSetting.InternalVersion, BuildSetting.DebugMode));

    /// <summary>
    /// A missing DEBUG_MODE gives 1, an unreadable one 0. Of two equal keys the first counts, 2
    /// before 3, but X_DEBUG_MODE sets the same field and, coming later, wins.
    /// </summary>
    [Theory]
    [InlineData("INTERNAL_VERSION=0\r\nDEBUG_MODE=0\r\nCLIENT_VERSION=4.2.1\r\n", 0, 0, "4.2.1")]
    [InlineData("", 1, 1, "0.0.0")]
    [InlineData("DEBUG_MODE=yes\nno pair\n=1", 1, 0, "0.0.0")]
    [InlineData("DEBUG_MODE=2\nDEBUG_MODE=3\nCLIENT_VERSION=1=2", 1, 2, "1")]
    [InlineData("DEBUG_MODE=2\nX_DEBUG_MODE=3", 1, 3, "0.0.0")]
    public void TheFirstOfAKeyAndTheLastOfAFieldCount(string text, int isInternal, int debug, string version)
    {
        stage.Files["Data/BuildSetting"] = text;
        Assert.Equal((isInternal, debug, version), (BuildSetting.InternalVersion, BuildSetting.DebugMode, BuildSetting.ClientVersion));
    }
}
