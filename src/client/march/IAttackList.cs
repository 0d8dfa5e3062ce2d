namespace Highmarch.Client;

/// <summary>A screen with a page of the armies that come to attack.</summary>
public interface IAttackList
{
    void ShowAttacks();
}
