using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The wheel: how it turns and stops, and what rolls cost.</summary>
public sealed class WheelTests
{
    [Theory]
    [InlineData(60, 6, 0, 540)]
    [InlineData(60, 6, 54, 0)]
    [InlineData(100, 3, 5, 726)]        // each missing token at the price of a whole one
    [InlineData(100, 3, 1000, 0)]       // never less than nothing
    [InlineData(100, 0, 7, 900)]
    public void NineRollsCostWhatIsMissing(int gems, int tokens, long owned, long price) => Assert.Equal(price, WheelRules.NineForGems(gems, tokens, owned));

    /// <summary>It comes to rest with the slot below the pointer, whichever way it turns.</summary>
    [Theory]
    [InlineData(MathF.PI, 3, 1f, 0.5f)]
    [InlineData(MathF.PI, 0, 5f, 0f)]
    [InlineData(-MathF.PI, 3, 1f, 0.5f)]
    [InlineData(-MathF.PI, 7, 6f, 1f)]
    public void TheWheelStopsAtThePrize(float speed, int slot, float from, float chance)
    {
        var (time, slowing) = WheelGameTurnplate.priv_getStopDistance(speed, slot, from, chance);
        var end = from + time * (speed + time * slowing);
        Assert.True(time > 0);
        Assert.Equal(0, speed + 2 * time * slowing, 3);
        var off = MathF.IEEERemainder(end - (8 - slot) * MathF.PI / 4, MathF.Tau) / (MathF.PI / 4);
        Assert.Equal(chance * 0.7f - 0.35f, off, 3);
    }

    [Theory]
    [InlineData(7f, 0.7168f)]
    [InlineData(-1f, 5.2832f)]
    [InlineData(0.005f, 0.005f)]
    public void TurnsStayWithinOne(float set, float kept)
    {
        var wheel = new WindmillAnim(new RectF(0, 0, 10, 10), 16) { Round = set };
        Assert.Equal(kept, wheel.Round, 3);
    }
}
