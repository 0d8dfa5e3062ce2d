namespace Highmarch.Client;

// Knights who are there only while the guide shows something.
public sealed partial class General
{
    private const string OfLesson = "belongFteId";

    /// <summary>False, and nothing happens, when the player has a knight with that id.</summary>
    public bool InsertFteKnight(HashObject knight)
    {
        var (knights, key) = (Seed.Make("knights", Key(City)), "knt" + Text(Id(knight)));
        if (knights[key] is { } known && !IsOfLesson(known)) return false;
        knights[key] = knight;
        return true;
    }

    public void RemoveFteKnight(HashObject knight) => KnightsOf(City).Remove("knt" + Text(Id(knight)));

    /// <summary>Takes away the knights that a lesson has lent, in all cities. True when there was one.</summary>
    public bool RemoveFteKnights(int lesson)
    {
        var any = false;
        foreach (var (_, city) in Seed["knights"] ?? [])
            foreach (var (key, _) in city.Where(entry => entry.Value[OfLesson] is { } id && _Global.INT32(id) == lesson).ToArray())
            {
                city.Remove(key);
                any = true;
            }
        return any;
    }

    public void ClearFteKnights()
    {
        foreach (var knight in KnightsOf(City).Select(entry => entry.Value).Where(IsOfLesson).ToArray()) RemoveFteKnight(knight);
    }

    public bool HasFteKnight() => KnightsOf(City).Any(entry => IsOfLesson(entry.Value));
}
