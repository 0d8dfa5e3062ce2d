namespace Highmarch.Client.Tests;

public sealed class ServerSettingTests
{
    [Theory]
    [InlineData("""{"serverSetting":{"items2Defend":"3101,3102","limitLevel":0},"items":{"i3101":1}}""", 3101, 0)]
    [InlineData("""{"serverSetting":{"items2Defend":"3101,3102"},"items":{"i3102":1}}""", -1, -1)]
    [InlineData("""{"items":{"i3101":1}}""", -1, -1)]
    public void SettingsAreReadFromTheSeedAsItIs(string seed, int item, int level)
    {
        using var stage = new TestStage();
        GameMain.Instance.getSeed().CreateHash(JSONParse.ParseStatic(seed)!);
        Assert.Equal(item, ServerSettingUtils.GetItemToDefendId());
        Assert.Equal(level, ServerSettingUtils.GetKnightUpExpItemLimitLevel());
    }
}
