using static Highmarch.Client.NewFteConstants;

namespace Highmarch.Client;

/// <summary>A guide: when it opens, what it lends, and its steps.</summary>
public sealed class NewFteData
{
    public NewFteData(HashObject node)
    {
        id = _Global.INT32(node[FteNodeKey.Id]);
        name = _Global.GetString(node[FteNodeKey.Name]);
        updateMenu = _Global.GetString(node[FteNodeKey.UpdateMenu]);
        stepsFileName = _Global.GetString(node[FteNodeKey.StepsFileName]);
        openConditions = NewFteConditions.BuildFromJson(node[FteNodeKey.OpenConditions]);
        fakeItems = NewFteRewards.BuildFromJson(node[FteNodeKey.FakeDatas]);
        LoadStepDatas(GuideFiles.Read(stepsFileName));
    }

    /// <summary>System x 100 + branch, as the server counts them.</summary>
    public int id { get; }
    public string name { get; }
    /// <summary>The menu that goes on moving while the mask covers it.</summary>
    public string updateMenu { get; }
    public string stepsFileName { get; }
    public NewFteConditions? openConditions { get; }
    /// <summary>What the player is lent while the guide shows something.</summary>
    public NewFteRewards? fakeItems { get; }
    /// <summary>The guide's steps, in the order of their ids.</summary>
    public List<NewFteStepData> StepDatas { get; } = [];

    private IEnumerable<NewFteCondition> Open => openConditions?.AndConditions ?? [];

    public void LoadStepDatas(IEnumerable<HashObject> nodes)
    {
        StepDatas.AddRange(nodes.Select(node => new NewFteStepData(node)));
        StepDatas.Sort((one, other) => one.id.CompareTo(other.id));
    }

    public bool HasConditionType<T>() where T : NewFteCondition => Open.OfType<T>().Any();

    /// <summary>Whether all holds now that the guide waits for.</summary>
    public bool IsCanOpened => Open.All(condition => condition.IsMeetCondition());

    /// <summary>Whether the event of a kind may open it, or switch it on: it waits for such events, and all else holds too.</summary>
    public bool IsReachConditions<T>() where T : NewFteCondition => HasConditionType<T>() && IsCanOpened;

    public bool IsReachConditions(int buildingId, int buildingLevel) =>
        Open.OfType<NewFteConditionBuilding>().Any(condition => condition.IsOf(buildingId, buildingLevel)) && IsCanOpened;

    /// <summary>True when the menu of this name opens the guide.</summary>
    public bool IsEqualCondition(string menuName) => Open.OfType<NewFteConditionMenu>().Any(condition => condition.menuName == menuName);
}
