namespace Highmarch.Client;

/// <summary>Asks before many gems are spent.</summary>
public interface ISpeedUpDialog
{
    /// <summary>What happens when the player agrees.</summary>
    void setAction(Action action);
}
