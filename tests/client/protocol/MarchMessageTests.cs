/*
 * Checks what is worked out from a march: whether it is shown, which way it runs, how far it has
 * come and its line's colour. It also checks which fields Of carries from JSON trees and from the
 * records of lists into PBMsgMarchInfo, PBMsgRallySocket and PBMsgWorldBossSocket. For the lists,
 * Numbered fills a record and Fields lists what is set in it, so that source and copy can be
 * compared.
 */
namespace Highmarch.Client.Tests;

public class MarchMessageTests
{
    /// <summary>
    /// The status alone doesn't give the direction: 8 runs backwards for type 4 but not for 21.
    /// </summary>
    [Theory]
    [InlineData(4, 1, false, true, false)]
    [InlineData(4, 8, false, true, true)]
    [InlineData(21, 8, false, true, false)]   // a rally is told anew for its way back
    [InlineData(22, 6, false, true, false)]
    [InlineData(4, 2, false, false, false)]
    [InlineData(4, 5, false, false, false)]
    [InlineData(14, 5, true, true, true)]     // in a war the numbers differ
    public void WhereAMarchGoes(int type, int status, bool inWar, bool shown, bool backwards)
    {
        var march = new PBMsgMarchInfo { marchType = type, marchStatus = status };
        Assert.Equal((shown, backwards), (march.IsOnTheWay(inWar), march.RunsBackwards(inWar)));
    }

    /// <summary>
    /// The start is endTimeStamp − oneWayTime: 1100 − 100 = 1000, so at 1050 the part is 50 / 100 =
    /// 0.5. Earlier and later times are held at 0 and 1.
    /// </summary>
    [Theory]
    [InlineData(100, 999, 0)]
    [InlineData(100, 1000, 0)]
    [InlineData(100, 1050, 0.5)]
    [InlineData(100, 1100, 1)]
    [InlineData(100, 5000, 1)]
    [InlineData(0, 1099, 0)]   // no length told: it jumps
    [InlineData(0, 1100, 1)]
    public void HowFarAMarchIs(int seconds, double now, double part) =>
        Assert.Equal(part, new PBMsgMarchInfo { endTimeStamp = 1100, oneWayTime = seconds }.Progress(now), 6);

    /// <summary>
    /// The player's own march is green even though his alliance sends it, so that case goes first.
    /// A tile alliance, where given, replaces toAllianceId; null leaves the message's value in
    /// force.
    /// </summary>
    [Theory]
    [InlineData(7, 3, 4, 3, null, Constant.MarchLineType.GREEN)]
    [InlineData(8, 3, 4, 3, null, Constant.MarchLineType.BLUE)]
    [InlineData(8, 4, 3, 3, null, Constant.MarchLineType.RED)]
    [InlineData(8, 4, 4, 3, 3, Constant.MarchLineType.RED)]       // the map knows the tile's alliance better
    [InlineData(8, 4, 3, 3, 4, Constant.MarchLineType.WHITE)]
    [InlineData(8, 0, 0, 0, null, Constant.MarchLineType.WHITE)]  // no alliance is no bond
    public void LineColours(int player, int from, int to, int own, int? tile, int colour) =>
        Assert.Equal(colour, new PBMsgMarchInfo { fromPlayerId = player, fromAllianceId = from, toAllianceId = to }.LineType(7, own, tile));

    [Fact]
    public void MarchesAndRalliesOfTrees()
    {
        // Numbers may come as texts, as toX does. The tree has isWin, but the march doesn't take
        // it over.
        var march = PBMsgMarchInfo.Of(JSONParse.ParseStatic("""{"marchId":12,"toX":"400","toY":401,"marchStatus":1,"startTimeStamp":1000,"isWin":2}""")!);
        Assert.Equal(("12_1_1000", "400_401", 0, false), (march.LegKey, march.TargetKey, march.oneWayTime, march.isWinSpecified));
        var rally = PBMsgRallySocket.Of(JSONParse.ParseStatic("""{"rallyId":3,"fromName":"Odo","curSize":3,"maxSize":5}""")!);
        Assert.Equal((3, "Odo", "", 3, 5), (rally.rallyId, rally.fromName, rally.toName, rally.curSize, rally.maxSize));
    }

    /// <summary>Each field of a record gets a number of its own, which must arrive in the field of the same name.</summary>
    [Fact]
    public void RecordsOfListsLoseNothing()
    {
        var march = Numbered<PBMsgWorldBossInfo.PBMsgMarch>();
        Assert.Equal(Fields(march).Where(field => field.Name is not ("isWin" or "rallyId")), Fields(PBMsgMarchInfo.Of(march)));
        var inWar = Numbered<PBMsgAVAMarchLineList.MarchLineInfo>();
        Assert.Equal(Fields(inWar).Where(field => field.Name != "rallyId"), Fields(PBMsgMarchInfo.Of(inWar)));
        var boss = Numbered<PBMsgWorldBossInfo.PBMsgWorldBoss>();
        Assert.Equal(Fields(boss), Fields(PBMsgWorldBossSocket.Of(boss)));
    }

    private static T Numbered<T>() where T : new()
    {
        var message = new T();
        var next = 1;
        // Counting from 1 keeps the values apart from an unset 0 and from each other, so swapped
        // fields are noticed.
        foreach (var property in typeof(T).GetProperties().Where(it => it.PropertyType == typeof(int) && it.CanWrite)) property.SetValue(message, next++);
        return message;
    }

    /// <summary>
    /// Sorted by name, since two types may declare their fields in different order. An int property
    /// without a Specified companion makes this throw.
    /// </summary>
    private static IEnumerable<(string Name, object? Value)> Fields(object message) =>
        message.GetType().GetProperties().Where(it => it.PropertyType == typeof(int) && it.CanWrite)
            .Where(it => (bool)message.GetType().GetProperty(it.Name + "Specified")!.GetValue(message)!)
            .Select(it => (it.Name, it.GetValue(message))).OrderBy(it => it.Name);
}
