namespace Highmarch.Client;

// What the data file tells of single things, and dotted paths over any tree.
public sealed partial class Datas
{
    public enum AppStore { Unknown, ITunes, GooglePlay, Amazon }

    /// <summary>The title of a knight of that level, null when the level has none.</summary>
    public string? GetStarKnightLevel(int level) =>
        gameData?.At("knightstarlevel", _Global.GetString(level)) is { } key ? getArString(_Global.GetString(key)) : null;

    public string getImageName(int itemId) =>
        imageResourceData()?.At("i" + itemId, "a1") is { } name ? _Global.GetString(name) : TextureMgr.Instance?.LoadTileNameOfItem(itemId) ?? "";

    public HashObject? getOneRecipe(string recipeId) =>
        _Global.GetObjectValues(recipeData()).FirstOrDefault(recipe => _Global.GetString(recipe["recipeId"]) == recipeId);

    public IntIntervalUnion GetUnusableItemRanges() => IntIntervalUnion.CreateFromHashObject(gameData?["unusableItems"]);

    public IntIntervalUnion GetShadowGemItemRanges() => IntIntervalUnion.CreateFromHashObject(gameData?["shadowGemItems"]);

    /// <summary>The store's id of the achievement that belongs to a quest, "" for none.</summary>
    public string GetArchiveMentId(int questId)
    {
        var ids = gameData?["gameCenter"];
        var quest = _Global.GetString(questId);
        return (AppStore)GetPlatform() switch
        {
            AppStore.ITunes when _Global.INT32(ids?.At("questAchievementIds", quest)) is > 0 and var id => _Global.GetString(id),
            AppStore.GooglePlay => _Global.GetString(ids?.At("androidQuestAchievementIds", quest)),
            _ => "",
        };
    }

    /// <summary>The node at the end of "a.b.c", null as soon as a step is missing.</summary>
    public static HashObject? getValue(HashObject? tree, string keyPath) => tree?.At(keyPath.Split('.'));

    public static object? getHashObjectValue(HashObject? tree, string keyPath) => getValue(tree, keyPath)?.Value;

    public static int getIntValue(HashObject? tree, string keyPath) => _Global.INT32(getValue(tree, keyPath));
}
