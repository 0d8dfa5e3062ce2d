/*
 * Carries out what the player chooses in a tile's popup, working on the tile the popup holds.
 * Attacks, scouting, reinforcement and moving the outpost go ahead only if CheckCombat allows it;
 * attacks and scouting must also pass superWonderProtect. Most handlers close the popup, then hand
 * a MarchStart or the tile's id to the next menu.
 */
using static Highmarch.Rules.Constant;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Client;

// What the popup's buttons do.
public sealed partial class TileInfoPopUpAVAImp
{
    private const int Relocation = WarItems.Road, RelocationOnce = Relocation + WarItems.Twins;
    /// <summary>
    /// Values of a holder's "w" entry that rule out scouting, as CanScout tests them.
    /// </summary>
    private static readonly int[] Hidden = [2, 3];

    private MarchStart March(int? type = null) => new((m_destCoordX, m_destCoordY), type) { IsAtWar = true, Holder = m_info.userId };

    public void onAttack() => WithinLimit(attack);
    public void onRallyAttack() => WithinLimit(rallyAttack);

    /// <summary>
    /// The order counts: superWonderProtect shows an error itself, so it is asked only once
    /// CheckCombat has passed. The popup is closed inside act, so it stays open when either check
    /// stops the attack.
    /// </summary>
    private void WithinLimit(System.Action act)
    {
        if (GameMain.Ava.Event.CheckCombat() && !superWonderProtect()) GameMain.Ava.TileShare.AskForRoom(act);
    }

    private void attack()
    {
        popup.dismiss();
        MarchDataManager.Instance.SetData(March(AvaMarchType.ATTACK));
    }

    private void rallyAttack()
    {
        popup.dismiss();
        MenuMgr.Instance.PushMenu("AvaRallyAttackTimeSettings", March(AvaMarchType.RALLYATTACK), "trans_zoomComp");
    }

    public void onScout()
    {
        if (!GameMain.Ava.Event.CheckCombat() || superWonderProtect()) return;
        popup.dismiss();
        // From here on the popup is already closed, so a refusal shows only the error.
        if (GameMain.Ava.Seed.EagleEyeLevel < 1) Refuse("AVA.ResearchNeededDesc");
        else if (!CanScout()) Refuse("AVA.CannotScoutThisTile");
        else MenuMgr.Instance.PushMenu("ScoutMenu", March(), "trans_zoomComp");
    }

    /// <summary>
    /// A holder the map knows nothing about can be scouted; only a known one with a hidden value is
    /// refused.
    /// </summary>
    public bool CanScout() => MapMemCache.instance.War.getUserInfoData("u" + _Global.GetString(m_info.userId)) is not { } holder || !Hidden.Contains(_Global.INT32(holder["w"]));

    public void onReinforce()
    {
        // Protection isn't asked here, so a protected tile can be reinforced.
        if (!GameMain.Ava.Event.CheckCombat()) return;
        popup.dismiss();
        MarchDataManager.Instance.SetData(March(AvaMarchType.REINFORCE));
    }

    public void onViewTroop()
    {
        popup.dismiss();
        MenuMgr.Instance.PushMenu("AvaTileTroopMenu", m_tileId, "trans_zoomComp");
    }

    public void onViewOutpost()
    {
        popup.dismiss();
        MenuMgr.Instance.PushMenu("OutpostMenu", null);
    }

    public void onShareBtnClick() => GameMain.Instance.getMapController2()?.War?.reqShareTile(m_tileId);
    public void onShareBtnClick2() => MenuMgr.Instance?.PushMessage(Datas.getArString("AVA.chrome_TileHasBeenShared"));

    /// <summary>
    /// The outpost moves only after the player agrees; the question shows the coordinates it would
    /// go to.
    /// </summary>
    public void onMoveCityBtnClick() => Ask($"{Datas.getArString("Teleport.TeleportConfirm")}\n({_Global.GetString(m_destCoordX)},{_Global.GetString(m_destCoordY)})", MoveCity);

    /// <summary>Moves the outpost with an item. One that is good for one war only is used first.</summary>
    private void MoveCity()
    {
        popup.dismiss();
        // Checked after the answer, not before the question, so it goes by the state at the moment
        // of moving.
        if (!GameMain.Ava.Event.CheckCombat()) return;
        var goods = GameMain.Ava.Inventory;
        // The single-war item stands first in the array, so it wins when both can be used. If
        // neither can, FirstOrDefault gives 0, which fails the "> 0" test and leads to the error.
        if (((int[])[RelocationOnce, Relocation]).FirstOrDefault(item => goods.GetItem(item)?.CanUse == true) is > 0 and var item) goods.UseItem(item, m_destCoordX, m_destCoordY);
        else ErrorMgr.Instance.PushError("", Datas.GetFormattedString("AVA.NeedRelocation", Datas.getArString("itemName.i" + _Global.GetString(Relocation))));
    }

    /// <summary>Nobody can attack the tile yet; the player is told.</summary>
    private bool superWonderProtect()
    {
        var great = m_tileType is >= TILE_TYPE_AVA_SUPER_WONDER1 and <= TILE_TYPE_AVA_SUPER_WONDER4 && GameMain.Ava.Event.IsShowSuperWonderProtect();
        // The end itself still counts as protected: with m_protectTime 1000, an attack is refused
        // at 1000 and passes at 1001. The great wonder's own protection refuses whatever the
        // tile's time says.
        if (great || GameMain.unixtime <= m_protectTime) Refuse("AVA.SuperWonderProtectTime");
        return great || GameMain.unixtime <= m_protectTime;
    }

    private static void Refuse(string key) => ErrorMgr.Instance.PushError("", Datas.getArString(key));

    private static void Ask(string text, System.Action yes) => MenuMgr.Instance?.Ask(new(text, yes) { Shape = QuestionShape.Middle });
}
