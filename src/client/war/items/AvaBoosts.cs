namespace Highmarch.Client;

/// <summary>What a kind of boost gives one side of the war, in percent. All screens that show it reckon here.</summary>
/// <param name="Skills">By the alliance's skills.</param>
/// <param name="Tiles">By the tiles that it holds.</param>
public readonly record struct AvaBoosts(float Skills, float Tiles)
{
    private const int FirstOfGreatWonder = 10, Step = 5;

    private static readonly BuffSubtarget all = new(BuffSubtargetType.UnitType, 0);

    public float Sum => Skills + Tiles;

    /// <summary>The kinds that count in the war that runs: some do only where the great wonder is fought for.</summary>
    public static IEnumerable<DataTable.AVABuffList> Kinds() => (GameMain.GdsManager.GetGds<GDS_AVABuffList>()?.GetItems() ?? [])
        .Where(kind => kind.ID < FirstOfGreatWonder || GameMain.Ava.Event.CurAvaType != AvaEvent.AvaType.AVA);

    public static AvaBoosts Own(DataTable.AVABuffList kind) => Of(GameMain.PlayerBuffs.AvaSelfRunningBuffs, GameMain.PlayerBuffs.mySkill24BuffsValue, kind);
    public static AvaBoosts Enemy(DataTable.AVABuffList kind) => Of(GameMain.PlayerBuffs.AvaEnemyRunningBuffs, GameMain.PlayerBuffs.emptySkill24BuffsValue, kind);

    private static AvaBoosts Of(RunningBuffs side, float raise, DataTable.AVABuffList kind)
    {
        var (target, own) = ((BuffTarget)kind.TARGET, BuffSubtarget.Parse(kind.SUB_TARGET));
        // A skill of the alliance can make each step of a tile worth more.
        var steps = MathF.Round(Part(all, BuffSource.AvaTile) * 100 / Step, MidpointRounding.ToEven);
        return new(Both(BuffSource.AllianceSkill) * 100, (Both(BuffSource.AvaTile) + raise * steps) * 100);

        // What helps all troops helps these, too; where both are the same it counts once.
        float Both(BuffSource source) => Part(all, source) + (own == all ? 0 : Part(own, source));
        float Part(BuffSubtarget? troops, BuffSource source) => side.GetRunningBuffsValueBy(BuffScene.Ava, target, troops, source).Percentage;
    }

    /// <summary>Writes a percentage with the decimals that it needs, as in "12.5%".</summary>
    public static string Text(float percent) => percent.ToString("0.####", System.Globalization.CultureInfo.InvariantCulture) + "%";
}
