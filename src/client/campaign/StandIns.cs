namespace Highmarch.Client;

public sealed class ChapterMapController
{
    public static void ClearUnlockMapData() { }
}
