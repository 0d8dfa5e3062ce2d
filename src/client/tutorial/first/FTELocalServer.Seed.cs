/*
 * Replays the first tutorial's steps on the player's seed, so that buildings, quests, research and
 * level stand where the lessons leave them. firstInitSeed loads the seed from GameMain, walks
 * FTEMgr.Way up to the manager's current step and has fillSeedByStep write what each step brings.
 * At the end fillFTEEndData lays the server's building ids and the city's place over those
 * records. Both set the shared seed field that the private helpers write to, so one of them must
 * run before fillSeedByStep or FinishWorks.
 */
namespace Highmarch.Client;

// What the steps leave behind in the ruler's state. The server learns of it at the end.
public sealed partial class FTELocalServer
{
    private const int AcademyType = Constant.Building.ACADEMY, FarmType = Constant.Building.FARM, HouseType = Constant.Building.VILLA;

    /// <summary>The quests that the last lesson claims.</summary>
    internal static readonly int[] LastQuests = [FTEConstant.Data.Quest_UseChestId, FTEConstant.Data.Quest_ResearchId, FTEConstant.Data.Quest_Comoplete_Id2];

    private static int City => GameMain.Instance.getCurCityId();
    /// <summary>
    /// Worked out at each access, so it follows both the current city and a newly loaded seed.
    /// </summary>
    private HashObject Slots => seed.Make("buildings", "city" + _Global.GetString(City));

    public int firstInitSeed() => firstInitSeed(FTEConstant.Step.FTE_FIRST_STEP);

    /// <summary>Goes once more through all that was done from a step to the present one. The scene in which that is: 2 for the city, 3 for the fields.</summary>
    public int firstInitSeed(int step)
    {
        seed = GameMain.Instance.getSeed();
        var (level, last) = (0, step);
        foreach (var passed in FTEMgr.Way(step))
        {
            // Only the last step's scene survives the loop; an empty way leaves 0 and the step
            // that was asked for.
            level = fillSeedByStep(last = passed);
            // The current step is itself replayed before the walk stops. Without a manager nothing
            // matches, and the whole way is walked.
            if (passed == fmgr?.curStep) break;
        }
        // Hundreds of a step are its module: 905 / 100 gives 9.
        readyForNextFTEModule(last / 100);
        return level;
    }

    public int fillSeedByStep(int step)
    {
        switch (step)
        {
            case 101:
                Put(FTEConstant.Data.Slot_Academy, AcademyType);
                // Put writes a fresh record at level 1, so an existing farm is left alone to keep
                // what RaiseFarm gave it.
                if (Slots[Slot(FTEConstant.Data.Slot_Farm)] == null) Put(FTEConstant.Data.Slot_Farm, FarmType);
                Claim(FTEConstant.Data.Quest_BuildAcademy_Id);
                break;
            case 401:
                Put(FTEConstant.Data.Slot_House, HouseType);
                GameMain.Instance.onBuildingFinish(FTEConstant.Data.Slot_House, HouseType, 1, 0);
                break;
            case 405: Claim(FTEConstant.Data.Quest_Comoplete_Id1); break;
            case 601: return GameMain.FIELD_SCENCE_LEVEL;
            case 605: RaiseFarm(); break;       // not every way comes to 701
            case 701:
                RaiseFarm();
                return GameMain.FIELD_SCENCE_LEVEL;
            case 704: Claim(FTEConstant.Data.Quest_Comoplete_Id2); break;
            case 805:
                Put(FTEConstant.Data.Slot_Academy, AcademyType);
                GameMain.Instance.onBuildingFinish(FTEConstant.Data.Slot_Academy, AcademyType, 1, 0);
                break;
            // Only while the player stands at this step: a walk that merely passes it must not
            // start the study anew, as 1002 writes its result.
            case 905 when fmgr?.curStep == FTEConstant.Step.SPEED_UP_OPEN: BeginStudy(); break;
            case 1002:
                LearnFirstLine();
                Research.Instance.updateAllTVO();
                break;
            case 1102:
                RaiseLevel();
                seed.Make("player", "title").Value = 2;
                Claim(FTEConstant.Data.Quest_LeveUPId);
                break;
            case 1204: MyItems.Instance.Use(FTEConstant.Data.Used_ItemId, false); break;
            case 1303:
                FinishWorks();
                // One of these was already claimed at 704; Claim passes over it.
                foreach (var quest in LastQuests) Claim(quest);
                break;
        }
        return GameMain.CITY_SCENCE_LEVEL;
    }

