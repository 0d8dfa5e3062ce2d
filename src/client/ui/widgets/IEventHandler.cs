namespace Highmarch.Client;

/// <summary>The owner of rows: it hears what is done to them, by names of their own.</summary>
public interface IEventHandler
{
    void handleItemAction(string action, object? param);
}
