namespace Highmarch.Client;

// A stand-in: whoever builds the tournament's tiles replaces the file.
public sealed partial class TournamentManager
{
    public void updateActivityTilesBegin() { }
    public void updateActivityTile(HashObject tile) { }
    public void updateActivityTilesEnd() { }
}