    /// <summary>Prepares the player's state for what the screens of a lesson expect.</summary>
    public void readyForNextFTEModule(int module)
    {
        if (module == FTEConstant.Module.LEVEL_UP) RaiseLevel();
        else if (module == FTEConstant.Module.TASK_2) RaiseFarm();
    }

    /// <summary>The server tells which buildings it has made, and where the city lies.</summary>
    public void fillFTEEndData(HashObject reply)
    {
        seed = GameMain.Instance.getSeed();
        // Must come before the ids are written, since a slot without a record is skipped below and
        // its id would be lost.
        checkData();
        if (reply["buildings"] is { } made)
            foreach (var (slot, id) in made) Slots[Slot(_Global.INT32(slot))]?.Make("a3").Value = _Global.INT64(id);
        else _GlobalLog.Log("error---------");
        var city = seed.Make("cities", "a0");
        // A value that the reply lacks leaves the city's present one as it is.
        foreach (var (key, told) in ((string, string)[])[("a2", "xCoord"), ("a3", "yCoord"), ("a4", "provinceId")])
            if (reply.At("map", told) is { } place) city[key] = place;
        CityQueue.instance.SyncWithSeed();
    }

    private void checkData()
    {
        if (Slots[Slot(FTEConstant.Data.Slot_Academy)] == null) Put(FTEConstant.Data.Slot_Academy, AcademyType);
        if (Slots[Slot(FTEConstant.Data.Slot_House)] == null) Put(FTEConstant.Data.Slot_House, HouseType);
    }

    /// <summary>Pays a quest's reward, once for each quest.</summary>
    internal static void Claim(int quest)
    {
        // Replays meet the same quest again, so the seed is asked first.
        if (!QuestRules.IsClaimed(GameMain.Instance.getSeed(), quest)) Quests.Instance.getReward(quest, null);
    }

    /// <summary>Farm and study stand at what the lessons made of them.</summary>
    internal void FinishWorks()
    {
        RaiseFarm();
        LearnFirstLine();
    }

    /// <summary>
    /// Sets level 2 rather than adding one, so 605 followed by 701 still gives 2. Without a farm
    /// record nothing happens.
    /// </summary>
    private void RaiseFarm() => Slots[Slot(FTEConstant.Data.Slot_Farm)]?.Make("a1").Value = "2";
    private void RaiseLevel() => seed.Make("xp", "lvl").Value = "2";
    private void LearnFirstLine() => seed.Make("tech", "tch1").Value = "1";
    private static string Slot(int slot) => "pos" + _Global.GetString(slot);

    /// <summary>
    /// Replaces the whole record: a1 is the level, and a3 stays 0 until fillFTEEndData puts the
    /// server's id there.
    /// </summary>
    private void Put(int slot, int type) => Slots[Slot(slot)] = new() { { "a0", _Global.GetString(type) }, { "a1", "1" }, { "a2", _Global.GetString(slot) }, { "a3", "0" } };

    private void BeginStudy()
    {
        // Lasts as long as the research.php answer says, as both take GetResearchTimes. Research
        // is initialised afterwards so that it reads the new queue entry.
        seed.Make("queue_tch", "city" + _Global.GetString(City))["a0"] = StudyRecord.Begin(1, 1, GameMain.unixtime, FTEConstant.GetResearchTimes(), 0, 0);
        Research.Instance.init(seed);
    }
}
