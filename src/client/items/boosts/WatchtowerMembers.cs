namespace Highmarch.Client;

// A stand-in: whoever builds the watchtower deletes this file.
public static class WatchtowerMembers
{
    extension(Watchtower tower)
    {
        public int GetAttackNumOfCurCity() => 0;
        public void useHide() { }
    }
}
