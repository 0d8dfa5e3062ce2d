/*
 * Checks that the client's boosts for the alliance war match their texts. Look gives the client
 * one boost at a time, then compares each kind of boost in the client's list with the promise read
 * from the text, and gathers the differences so that one run reports them all.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

// The war of the alliances. What counts on its field is told in AllianceWarTests.
public sealed partial class EffectTests
{
    private const int Landlords = 24, AllTroops = 0;

    /// <summary>Skills and tiles of the alliance, as the page of boosts lists them.</summary>
    [Fact]
    public void TheWarsBoostsAreShownAsTheirTextsSay()
    {
        var (boosts, faults) = (Tables.Get<GDS_Buff>(), new List<string>());
        foreach (var skill in Tables.Get<GDS_AllianceSkill>().GetItems().Where(skill => skill.ID != Landlords))
            if (boosts.GetItemById(skill.BUFF_ID) is { SCENE: (int)BuffScene.Ava, TARGET: not (int)BuffTarget.Limit } boost)
                Look(SkillHeader.GetSkillDesc(skill.ID, boost.VALUE, (BuffValueType)boost.VALUE_TYPE), (boost.ID, BuffSource.AllianceSkill));
        // Boosts with an ID up to 99 are taken for tiles.
        foreach (var tile in boosts.GetItems().Where(boost => boost.ID < 100)) Look(AvaUtility.GetTileDescKey(tile.ID), (tile.ID, BuffSource.AvaTile));
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Look(string text, params (int Boost, BuffSource From)[] told)
        {
            GameMain.PlayerBuffs.InitAvaSelfBuffs([.. told.Select(boost => new PBMsgAvaBuffList.BuffItem { buffId = boost.Boost, from = (int)boost.From })]);
            var promise = Promise.Of(text);
            foreach (var kind in GameMain.GdsManager.GetGds<GDS_AVABuffList>()!.GetItems())
            {
                var what = (BuffTarget)kind.TARGET switch
                {
                    BuffTarget.Attack => "attack", BuffTarget.Life => "life", BuffTarget.UnitSpeed => "speed", BuffTarget.CutAttack => "foes' attack", _ => "foes' life",
                };
                // The table's number is turned back into the name that promises use; "" stands for
                // all troops, and a number without a class throws.
                var troops = BuffSubtarget.Parse(kind.SUB_TARGET)!.Value.Id is not AllTroops and var id ? Figures.Classes.First(troops => troops.Value == id).Key : "";
                // A change to a base of 1 is a share, so 0.05 becomes 5 to match the client's
                // percent. Kinds that the text does not name are compared too, and must show 0.
                var (promised, shown) = (100 * promise.Change(new(what, troops), 1), AvaBoosts.Own(kind).Sum);
                if (Math.Abs(promised - shown) > 0.001) faults.Add($"{text}: {what} {troops} {shown}%, promised {promised}%");
            }
        }
    }
}
