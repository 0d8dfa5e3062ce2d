namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A quest of the day.</summary>
public abstract class DailyQuestDataAbstract
{
    /// <summary>Puts its picture on a label.</summary>
    public virtual void PopulateImageInfo(Label image) { }
}
