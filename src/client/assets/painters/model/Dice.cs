namespace Highmarch.Client;

/// <summary>Small repeatable differences: the same seed always gives the same picture.</summary>
internal sealed class Dice(int seed)
{
    uint state = (uint)seed * 2654435761u + 12345u;

    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state & 0xffffff) / 16777216f;
    }

    public float Between(float low, float high) => low + (high - low) * Next();
    public int Below(int count) => (int)(Next() * count);
}
