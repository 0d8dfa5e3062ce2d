namespace Highmarch.Client;

/// <summary>A menu that only tells something for a moment. It keeps no press and no letter from what it lies on, and goes on as a toast then.</summary>
public interface INotice
{
    string Notice { get; }
}
