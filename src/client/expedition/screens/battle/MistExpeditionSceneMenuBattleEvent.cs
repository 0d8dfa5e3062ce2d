/*
 * Shows a fight of the mist before it is fought: the foe's picture, name and might, the coins and
 * the possible rewards. OnPush fills the menu through RefreshMenu and changes the music; OnPopOver
 * puts the former music back. RefreshMenu keeps eventPointId, layer and battleType, and
 * OnClickAttack hands these on to the march menu under the same keys. The reward rows choose their
 * pictures and texts by whether the fight is with the boss.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>Who waits at a point for a fight, how strong he is, and what can be won.</summary>
public sealed class MistExpeditionSceneMenuBattleEvent : WYXMenu
{
    public Color maskColor = new(0, 0, 0, 0.5f);
    public string langKey_battleNormal = "", langKey_battleNormalDesc = "", langKey_battleElite = "",
        langKey_battleEliteDesc = "", langKey_battleBoss = "", langKey_battleBossDesc = "", langKey_battleRandomReward = "";
    public Label back = null!, paper = null!, frame = null!, battleIcon = null!, battleName = null!, might = null!, mightTxt = null!,
        desc = null!, coinRewardTxt = null!, coinIcon = null!, coinReward = null!, randomRewardTxt = null!, line = null!;
    public ScrollList rewardList = null!;
    public MistExpeditionSceneMenuBattleEventRewardPreviewItem rewardItem = null!;
    public Button attackBtn = null!, dialogBtn = null!;

    /// <summary>The dragon of the mist, who is no kin of those in the dungeon.</summary>
    public ITexture? dragon;

    /// <summary>
    /// Kept from the last RefreshMenu for OnClickAttack; battleType holds an enum value as an int.
    /// </summary>
    private int eventPointId, layer, battleType = (int)MistExpeditionMapSlotEventType.Battle_Normal;
    private UIObject[] parts = [];

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    public override void Init()
    {
        base.Init();
        // The order of drawing, from back upwards. The reward list and btnClose are drawn after
        // these, and btnClose may be missing.
        parts = [back, paper, frame, battleIcon, battleName, might, mightTxt, desc, line, coinRewardTxt, coinIcon, coinReward, randomRewardTxt, attackBtn, dialogBtn];
        foreach (var part in parts) part.Init();
        btnClose?.OnClick = handleBack;
        attackBtn.txt = Datas.getArString("Common.Attack");
        attackBtn.OnClick = OnClickAttack;
        coinRewardTxt.txt = Datas.getArString("Common.Rewards");
        randomRewardTxt.txt = Datas.getArString(langKey_battleRandomReward);
        mightTxt.txt = Datas.getArString("Common.Might");
        rewardList.Init(rewardItem);
    }

    /// <summary>What was played on the map.</summary>
    private (string Name, string Type) before = ("", "");

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        RefreshMenu(param);
        SoundMgr.Instance.PlayEffect("wyx_pve_levelinterface", TextureType.AUDIO_PVE);
        // Must be read before PlayMusic, or the menu would remember its own tune and OnPopOver
        // would go back to that.
        before = GameMain.Instance.Music;
        GameMain.Instance.PlayMusic("PVE Boss Level", TextureType.AUDIO_PVE);
    }

    public void RefreshMenu(object? param)
    {
        var told = param as HashObject;
        (eventPointId, layer, battleType) = (_Global.INT32(told?["eventPointId"]), _Global.INT32(told?["layer"]), _Global.INT32(told?["battleType"]));
        // A kind of fight not named here gets no picture and empty keys.
        var (portrait, name, about) = (MistExpeditionMapSlotEventType)battleType switch
        {
            MistExpeditionMapSlotEventType.Battle_Normal => ("potrait_Grim_Escort", langKey_battleNormal, langKey_battleNormalDesc),
            MistExpeditionMapSlotEventType.Battle_Elite => ("potrait_Fey Knight", langKey_battleElite, langKey_battleEliteDesc),
            MistExpeditionMapSlotEventType.Battle_Boss => ("potrait_Dragon", langKey_battleBoss, langKey_battleBossDesc),
            _ => ("", "", ""),
        };
        // The boss takes the dragon texture when one is set; otherwise potrait_Dragon is loaded by
        // name like the others.
        battleIcon.Background =
            battleType == (int)MistExpeditionMapSlotEventType.Battle_Boss && dragon != null ? dragon
            : portrait.Length == 0 ? null
            : TextureMgr.Instance.LoadTexture(portrait, TextureType.MISTEXPEDITIONRES);
        (battleName.txt, desc.txt) = (Datas.getArString(name), Datas.getArString(about));
        // The boss's coins are told in words; for the others the count depends on both battleType
        // and layer.
        coinReward.txt = battleType == (int)MistExpeditionMapSlotEventType.Battle_Boss
            ? Datas.getArString("Expedition.Battle_RandomCoins")
            : _Global.ToString(Expedition.GetRewardExpeditionCoinCountBySlotLayerID(battleType, layer));
        might.txt = _Global.NumSimlify(Expedition.GetBattleEventMightBySlotID(battleType, layer));
        rewardList.SetData(Expedition.GetPreviewRewardItemDataListByBattleType(battleType));
        rewardList.ResetPos();
    }

    public void handleBack() => MenuMgr.Instance.PopMenu(menuName);

    public void OnClickAttack()
    {
        // The three values outlive the closing, since OnPopOver does not reset them, so the record
        // can still be made from them after the pop.
        handleBack();
        MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_BattleEventMarch,
            MistExpeditionManager.Record(("eventPointId", eventPointId), ("layer", layer), ("battleType", battleType)),
            "trans_zoomComp");
    }

    public override void Update()
    {
        base.Update();
        rewardList.Update();
    }

    /// <summary>
    /// Left empty: back and paper are drawn among parts.
    /// </summary>
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        foreach (var part in parts) part.Draw();
        rewardList.Draw();
        btnClose?.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // An empty name means there is no tune to go back to. Emptying the pair afterwards keeps a
        // second call from playing it again.
        if (before.Name != "") GameMain.Instance.PlayMusic(before.Name, before.Type);
        before = ("", "");
        rewardList.Clear();
    }
}

/// <summary>Something that can be won there.</summary>
public sealed class MistExpeditionSceneMenuBattleEventRewardPreviewItem : ListItem
{
    public string langKey_itemName = "", langKey_itemDesc = "";

    private int itemID;

    public override void SetRowData(object? data)
    {
        // Without an icon the texts stay unset too.
        if (data is not HashObject row || icon == null) return;
        itemID = _Global.INT32(row["itemID"]);
        var id = "i" + _Global.ToString(itemID);
        var isBoss = _Global.INT32(row["battleType"]) == (int)MistExpeditionMapSlotEventType.Battle_Boss;
        // Has to fit what is filled next: a tile for the boss, a Background for the rest.
        icon.useTile = isBoss;
        if (isBoss) icon.tile = TextureMgr.Instance.LoadTileOfItem(itemID);
        else icon.Background = TextureMgr.Instance.LoadTexture("mistexpedition_battle_random_reward_" + id, TextureType.MISTEXPEDITION);
        // Item 12 becomes i12: a boss reward reads itemName.i12, the others put langKey_itemName
        // in front instead.
        title?.txt = Datas.getArString((isBoss ? "itemName." : langKey_itemName) + id);
        description?.txt = Datas.getArString((isBoss ? "itemDesc." : langKey_itemDesc) + id);
    }
}
