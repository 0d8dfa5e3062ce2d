namespace Highmarch.Client;

/// <summary>A quest of the day.</summary>
public abstract class DailyQuestDataAbstract;
