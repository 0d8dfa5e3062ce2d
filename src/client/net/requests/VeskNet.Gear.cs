namespace Highmarch.Client;

// Requests of gear and heroes that carry lists, or choose their fields.
public static partial class VeskNet
{
    /// <summary>Tells what a knight wears, slot by slot.</summary>
    public static void KnightGearSave(Knight? knight, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        if (knight == null) return;
        var form = new Form { { "knight", knight.KnightID } };
        for (var i = 0; i < knight.Arms.Length; i++) form.Add($"p{i + 1}", knight.Arms[i]?.PlayerID ?? 0);
        shortRequest("knightGearSave.php", form, okFunc, errorFunc);
    }

    public static void knightGearUnlockSkill(int uniqId, int[]? ids, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        if (ids is { Length: > 0 }) shortRequest("knightGearUnlockSkill.php", new() { { "uniqId", uniqId }, { "uniqIdList", string.Join(',', ids) } }, okFunc, errorFunc);
    }

    /// <summary>Tells which stone sits in which slot; what is no stone is left out.</summary>
    public static void knightGearMount(int uniqId, int[]? ids, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        if (ids is not { Length: > 0 }) return;
        var form = new Form { { "uniqId", uniqId } };
        for (var i = 0; i < ids.Length; i++)
            if (GearRules.IsStone(ids[i])) form.Add("slot_" + i, ids[i]);
        shortRequest("knightGearMount.php", form, okFunc, errorFunc);
    }

    /// <summary>Draws a piece's skills anew, but for the locked ones.</summary>
    public static void reqGearGachaReset(int gearId, int itemId, int itemCount, bool[]? skillLock, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        var form = new Form { { "gearId", gearId }, { "resetitem", itemId }, { "resetitemcount", itemCount } };
        for (var i = 0; i < skillLock?.Length; i++)
            if (skillLock[i]) form.Add("lockitem" + i, 1);
        shortRequest("gearTierResetSkill.php", form, okFunc, errorFunc);
    }

    public static void reqHeroDestinyFlameChangeBuffLockState(bool isToLock, int posID, long heroID, string buffID, OkFunc? okFunc, ErrorFunc? errorFunc = null) =>
        shortRequest("heroDestinyFlame.php", new()
        {
            { "action", isToLock ? "lockBuff" : "unlockBuff" }, { "position", posID }, { "userHeroId", heroID }, { isToLock ? "lockBuffIds" : "unlockBuffIds", buffID },
        }, okFunc, errorFunc);
}
