namespace Highmarch.Client;

/// <summary>The page of one boost.</summary>
/// <param name="remainCount">Uses that are left, of a boost that has no time.</param>
public sealed record BuffPageData(int type, int id, string icon, string des, long endTime, int remainCount, List<BuffItem> items);
