/*
 * Sorts the recipes of the data tables by the gem that they make, and tells from the player's
 * records which of them are learned. init has to run first, since it fills the lists and keeps the
 * seed in which those records lie. Definitions come from m_AllData and the learned state from
 * "playerRecipe" in m_seed; both are searched by id as text. Requests go out for the current city,
 * and costs are left to Utility.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The workshop's recipes, each of which makes a gem. Some must be studied once.</summary>
public sealed class WorkShop
{
    private const int Rubies = 420, Emeralds = 421, Sapphires = 422, Hundred = 100;

    private readonly List<HashObject> m_AllData = [], m_RubyList = [], m_SapphireList = [], m_EmeraldList = [], m_DiamondList = [];
    private HashObject m_seed = [];

    public static WorkShop Instance => Stage.Current.One<WorkShop>();

    private static int City => GameMain.Instance.getCurCityId();

    public void init(HashObject seed)
    {
        m_seed = seed;
        // Without the clearing, a second init would list each recipe twice.
        foreach (var list in (List<HashObject>[])[m_AllData, m_RubyList, m_SapphireList, m_EmeraldList, m_DiamondList]) list.Clear();
        m_AllData.AddRange(_Global.GetObjectValues(Datas.Instance.recipeData()));
        // Sorted by the id as a number, so 10 follows 9; m_AllData itself keeps the order of the
        // table.
        foreach (var recipe in m_AllData.OrderBy(recipe => _Global.INT32(recipe["recipeId"]))) ListOf(recipe).Add(recipe);
    }

    /// <summary>
    /// The array is new with each call, but its recipes are the shared objects of m_AllData.
    /// </summary>
    public HashObject[] getRubyListData() => [.. m_RubyList];
    public HashObject[] getSapphireListData() => [.. m_SapphireList];
    public HashObject[] getEmeraldListData() => [.. m_EmeraldList];
    public HashObject[] getDiamondListData() => [.. m_DiamondList];

    public HashObject? getOneRecipe(string id) => m_AllData.Find(recipe => _Global.GetString(recipe["recipeId"]) == id);
    public bool needStudyRecipe(string id) => _Global.GetString(getOneRecipe(id)?["needStudy"]) == "1";
    public bool hasStudyRecipe(string id) => _Global.GetString(Known(id)?["status"]) == "1";

    /// <summary>Does nothing for a recipe that the player's tree does not name.</summary>
    public void setRecipeStudyStatus(string id, string status)
    {
        // Writes into the record that hasStudyRecipe reads, so the new status counts from the next
        // question on.
        if (Known(id) is { } record) record.Make("status").Value = status;
    }

    /// <summary>
    /// Changes no local state here; whatever has to follow a success, such as setRecipeStudyStatus,
    /// is up to ok.
    /// </summary>
    public void reqRecipeStudy(string id, OkFunc ok) => VeskNet.reqRecipeStudy([City, id], ok);
    public void reqRecipeCraft(string id, OkFunc ok) => VeskNet.reqRecipeCraft([City, id], ok);

    /// <summary>What it takes to learn a recipe; null, not an empty list, for one that everybody knows.</summary>
    public Requirement[]? getStudyRequirements(string id) => Utility.Instance.checkRecipeStudyReq(id);
    public HashObject[] getCraftCostItems(string id) => [.. Utility.Instance.getCraftCostItems(id)];
    public string? getCraftCostRes(string id) => Utility.Instance.getCraftCostRes(id);
    public bool isCraftCostResEnough(string id) => Utility.Instance.isCraftCostResEnough(id);
    public bool isCraftCostItemsEnough(string id) => Utility.Instance.isCraftCostItemsEnough(id);
    public void SubResAndItemAfterCraftSuccess(string id, int city) => Utility.Instance.SubResAndItemAfterCraftSuccess(id, city);

    private HashObject? Known(string id) => _Global.GetObjectValues(m_seed["playerRecipe"]).FirstOrDefault(record => _Global.GetString(record["id"]) == id);

    /// <summary>
    /// Whole division drops the last two digits of the reward's id: 42017 / 100 is 420, a ruby, and
    /// so is all from 42000 to 42099. An id outside the three named hundreds lands among the
    /// diamonds.
    /// </summary>
    private List<HashObject> ListOf(HashObject recipe) => (_Global.INT32(recipe.At("reward", "id")) / Hundred) switch
    {
        Rubies => m_RubyList,
        Emeralds => m_EmeraldList,
        Sapphires => m_SapphireList,
        _ => m_DiamondList,
    };
}
