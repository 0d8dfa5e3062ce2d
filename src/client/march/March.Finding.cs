namespace Highmarch.Client;

// Looking marches up.
public sealed partial class March
{
    /// <summary>A march of the current city.</summary>
    public MarchVO? getMarch(int marchId) => getMarchWithCityId(marchId, GameMain.Instance.getCurCityId());

    public MarchVO? getMarchWithCityId(int mid, int cityId) =>
        getQueue(cityId) is { } queue && PlaceOf(queue, mid) is >= 0 and var place ? (MarchVO)queue.itemList[place] : null;

    public MarchVO? getMarchInTotalCitites(int mid)
    {
        foreach (var queue in queueArray)
            if (PlaceOf(queue, mid) is >= 0 and var place) return (MarchVO)queue.itemList[place];
        return null;
    }

    public bool isMarchExist(int mid) => marchHash.Values.Any(march => march.marchId == mid);

    /// <summary>Marches of all cities, in no order. Some have ended.</summary>
    public MarchVO[] getMarchListByFilter(Func<MarchVO, bool>? accept) => getMarchListByFilter([], accept);

    public MarchVO[] getMarchListByFilter(List<MarchVO> list, Func<MarchVO, bool>? accept)
    {
        foreach (var march in marchHash.Values)
            if (accept == null || accept(march)) list.Add(march);
        return [.. list];
    }

    /// <summary>How many marches of all cities fit. For callers that ask often: no list is made.</summary>
    public int Count(Func<MarchVO, bool> accept)
    {
        var count = 0;
        foreach (var march in marchHash.Values)
            if (accept(march)) count++;
        return count;
    }
}
