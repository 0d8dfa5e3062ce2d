/*
 * Fills the page for one kind of wall defences, of which some can be ordered. The overrides supply
 * TrainPage with the maximum, the time, the record and the order from Walls. OnPush adds the might
 * and centres the stars once the base has set the kind, and ShowCount keeps the limit label in
 * step with the range.
 */
namespace Highmarch.Client;

/// <summary>A kind of wall defences, of which some can be built.</summary>
public sealed class WallTrainTroop : TrainPage
{
    private const int IconMiddle = 505, IconWidth = 70;

    public InputText trainCount = null!;
    public Label trainLabel = null!, LimitLabel = null!;
    public Label? trainAreaBorder;

    protected override string Kind => Constant.TroopType.FORT;
    protected override string Character => "fortCharacter.f";
    protected override InputText Box => trainCount;

    protected override int Most(int typeId) => Walls.Instance.trainMax(typeId);
    protected override int Seconds(int typeId, int count) => Walls.Instance.trainTime(typeId, count);
    /// <summary>
    /// The result is null when no defence in the list has this type.
    /// </summary>
    protected override BarracksBase.TroopInfo? Record(int typeId) => Array.Find(Walls.Instance.GetTroopList(), defence => defence.typeId == typeId);
    protected override void Order(int typeId, int count, Action accepted) => Walls.Instance.trainDefense(typeId, count, 0, accepted);

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        trainLabel.txt = Datas.getArString("Common.Train");
        trainAreaBorder?.setBackground("square_blackorg", TextureType.DECORATION);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (troopInfo is not { } defence) return;
        // The load label carries the might here, as this page has no label of its own for it.
        load.txt = $"{Datas.getArString("Common.Might")}: {_Global.ToString(defence.might)}";
        // Centres the stars in a span 70 wide that begins at 505. Three stars of width 20 give (70
        // - 60) / 2 + 505 = 510.
        level.rect.X = (IconWidth - level.starWidth * defence.level) / 2 + IconMiddle;
    }

    protected override void ShowCount(long most, long count)
    {
        // The limit is written on each change of range, so it shows the same maximum that the base
        // is given.
        base.ShowCount(most, count);
        LimitLabel.txt = $"{Datas.getArString("Common.Limit")}: {_Global.NumFormat(most)}";
    }

    public override void DrawItem()
    {
        troopName.Draw();
        description.Draw();
        btnBack?.Draw();
        trainAreaBorder?.Draw();
        attack.Draw();
        health.Draw();
        load.Draw();
        lose.Draw();
        win.Draw();
        // A locked kind shows what unlocks it in place of the order controls; the requirements
        // below are drawn in both cases.
        if (!bValide) unitUnlock.Draw();
        else
        {
            trainLabel.Draw();
            LimitLabel.Draw();
            DrawOrder();
        }
        icon.Draw();
        l_ribbon.Draw();
        l_type.Draw();
        level.Draw();
        reqCon.Draw();
    }
}
