using Highmarch.Client;
using Highmarch.Client.Tests;

namespace Highmarch.Bench;

/// <summary>Studies and technologies, as screens and rules ask for them.</summary>
public static class ResearchBench
{
    /// <summary>Each time somebody wants to know how many marches may be out.</summary>
    public static Action List()
    {
        Begin();
        return Technology.Instance.InitTechnologyList;
    }

    /// <summary>Production, times and loads read a bonus. Aim: nothing allocated.</summary>
    public static Action Bonus()
    {
        Begin();
        return () => _ = Technology.Instance.getFoodProductionIncrease() + Research.Instance.bonusForType(5);
    }

    /// <summary>With each study that begins or ends.</summary>
    public static Action AllLines()
    {
        Begin();
        return Research.Instance.updateAllTVO;
    }

    /// <summary>What drawing both trees asks for.</summary>
    public static Action Trees()
    {
        Begin();
        return () =>
        {
            var lab = Technology.Instance;
            lab.InitTechnologyList();
            foreach (var skill in new[] { 1, 2 }.SelectMany(lab.GetSkillsBySort).SelectMany(row => row.rowSkill).Where(skill => skill != 0))
                _ = (lab.GetIndexOfRow(skill), lab.GetUnlockSkills(skill).Select(lab.GetIndexOfRow).Count(), lab.GetTechnologySkillById(skill)!.isUnlock);
        };
    }

    private static void Begin()
    {
        _ = new TestStage();
        Datas.Instance.init();
        Datas.Instance.loadStringsFromLocal();
        Datas.Instance.loadDataFromLocal();
        GameMain.GdsManager.GetGds<GDS_Building>()!.Load.LoadFromLocal();
        foreach (var table in (NewGDS[])[GameMain.GdsManager.GetGds<GDS_Technology>()!, GameMain.GdsManager.GetGds<GDS_TechnologyShow>()!])
            table.Read(File.ReadAllText(Path.Combine(Engine.Folders.Content, "tables", table.FileName + ".tsv")));
        var seed = GameMain.Instance.getSeed();
        var skills = new[] { 1, 2 }.SelectMany(GameMain.GdsManager.GetGds<GDS_TechnologyShow>()!.GetRowSkills).SelectMany(row => row.rowSkill).Where(skill => skill != 0);
        seed.Table = JSONParse.ParseStatic("""{"tech":{"tch5":7},"technology":{SKILLS}}""".Replace(
            "SKILLS", string.Join(',', skills.Select(skill => $"\"tech{skill}\":3"))))!.Table;
        foreach (var init in (Action<HashObject>[])[Building.Instance.init, Resource.Instance.init, Research.Instance.init, Technology.Instance.init]) init(seed);
    }
}
