/*
 * Pins how the board cuts names: eleven letters stay whole, from twelve on ten letters and three
 * dots are shown.
 */
namespace Highmarch.Client.Tests;

/// <summary>The board of the tournament.</summary>
public sealed class TournamentBoardTests
{
    [Theory]
    [InlineData("", "")]
    [InlineData("Elevenlette", "Elevenlette")]
    [InlineData("Twelveletter", "Twelvelett...")]
    [InlineData("Rowan of the Green Hill", "Rowan of t...")]
    public void LongNamesAreCut(string name, string shown) => Assert.Equal(shown, ToumamentRankItem.ShortSpellString(name));
}
