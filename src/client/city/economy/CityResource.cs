namespace Highmarch.Client;

/// <summary>What one city has, as the last refresh left it.</summary>
public sealed class CityResource
{
    /// <summary>The city's resources by their ids; 5 and 6 stay empty.</summary>
    public readonly ResourceInfo[] resources = Enumerable.Range(0, 8).Select(_ => new ResourceInfo()).ToArray();
    public int population, populationIdl, populationLabor, populationCap;
    /// <summary>How happy the people are, in per cent.</summary>
    public int populationHappiness;
    public float taxRate;
}
