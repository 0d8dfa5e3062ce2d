namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public static class DailyQuestHelper
{
    public static void CheckFightWorldMapQuestProgress(HashObject marches) { }
}
