using System.Globalization;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Notices, on the campaign's maps, when three taps come again at exactly the same points: no hand does that. Two times are let pass.
/// </summary>
public sealed class CheckAutoHotTools : IKept
{
    private const int Ring = 100, Before = 2, FirstSlot = 3;

    private readonly ATData?[] arr = new ATData?[Ring];
    private int currentIndex, errorIndex1, errorIndex2, chance = 2;

    public static CheckAutoHotTools Instance => Stage.Current.One<CheckAutoHotTools>();

    /// <summary>Keeps a tap; false when it is to be reported.</summary>
    public bool addDate(ATData tap)
    {
        if (Stage.Current.Has<GameMain>()?.CheckCampaignLevel() != true) return true;
        var repeated = check(tap, currentIndex);
        arr[currentIndex] = tap;
        currentIndex = (currentIndex + 1) % Ring;
        return !repeated || chance-- > 0;
    }

    private bool check(ATData data, int index)
    {
        var repeated = false;
        for (var i = 0; i < Ring && arr[i] is { } earlier; i++)
            if (i != index && earlier.pos == data.pos) repeated = check(i, index);      // the slot that is written now would be like itself
        return repeated;
    }

    private bool check(int index1, int index2)
    {
        if (index1 < FirstSlot || index2 < FirstSlot) return false;
        for (var back = 1; back <= Before; back++)
            if (!check2Index(index1 - back, index2 - back)) return false;
        (errorIndex1, errorIndex2) = (index1, index2);
        return true;
    }

    private bool check2Index(int index1, int index2)
    {
        var (one, two) = (arr[index1], arr[index2]);
        _GlobalLog.Log($"{one?.Point} {two?.Point} {one?.interfaceName} {two?.interfaceName}");
        return one == two;
    }

    /// <summary>The taps, once some have come again.</summary>
    public string GetPoints()
    {
        if (errorIndex1 < FirstSlot || errorIndex2 < FirstSlot) return "";
        var text = new StringBuilder($"userId:{Datas.Instance.tvuid()};  time:{DateTime.Now.ToString(CultureInfo.InvariantCulture)};");
        text.Append(Sequence("  errorPoint1", errorIndex1)).Append(Sequence("  errorPoint2", errorIndex2)).Append("  allPoint:");
        for (var i = 0; i < Ring; i++)
            if (arr[i] is { } tap) text.Append(CultureInfo.InvariantCulture, $"pointIndex{i} MenuName:{tap.interfaceName} point:{tap.Point},");
        return text.ToString();
    }

    private string Sequence(string name, int index) => $"{name}:inedx={index}--{arr[index]},{arr[index - 1]},{arr[index - 2]};";
}
