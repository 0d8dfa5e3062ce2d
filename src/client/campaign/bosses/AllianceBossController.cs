using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The alliance's dungeon: layers of levels with a monster each. All members share the monster's health, the attacks that are left
/// and the boost that each attack adds to.
/// </summary>
public sealed partial class AllianceBossController
{
    public enum EVENT_TIME_STATE { NOT_START = 1, START, OVER }

    public const int RESET_ITEM_ID = Constant.ItemId.BrokenSeal, WARNING_TIME = 600, WARNING_ATTACK_NUM = 10;

    public static AllianceBossController Instance => Stage.Current.One<AllianceBossController>();

    public List<AllianceBossLayerInfo> layerList { get; private set; } = [];
    /// <summary>The layer that is fought in now, from 0.</summary>
    public int curLayer { get; set; }
    public int curLevel { get; set; }
    /// <summary>Where the level stands in its layer.</summary>
    public int curLevelIndex { get; set; }
    /// <summary>The second at which the monster leaves; below 1 it stays.</summary>
    public long disappearTime { get; set; }
    public int leftAttackNum { get; set; }
    /// <summary>Tenths of a per cent: of the alliance, and what the last attack has added.</summary>
    public int buff { get; set; }
    /// <inheritdoc cref="buff"/>
    public int increbuff { get; set; }
    public long totalBossHp { get; set; }
    public long curBossHp { get; set; }
    public long nextBossTotalHP { get; set; }
    public long nextBossCurHP { get; set; }
    /// <summary>The damage of the last attack, whoever made it.</summary>
    public long curDamage { get; set; }
    public string attackerName { get; set; } = "";
    /// <summary>What the march has won: items with their counts.</summary>
    public HashObject rewardItem { get; private set; } = [];
    public bool isBossDie { get; set; }
    public int damageRank { get; set; }
    public int joinPlayerNum { get; set; }
    /// <summary>A rank has earned something that nobody has taken yet.</summary>
    public bool isHaveReward { get; set; }
    public long endTime { get; set; }
    public EVENT_TIME_STATE EventState { get; private set; } = EVENT_TIME_STATE.NOT_START;

    /// <summary>The fight against the current monster is known to have failed, and is not told of again.</summary>
    public bool isCurBossFail;
    /// <summary>The player's own attack has killed one; the page of results clears it.</summary>
    public bool isAllianceBossDie;
    /// <summary>Whether the campaign's map shows the way into the dungeon.</summary>
    public bool isSeedHaveEndTime;

    /// <summary>When the round began whose heads are known.</summary>
    private long roundToldOf;

    private static HashObject? Seed => GameMain.Instance.getSeed()["pveAllianceBoss"];
    public long startTime => _Global.INT64(Seed?["startTime"]);
    public long eventEndTime => _Global.INT64(Seed?["eventEndTime"]);
    public long rewardEndTime => _Global.INT64(Seed?["rewardEndTime"]);

    public bool IsOver() => GameMain.unixtime >= eventEndTime;
    public bool IsInProgress() => startTime < GameMain.unixtime && GameMain.unixtime < eventEndTime;

    /// <summary>The monster lives, and can't be attacked any more.</summary>
    public bool IsFail() => curBossHp >= 1 && (leftAttackNum <= 0 || disappearTime >= 1 && disappearTime <= GameMain.unixtime);

    public bool IsLast() => curLayer == layerList.Count - 1 && curLevelIndex == layerList[curLayer].levelList.Count - 1;
    public AllianceBossLayerInfo? GetLayerData(int layer) => layerList.Find(it => it.layer == layer);
    public int GetLevelIndex(int layer, int levelID) => layerList.ElementAtOrDefault(layer)?.levelList.IndexOf(levelID) ?? -1;
    public bool IsLegal(int layer, int levelIndex) => levelIndex >= 0 && levelIndex < layerList.ElementAtOrDefault(layer)?.levelList.Count;

    /// <summary>Seconds, and until what: 1 the beginning, 2 the end, 3 nothing.</summary>
    public HashObject GetShowTime()
    {
        var now = GameMain.unixtime;
        var (time, type) = now < startTime ? (startTime - now, 1) : now < eventEndTime ? (eventEndTime - now, 2) : (0, 3);
        return new() { { "time", time }, { "type", type } };
    }

    /// <summary>Where the alliance was before; none at the very beginning.</summary>
    public Hashtable? GetPreLevelInfo()
    {
        var (layer, index) = curLevelIndex >= 1 ? (curLayer, curLevelIndex - 1) : (curLayer - 1, (layerList.ElementAtOrDefault(curLayer - 1)?.levelList.Count ?? 0) - 1);
        return IsLegal(layer, index)
            ? new() { ["levelID"] = layerList[layer].levelList[index], ["leveIndex"] = index, ["layerID"] = layer, ["factor"] = layerList[layer].factor }
            : null;
    }

    /// <summary>The next level, or the first of the next layer. The last one stays.</summary>
    public void NextLevel()
    {
        if (IsLegal(curLayer, curLevelIndex + 1)) curLevelIndex++;
        else if (IsLegal(curLayer + 1, 0)) (curLayer, curLevelIndex) = (curLayer + 1, 0);
        if (IsLegal(curLayer, curLevelIndex)) curLevel = layerList[curLayer].levelList[curLevelIndex];
    }

    private static bool IsMe(string name) => name.Length > 0 && name == GameMain.Instance.getUserName();
    private static void Tell(string news, object? about = null) => MenuMgr.Instance?.sendNotification(news, about);

    /// <summary>A layer that is not there is told in the log, and nothing comes of it.</summary>
    private bool IsLayerLegal(string name, int layer)
    {
        if (layer >= 0 && layer < layerList.Count) return true;
        _GlobalLog.LogWarning($"{name} Error. layer = {layer}");
        return false;
    }

    private void Stand(int layer, int level)
    {
        (curLayer, curLevel) = (layer, level);
        curLevelIndex = Math.Max(GetLevelIndex(layer, level), 0);
    }
}
