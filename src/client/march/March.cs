using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in for what is missing of this class: whoever builds it replaces the file.
/// <summary>The player's marches.</summary>
public sealed partial class March : BaseQueueMgr
{
    public static March Instance => Stage.Current.One<March>();

    public void syncSeedMarch(int cityId, int marchId) { }
    public bool isSurveyOpen() => false;
    public static void surveyError(string[] errors) { }
    public void openSurveyReward(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) => error?.Invoke([]);
    public void startSurvey(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) => error?.Invoke([]);
    public void cancelSurvey(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) => error?.Invoke([]);
    public void setMarchReturn(int cityId, int marchId) { }
    public MarchVO? getMarchWithCityId(int mid, int cityId) => null;
    public MarchVO? getMarchInTotalCitites(int mid) => null;
    public void updateMarchVOReturn(int cityId, int marchId, string unitIdStr, int num) { }
    public void addItemstoInventory(int tileId) { }
    /// <summary>Nobody of that march comes home, until the fight's result tells who does.</summary>
    public static void clearMarchReturnCount(HashObject march)
    {
        for (var unit = 0; unit <= 34; unit++) march["unit" + unit + "Return"] = new(0);
    }
    public void addToSeed(string marchid, long start, long eta, string xcoord, string ycoord, string type, string kid, string tid, string ttype, string tlevel, int surveyStatus, int rallyId, int worldBossId) { }
    public void init(HashObject seed) { }
    public void getMarchesInfo(HashObject reply) { }
}
